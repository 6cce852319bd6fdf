import { type Speech, speeches } from './speeches';

/** One place to search. */
export interface Level {
  /** Name of its files in `places/`. */
  place: string;
  /** Things of the place's list that the story leaves alone; other ways to play use them all. */
  unused?: string[];
}

export interface Chapter {
  /** What is said when the chapter opens. */
  opening: Speech[];
  /** What is said before its last level. */
  closing?: Speech[];
  levels: Level[];
}

/** The story, place by place. */
export const chapters: Chapter[] = [
  {
    opening: speeches.greenhouse,
    levels: [
      {
        place: 'greenhouse',
        unused: ['snail', 'bell', 'horseshoe', 'cloche', 'butterfly', 'feather', 'robin', 'spider'],
      },
      { place: 'kitchen', unused: ['coffee-mill', 'chef-hat', 'wooden-spoon', 'butterfly'] },
      { place: 'attic', unused: ['magnifier', 'key', 'music-box'] },
    ],
  },
  {
    opening: speeches.harbour,
    levels: [
      { place: 'harbour', unused: ['lifebuoy', 'bottle-message', 'camera', 'pineapple'] },
      { place: 'market', unused: ['melon', 'duck', 'ring', 'key'] },
      { place: 'cabin', unused: ['hourglass', 'inkwell', 'spyglass'] },
    ],
  },
  {
    opening: speeches.toymaker,
    levels: [{ place: 'toymaker', unused: ['palette', 'dice'] }, { place: 'beach' }, { place: 'station' }],
  },
  {
    opening: speeches.farm,
    levels: [
      { place: 'farmyard', unused: ['weathercock', 'key'] },
      { place: 'music-room', unused: ['mask', 'owl'] },
      { place: 'camp', unused: ['squirrel', 'owl', 'thermos'] },
      { place: 'flower-shop', unused: ['can-copper', 'pot-cactus', 'seeds'] },
      { place: 'fair', unused: ['lollipop', 'yo-yo'] },
    ],
  },
  {
    opening: speeches.library,
    levels: [
      { place: 'library', unused: ['owl', 'bell'] },
      { place: 'jungle', unused: ['toucan', 'grapes'] },
      { place: 'ice-pond', unused: ['pretzel', 'thermos'] },
      { place: 'clouds', unused: ['feather', 'hourglass'] },
      { place: 'garden-party', unused: ['crown', 'owl'] },
    ],
  },
  {
    opening: speeches.parcel,
    levels: [
      { place: 'post-office', unused: ['magnifier', 'robot', 'globe'] },
      { place: 'tulip-mill', unused: ['milk', 'can'] },
      { place: 'oasis', unused: ['pomegranate', 'gourd'] },
      { place: 'reef', unused: ['ray', 'nautilus'] },
      { place: 'treehouse', unused: ['hammer', 'kettle'] },
    ],
  },
  {
    opening: speeches.glow,
    closing: speeches.moon,
    levels: [
      { place: 'sweet-factory', unused: ['ladle-choc', 'waffle'] },
      { place: 'ski-hut', unused: ['trophy', 'hot-bottle'] },
      { place: 'observatory', unused: ['prism', 'thermometer', 'meteorite'] },
      { place: 'castle-hall', unused: ['hand-mirror', 'shield-lily'] },
      { place: 'potion-cellar', unused: ['crystal-ball', 'barrel-tap'] },
      { place: 'circus', unused: ['dumbbell', 'juggling-club'] },
      { place: 'moon', unused: ['comet', 'radish'] },
    ],
  },
  {
    opening: speeches.visit,
    closing: speeches.arrival,
    levels: [
      { place: 'clockmaker', unused: ['sandwich', 'sundial'] },
      { place: 'laundry-yard', unused: ['hair-dryer', 'safety-pin'] },
      { place: 'classroom', unused: ['ruler', 'sharpener'] },
      { place: 'museum', unused: ['trilobite', 'paint-tube'] },
      { place: 'tea-garden', unused: ['bonsai', 'tea-ball'] },
      { place: 'puppet-theatre', unused: ['hook-pirate', 'sword-wood'] },
      { place: 'rooftops', unused: ['matchbox', 'cake-slice'] },
    ],
  },
];
