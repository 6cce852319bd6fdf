import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import cabin from '../cabin';

/** The harbour lies behind, and somebody else sails on. */
const bay = `<path d="M0 470H2048V800H0Z" fill="#3FA4C8"/><path d="M560 500H700M820 520H940M1180 496H1300M1330 540H1460M640 560H760M1010 560H1130" stroke="#E4FAFF" stroke-width="7" stroke-linecap="round"/><path d="M860 476L872 500H944L960 476Z" fill="#C85A48"/><path d="M906 470V380L956 462ZM898 470V400L862 462Z" fill="#FFFCF0"/>`;

/** Land in sight! The captain has packed for everybody. */
export default again(cabin, {
  name: 'Cabin in the morning',
  light: morning([1100, 380], shafts('#FFF0B8', 0.2, 'M980 260H1240L1500 1152H560Z')),
  sky: newSky('#4FA8E4', '#9CD4F0', '#E8F4E0', 0.95) + bay,
  dyes: { coral: 'teal', plum: 'wood' },
  gone: ['hammock-walrus'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('penguin-tourist', 480, 1000),
    thing('dino-parcel', 1020, 1040, { scale: 0.5 }),
    thing('suitcases', 1560, 1030),
  ],
  tags: ['sea', 'station', 'home'],
  colours: ['teal', 'coral', 'gold', 'white'],
});
