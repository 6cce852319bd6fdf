import type { Chapter, Level } from '../chapters';
import { searchOf } from '../places';
import { speeches } from './speeches';

/** A place of the story at another time. Any two things are left for other ways to play. */
const comeBack = (visit: string): Level => ({
  place: `again/${visit}`,
  get unused() {
    return searchOf(this.place).filter((_, turn) => turn === 4 || turn === 8);
  },
});

/**
 * How the story goes on for those who fetch more of it: a year with the gardener of the moon. A released chapter
 * never moves into the package: the server would offer none any more, and installed games would lack it.
 */
export const laterChapters: Chapter[] = [
  {
    opening: speeches.autumn,
    levels: ['tulip-mill', 'rooftops', 'castle-hall', 'post-office', 'clouds'].map(comeBack),
  },
  {
    opening: speeches.nights,
    levels: ['oasis', 'reef', 'clockmaker', 'classroom', 'music-room'].map(comeBack),
  },
  {
    opening: speeches.snow,
    levels: ['ice-pond', 'ski-hut', 'toymaker', 'sweet-factory', 'potion-cellar'].map(comeBack),
  },
  {
    opening: speeches.fair,
    levels: ['observatory', 'library', 'puppet-theatre', 'circus', 'moon'].map(comeBack),
  },
  {
    opening: speeches.keepsakes,
    levels: ['harbour-sunset', 'beach-evening', 'cabin-morning', 'jungle-night', 'station-winter'].map(comeBack),
  },
  {
    opening: speeches.lostSeeds,
    levels: ['farmyard-winter', 'flower-shop-winter', 'laundry-yard-winter', 'treehouse-winter', 'rooftops-winter'].map(
      comeBack,
    ),
  },
  {
    opening: speeches.spring,
    levels: ['market-spring', 'camp-spring', 'fair-spring', 'garden-party-spring', 'tulip-mill-night'].map(comeBack),
  },
  {
    opening: speeches.farewell,
    closing: speeches.greeting,
    levels: ['kitchen-evening', 'attic-rain', 'museum-evening', 'tea-garden-night', 'greenhouse-night'].map(comeBack),
  },
];
