import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky, snowedUnder, snowfall } from '../../weather';
import farmyard from '../farmyard';

/** It carries the mill. */
const hill = '<path d="M0 560V470Q420 440 720 410T1240 404T2048 460V560Z" fill="#F2F6FF" opacity=".9"/>';

/** The hens have knitted all autumn, and now it pays. */
export default again(farmyard, {
  name: 'Farmyard in the snow',
  season: 'winter',
  light: morning([1000, 140], snowfall),
  sky: newSky('#8FB8EC', '#D0E2F8', '#FFEAE0', 0.9) + hill,
  redrawn: { yard: snowedUnder },
  gone: ['tractor', 'cow'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('sheep-knitting', 520, 980, { on: 'ground' }),
    thing('snowman', 1020, 930, { on: 'ground', scale: 0.85 }),
    thing('pig-bath', 1580, 1010, { on: 'ground', scale: 0.95 }),
  ],
  tags: ['farm', 'snow'],
  colours: ['coral', 'gold', 'teal', 'white'],
});
