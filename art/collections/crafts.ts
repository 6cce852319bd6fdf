import { propsNamed } from '../scenes/crafts';
import type { Craft } from '../workshop/crafts';
import { segments } from './cardSets';
import type { CardOrder } from './paintCard';

export const moduleOf = (set: string) => `art/collections/sets/${set.toLowerCase().replace(/\W+/g, '-')}.ts`;

/** Every card has its picture, and every set its cover. */
export const cardPictures: Craft = sources =>
  segments.flatMap(({ folder: below, sets }) =>
    sets.flatMap(({ name, cards }, i) => {
      const set = moduleOf(name);
      if (!sources.files.includes(set)) return [];
      const from = [set, ...propsNamed(sources, [set])];
      const folder = `${below}/section${i}`;
      const job = (target: string, card?: string) => ({
        source: set,
        module: 'art/collections/paintCard.ts',
        order: { set, card, target } satisfies CardOrder,
        from,
        gives: [target],
      });
      return [job(`${folder}/icon.webp`), ...cards.map((card, k) => job(`${folder}/item${k}/image.webp`, card))];
    }),
  );
