export interface CardSet {
  name: string;
  /** The player's level over all chapters. */
  unlocksAt: number;
  /** Paid for the whole set. */
  reward: { hints: number } | { coins: number };
  /** Their pictures lie in this order under `art/dynamic/collection`. */
  cards: string[];
}

/** The cards that come with the game. */
const cardSets: CardSet[] = [
  {
    name: 'Cats',
    unlocksAt: 25,
    reward: { hints: 1 },
    cards: ['Tabby', 'Siamese', 'Persian', 'Ginger Cat', 'Black Cat', 'Calico', 'Sphynx', 'Sleepy Kitten'],
  },
  {
    name: 'Cities',
    unlocksAt: 55,
    reward: { coins: 150 },
    cards: ['Paris', 'London', 'Venice', 'New York', 'Tokyo', 'Istanbul', 'Prague', 'Rio de Janeiro'],
  },
  {
    name: 'Dogs',
    unlocksAt: 115,
    reward: { coins: 100 },
    cards: ['Beagle', 'Poodle', 'Husky', 'Dalmatian', 'Corgi', 'Pug', 'Golden Retriever', 'Dachshund'],
  },
  {
    name: 'Music Instruments',
    unlocksAt: 195,
    reward: { coins: 150 },
    cards: ['Violin', 'Piano', 'Guitar', 'Trumpet', 'Drum', 'Harp', 'Flute', 'Accordion'],
  },
  {
    name: 'Landmarks',
    unlocksAt: 295,
    reward: { hints: 1 },
    cards: [
      'Eiffel Tower',
      'Big Ben',
      'Statue of Liberty',
      'Leaning Tower of Pisa',
      'Taj Mahal',
      'Brandenburg Gate',
      'Golden Gate Bridge',
      'Neuschwanstein Castle',
    ],
  },
  {
    name: 'Food & Drinks',
    unlocksAt: 395,
    reward: { coins: 150 },
    cards: ['Pizza', 'Sushi', 'Croissant', 'Lemonade', 'Hot Chocolate', 'Ice Cream', 'Pancakes', 'Fruit Salad'],
  },
  {
    name: 'Ancient Wonders',
    unlocksAt: 495,
    reward: { hints: 1 },
    cards: [
      'Great Pyramid',
      'Hanging Gardens',
      'Temple of Artemis',
      'Statue of Zeus',
      'Mausoleum',
      'Colossus of Rhodes',
      'Lighthouse of Alexandria',
      'Stonehenge',
    ],
  },
  {
    name: 'Bears',
    unlocksAt: 595,
    reward: { hints: 1 },
    cards: [
      'Brown Bear',
      'Polar Bear',
      'Giant Panda',
      'Black Bear',
      'Sun Bear',
      'Sloth Bear',
      'Spectacled Bear',
      'Bear Cub',
    ],
  },
];

/** Cards that games fetch from the server. */
const laterCardSets: CardSet[] = [
  {
    name: 'Neighbors',
    unlocksAt: 60,
    reward: { hints: 1 },
    cards: [
      'Moon Gardener',
      'Frog Captain',
      'Knitting Sheep',
      'Reading Tortoise',
      'Tall Astronomer',
      'Bathing Pig',
      'Lost Penguin',
      'Fishing Gnome',
    ],
  },
  {
    name: 'Night Music',
    unlocksAt: 68,
    reward: { coins: 100 },
    cards: [
      'Cello Bear',
      'Octopus Drummer',
      'Hen Diva',
      'Frog Choir',
      'Cat Conductor',
      'Snake and Flute',
      'Singing Wolf',
      'Tired Dormouse',
    ],
  },
];

/** All cards, by the number and the folder of their segment. */
export const segments = [
  { segment: 1, folder: 'dynamic/collection/segment1', sets: cardSets },
  { segment: 2, folder: 'content/collection/segment2', sets: laterCardSets },
];
