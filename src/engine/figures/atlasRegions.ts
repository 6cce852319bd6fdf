/** A picture on the atlas page, in shares of the page. */
export interface AtlasRegion {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Reads the atlas text that lies beside a skeleton: one page, and upright pictures. */
export function atlasRegions(text: string): Map<string, AtlasRegion> {
  const regions = new Map<string, AtlasRegion>();
  const page = pair(text, 'size');
  for (const [, name, details] of text.matchAll(/^(\S.*)\n((?:[ \t]+.*\n?)+)/gm)) {
    if (/rotate:\s*(true|90)/.test(details!)) throw new Error(`"${name}" lies on its side in the atlas`);
    const [x, y] = pair(details!, 'xy');
    const [width, height] = pair(details!, 'size');
    regions.set(name!, {
      left: x / page[0],
      top: y / page[1],
      right: (x + width) / page[0],
      bottom: (y + height) / page[1],
    });
  }
  return regions;
}

function pair(text: string, name: string): [number, number] {
  const found = new RegExp(`\\b${name}:\\s*(\\d+),\\s*(\\d+)`).exec(text);
  if (!found) throw new Error(`the atlas lacks "${name}"`);
  return [Number(found[1]), Number(found[2])];
}
