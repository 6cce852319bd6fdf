import { type Material, materials } from '../workshop/style';
import { isArt, isFixed, isSurface } from './layout';
import type { Art, Element, Elements, Fixed, Light, Place, Season, Surface } from './place';

/** What is new when the player comes back to a place. */
export interface Return {
  name: string;
  /** Another hour. */
  light: Light;
  season?: Season;
  /** Everything stands the other way round. */
  mirrored?: boolean;
  /** Drawn over the sky, or over the view through the windows. */
  sky?: string;
  /** Drawn over the ground: the last flat drawing before there is room for things. */
  ground?: string;
  /** What lies about, by the tags of the library. */
  tags: string[];
  /** Walls, cloths and furniture in other materials. */
  dyes?: Partial<Record<Material, Material>>;
  /** Big things and named drawings that have left. */
  gone?: string[];
  /** Named drawings that look different now. */
  redrawn?: Record<string, (art: string) => string>;
  /** Who or what came instead: before the furniture, behind what lies in the front. */
  guests?: Elements;
  colours?: Material[];
}

/** A place of the story at another time. It is furnished anew, with other things to search for. */
export function again(place: Place, news: Return): Place {
  const { gone = [], redrawn = {}, guests = [], dyes = {}, sky = '', ground = '', tags, ...rest } = news;
  const old = (place.layers.flat(9) as Element[])
    .filter(element => !isFixed(element) || !(element.hidden || gone.includes(element.prop)))
    .map(element => {
      if (isArt(element)) return dyed(changed(element, gone, redrawn), dyes);
      return isFixed(element) ? redressed(element, dyes) : cleared(element, tags);
    });
  const view = old.findIndex(element => isArt(element) && element.far);
  const isView = (art: Art, i: number) => (view < 0 ? HOLE.test(art.art) : i === view);
  const built = old.findIndex(isSurface);
  const floor = old.findLastIndex((element, i) => i < built && isArt(element) && !element.far && !element.round);
  const front = old.findLastIndex(element => isArt(element) || isFixed(element)) + 1;
  const layers = old.map((element, i) => {
    if (!isArt(element)) return element;
    const outside = isView(element, i) ? (HOLE.test(element.art) ? throughWindows(element, sky) : sky) : '';
    return { ...element, art: element.art + outside + (i === floor ? ground : '') };
  });
  const fresh = (guests.flat(9) as Element[]).map(guest => (isSurface(guest) ? { tags, ...guest } : guest));
  const inFront = [...fresh, ...layers.slice(front)].sort((one, other) => footOf(one) - footOf(other));
  return { ...place, ...rest, layers: [...layers.slice(0, front), ...inFront] };
}

/** An opening in a wall. */
const HOLE = /<clipPath id="(hole\d+)"/;

const throughWindows = ({ art }: Art, sky: string) =>
  [...art.matchAll(new RegExp(HOLE, 'g'))].map(([, hole]) => `<g clip-path="url(#${hole})">${sky}</g>`).join('');

/** What stands nearer hides what stands behind it. */
const footOf = (element: Element) => (isArt(element) ? 0 : element.y);

/** What has left stays as an empty drawing: layouts count the parts of a place. */
function changed(art: Art, gone: string[], redrawn: Record<string, (art: string) => string>): Art {
  const { name = '' } = art;
  if (gone.includes(name)) return { ...art, art: '' };
  return { ...art, art: redrawn[name]?.(art.art) ?? art.art };
}

/** Nobody has had time yet to put so much on the ground. */
const cleared = (surface: Surface, tags: string[]): Surface => {
  const isLow = surface.on === 'ground' || surface.on === 'floor';
  return { ...surface, tags, fill: isLow ? 0.4 * surface.fill : surface.fill };
};

/** The materials of an art, named as in `url(#teal-v)`, and the line that is drawn round one in its dark colour. */
const dyed = (art: Art, dyes: Partial<Record<string, Material>>): Art => ({
  ...art,
  art: art.art.replace(
    /url\(#([a-z]+\d?)((?:-[vo])?)\)(" stroke="#\w{6})?/g,
    (as, material: string, way: string, line = '') => {
      const dye = dyes[material];
      return dye ? `url(#${dye}${way})${line && `" stroke="${materials[dye][2]}`}` : as;
    },
  ),
});

const redressed = (thing: Fixed, dyes: Partial<Record<Material, Material>>): Fixed => ({
  ...thing,
  a: (thing.a && dyes[thing.a]) ?? thing.a,
  b: (thing.b && dyes[thing.b]) ?? thing.b,
});
