import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { faultsIn } from '.';

const ECONOMY = 'boot/json/economy/economyConfiguration.json';
const GERMAN = 'dynamic/json/localization/de.json';
const CHAPTER = 'dynamic/chapters/chapter1/data.json';
const LIST = 'bootAssets.json';

const source = (file: string) => readFileSync(`art/${file}`, 'utf8');
const chapter = (levels: object[]) => JSON.stringify({ chapter: 1, number_of_levels: 2, levels });
const list = (entry: object) => JSON.stringify({ images: { files: [entry] } });

test.each([
  ['half a file', GERMAN, source(GERMAN).slice(0, 5000), /JSON/],
  ['a file of an unknown kind', 'boot/json/prices.json', '{}', /describe it/],
  ['weights that do not add up', ECONOMY, source(ECONOMY).replace('_used": 0.4', '_used": 0.5'), /do not add up to 1/],
  ['a price under another name', ECONOMY, source(ECONOMY).replace('suns_cost', 'sun_cost'), /"suns_cost_per_level" is/],
  [
    'a price that is a text',
    ECONOMY,
    source(ECONOMY).replace('"value": 200', '"value": "200"'),
    /^baseValues\.values\[0\]\.value should be .+, but is "200"$/,
  ],
  ['a missing text', GERMAN, source(GERMAN).replace('"replay"', '"repeat"'), /^system\.replay is missing$/m],
  ['a lost icon', GERMAN, source(GERMAN).replace(' 🎬', ''), /^system\.watchAd has other icons/m],
  ['a missing level', CHAPTER, chapter([{ id: 1, items: 10 }]), /lists 1 levels, but counts 2/],
  [
    'a level without anything to find',
    CHAPTER,
    chapter([
      { id: 1, items: 1, unusedItems: [0] },
      { id: 2, items: 10 },
    ]),
    /^levels\[0\]: nothing is left/,
  ],
  [
    'a picture without its place',
    LIST,
    list({ type: 'image', key: 'sun' }),
    /^images\.files\[0\]\.url should be a text/,
  ],
])('%s is refused with the reason', (_, file, content, reason) => {
  expect(faultsIn(file, Buffer.from(content)).join('\n')).toMatch(reason);
});
