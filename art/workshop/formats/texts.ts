import { readFileSync } from 'node:fs';
import { type Format, oneOf } from './format';

/** Whose texts all others translate. */
export const ENGLISH = 'art/boot/json/localization/en.json';

/** What content and code bring along in English; its English is its name here. */
const WORDS = 'words.';

/** Every text with the way to it. */
function textsOf(table: object, way = ''): [string, unknown][] {
  return Object.entries(table).flatMap(([key, value]): [string, unknown][] =>
    typeof value === 'object' && value !== null ? textsOf(value, `${way + key}.`) : [[way + key, value]],
  );
}

/** What the game relies on in a text: icons, line breaks and the blanks at its ends. */
const traits: Record<string, (text: string) => string | number | boolean> = {
  icons: text => text.match(/[½¼Œ¶Æ≠✿]|🎬/gu)?.join(' ') ?? '',
  'gaps for numbers and names': text => text.split('#').length - 1,
  lines: text => text.split('\n').length,
  'a blank before it': text => /^n? /.test(text), // English joins "a" and "n extraordinary"
  'a blank after it': text => text.endsWith(' '),
};

/** The texts of a language: all that English has, each fit for its place. */
export function languageTable(language: string): Format<unknown> {
  return value => {
    const english = new Map(textsOf(JSON.parse(readFileSync(ENGLISH, 'utf8'))));
    const texts = new Map(textsOf(Object(value)));
    const faults = oneOf(language)(texts.get('localization'), 'localization');
    for (const way of texts.keys())
      if (!english.has(way) && !way.startsWith(WORDS)) faults.push(`${way} is no text of the game`);
    for (const [way, model] of english) {
      const text = texts.get(way);
      if (typeof text !== 'string' || !text) faults.push(`${way} is missing`);
      else if (way !== 'localization') faults.push(...differences(way, text, String(model)));
    }
    return faults;
  };
}

function differences(way: string, text: string, model: string): string[] {
  return Object.entries(traits)
    .filter(([, trait]) => trait(text) !== trait(model))
    .map(([name, trait]) => `${way} has other ${name} than in English: "${trait(text)}", not "${trait(model)}"`);
}
