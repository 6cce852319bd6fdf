/** The opening tag of a drawing; empty when the text is none. */
export const rootOf = (svg: string) => /<svg\b[^>]*>/.exec(svg)?.[0] ?? '';

/** What a tag says under this name. */
export const attributeOf = (tag: string, name: string) => new RegExp(`\\s${name}="([^"]*)"`).exec(tag)?.[1];

/** The numbers of a point or a box. */
export const numbersIn = (text: string) =>
  text
    .trim()
    .split(/[\s,]+/)
    .map(Number);

/** The elements of a piece of SVG, one after the other, each with all that stands inside. */
export function* elementsOf(svg: string): Generator<string, void> {
  let [depth, start] = [0, 0];
  for (const { 0: tag, index } of svg.matchAll(/<!--[\s\S]*?-->|<\/?\w[^>]*>/g)) {
    if (tag.startsWith('<!')) continue;
    if (!depth) start = index;
    if (tag.startsWith('</')) depth--;
    else if (!tag.endsWith('/>')) depth++;
    if (!depth) yield svg.slice(start, index + tag.length);
  }
  if (depth) throw new Error('a tag is left open');
}

/** The whole element that begins at this place. */
export const elementAt = (svg: string, place: number) => elementsOf(svg.slice(place)).next().value ?? '';
