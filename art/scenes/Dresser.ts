import { type Material, randomFrom } from '../workshop/style';
import { WIDTH } from './canvas';
import { find, isFixed, isSurface, type Library, type Loose, type Standing, stepsOf } from './layout';
import type { Element, Place, Surface } from './place';
import { isAlike, type Prop, type Stand } from './props';

export interface Plan {
  seed: number;
  /** What to search for, in the order of the list. */
  items: string[];
}

/** Spots where an item came out covered. */
export type Ban = [x: number, y: number];

/** Where item centres may lie, so that every kind of level can use them. */
export const HIGHEST = 150;
export const LOWEST = 922;
/** Shortest side of an item in the picture. */
const SMALLEST = 74;

/** Sets things on the surfaces of a place: first the items, then everything else around them. */
export class Dresser {
  private random: () => number;
  private readonly fillers: Prop[];
  private readonly fixed: Standing[];
  private standing: Standing[] = [];

  constructor(
    private readonly place: Place,
    private readonly elements: Element[],
    private readonly library: Library,
    private readonly plan: Plan,
  ) {
    this.random = randomFrom(plan.seed * 7919 + 13);
    this.fixed = stepsOf(elements.filter(isFixed), library, { things: [] }) as Standing[];
    const searched = plan.items.map(id => find(library, id));
    this.fillers = [...library.values()].filter(prop => !isAlike(prop, searched) && prop.on.length > 0);
  }

  /** Finds a spot for every item that has none yet and that the place doesn't hide itself, if there is room. */
  hideItems(hidden: Loose[], bans: Ban[]): Loose[] {
    const surfaces = this.elements.filter(isSurface).filter(surface => !surface.noItems);
    const byHand = this.fixed.filter(({ item }) => item);
    const items = [...hidden];
    for (const id of this.plan.items) {
      if ([...byHand, ...hidden].some(({ prop }) => prop.id === id)) continue;
      const prop = find(this.library, id);
      const spots = Array.from({ length: 600 }, () => this.spotFor(prop, this.pick(surfaces), items, bans));
      const best = spots.filter(spot => spot !== undefined).sort((a, b) => b.worth - a.worth)[0];
      if (best) items.push(best.item);
    }
    return items;
  }

  /** Sets all other things; gives them with the items, from back to front. */
  furnish(items: Loose[]): Loose[] {
    this.random = randomFrom(this.plan.seed * 104729 + 7);
    this.standing = [...this.fixed, ...items];
    return this.elements.filter(isSurface).flatMap(surface =>
      this.fill(
        surface,
        items.filter(item => item.surface === surface),
      ),
    );
  }

  private spotFor(
    prop: Prop,
    surface: Surface,
    items: Loose[],
    bans: Ban[],
  ): { item: Loose; worth: number } | undefined {
    const along = this.random();
    const scale = Math.max(scaleAt(surface, along), SMALLEST / Math.min(prop.width, prop.height));
    const [width, height] = [prop.width * scale, prop.height * scale];
    if (scale > 1.35) return;
    if (!holds(surface, prop) || height > surface.room * scale + 6 || surface.width < width * 1.2) return;
    const x = surface.x + width * 0.55 + along * (surface.width - width * 1.1);
    const into = surface.on === 'wall' ? height + this.random() * Math.max(0, surface.depth - height) : 0;
    const lane = surface.on === 'wall' || surface.on === 'hang' ? into : surface.depth * (0.3 + this.random() * 0.4);
    const y = edgeAt(surface, x) + lane;
    const middle = surface.on === 'hang' ? y + height / 2 : y - height / 2;
    if (middle < HIGHEST + 12 || middle > LOWEST - 22 || x < 80 || x > WIDTH - 80) return;
    if (bans.some(([bx, by]) => Math.hypot(bx - x, by - middle) < 60)) return;
    if (this.isBehind(surface, x, middle, width, height)) return;
    const hidden = [...items, ...this.fixed.filter(({ item }) => item)];
    const nearest = Math.min(700, ...hidden.map(other => Math.hypot(other.x - x, (middleOf(other) - middle) * 1.5)));
    if (nearest < 130) return;
    const neighbours = items.filter(item => item.surface === surface).length;
    const item = {
      prop,
      x,
      y,
      scale,
      on: surface.on,
      surface,
      flip: this.random() < 0.4,
      turn: 0,
      shade: surface.shade * 0.4,
      wall: surface.wall,
      item: true,
    };
    return { item, worth: nearest + this.random() * 120 - neighbours * 110 };
  }

  /** Whether a big thing placed by hand stands in front of this spot. */
  private isBehind(surface: Surface, x: number, middle: number, width: number, height: number): boolean {
    const order = this.elements.indexOf(surface);
    return this.elements.filter(isFixed).some((element, i) => {
      const { prop, scale } = this.fixed[i]!;
      if (this.elements.indexOf(element) < order || element.hidden) return false;
      const across = (prop.width * scale + width) / 2 - Math.abs(element.x - x);
      const upright = (prop.height * scale + height) / 2 - Math.abs(middleOf(this.fixed[i]!) - middle);
      return across > width * 0.25 && upright > height * 0.25;
    });
  }

  // ---- everything else ----

  private fill(surface: Surface, mine: Loose[]): Loose[] {
    if (surface.on === 'wall') return [...this.onWall(surface, mine), ...mine];
    if (surface.on === 'hang') return [...this.hanging(surface, mine), ...mine];
    const behind = this.row(surface, mine, 0, surface.room);
    if (surface.depth > 30) behind.push(...this.row(surface, mine, 0.45, surface.room * 0.62));
    const front = surface.depth > 5 ? this.scatter(surface, mine) : [];
    const groups = [...behind, ...[...mine, ...front].map(thing => [thing])];
    return groups.sort(([a], [b]) => a!.y - b!.y).flat();
  }

  /** A row of larger things: a skyline of one or two peaks, things overlapping a little, gaps to breathe. */
  private row(surface: Surface, items: Loose[], from: number, room: number): Loose[][] {
    const row: Loose[][] = [];
    const end = surface.x + surface.width;
    const peak = this.random();
    const waves = Math.max(0.5, Math.round(surface.width / 420) * 0.5 + 0.5);
    const deep = surface.depth > 5;
    const blocks = items.map(item => {
      const half = item.prop.width * item.scale * (deep ? 0.12 : 0.5);
      return [item.x - half, item.x + half] as const;
    });
    let x = surface.x + this.random() * 14;
    for (let guard = 0; guard < 60 && x < end - 30; guard++) {
      const block = blocks.filter(([, right]) => right > x + 4).sort((a, b) => a[0] - b[0])[0];
      const limit = block ? block[0] + 10 : end + 6;
      const along = (x - surface.x) / surface.width;
      const scale = scaleAt(surface, along);
      const skyline = 0.35 + 0.6 * Math.abs(Math.cos((along * waves + peak) * Math.PI));
      const prop = limit - x > 40 && this.choose(surface, x, (limit - x) / scale, room, room * skyline);
      if (!prop) {
        if (!block) break;
        x = block[1] - 3;
        continue;
      }
      const width = prop.width * scale;
      const lane = deep ? (from + this.random() * 0.3) * surface.depth : 0;
      const copy = this.copy(prop, surface, x + width / 2, edgeAt(surface, x + width / 2) + lane, scale, 0.28);
      row.push([copy, ...this.onTop(copy, surface)]);
      const gap = this.random() > surface.fill ? 30 + this.random() * 130 : 0;
      x += width * (0.82 + this.random() * 0.14) + gap;
    }
    return row;
  }

  /** Small things in front, here and there. */
  private scatter(surface: Surface, items: Loose[]): Loose[] {
    const front = items.flatMap(item => this.cover(surface, item));
    const count = (surface.width / 190) * surface.fill;
    for (let i = 0; i < count; i++) {
      const x = surface.x + ((i + this.random()) / count) * surface.width;
      const prop = this.choose(surface, x, 170, Math.min(115, surface.room * 0.7), 70);
      if (!prop) continue;
      const half = (prop.width * scaleAt(surface, (x - surface.x) / surface.width)) / 2;
      const free = [...items, ...front].every(
        other => Math.abs(other.x - x) > (other.prop.width * other.scale) / 2 + half * 0.9,
      );
      if (free) front.push(this.inFront(surface, prop, x, half));
    }
    return front;
  }

  /** Something that hides a corner of an item. */
  private cover(surface: Surface, item: Loose): Loose[] {
    const [wide, high] = [item.prop.width, item.prop.height];
    const prop = this.choose(surface, item.x, 170, high * 0.95, high * 0.6);
    if (!prop) return [];
    const half = (prop.width * item.scale) / 2;
    const apart = half + wide * item.scale * (0.12 + this.random() * 0.2);
    const left = item.x - surface.x > surface.width / 2 ? this.random() < 0.75 : this.random() < 0.25;
    return [this.inFront(surface, prop, item.x + (left ? -apart : apart), half)];
  }

  private inFront(surface: Surface, prop: Prop, x: number, half: number): Loose {
    const middle = Math.max(surface.x + half, Math.min(surface.x + surface.width - half, x));
    const y = edgeAt(surface, middle) + surface.depth * (0.72 + this.random() * 0.28);
    return this.copy(prop, surface, middle, y, scaleAt(surface, (middle - surface.x) / surface.width), 0);
  }

  private onWall(surface: Surface, items: Loose[]): Loose[] {
    const hung: Loose[] = [];
    for (let y = surface.y; y < surface.y + surface.depth - 60; y += 165) {
      for (let x = surface.x; x < surface.x + surface.width - 60; x += 180) {
        const [middle, foot] = [x + 90 + (this.random() - 0.5) * 50, y + 150 + (this.random() - 0.5) * 40];
        const free = items.every(item => Math.abs(item.x - middle) > 130 || Math.abs(item.y - foot) > 150);
        const prop = this.random() < surface.fill && free && this.choose(surface, middle, 180, 170, 140);
        if (prop) hung.push(this.copy(prop, surface, middle, foot, 1, 0));
      }
    }
    return hung;
  }

  private hanging(surface: Surface, items: Loose[]): Loose[] {
    const hung: Loose[] = [];
    let x = surface.x + this.random() * 60;
    while (x < surface.x + surface.width - 60) {
      const prop = this.choose(surface, x, 300, surface.room, surface.room * (0.4 + this.random() * 0.6));
      if (!prop) break;
      const middle = x + prop.width / 2;
      const free = items.every(item => Math.abs(item.x - middle) > (item.prop.width + prop.width) / 2);
      if (free) hung.push(this.copy(prop, surface, middle, edgeAt(surface, middle), scaleAt(surface, 0.5), 0));
      x += prop.width + (1 - surface.fill) * 420 * (0.5 + this.random()) + 10;
    }
    return hung;
  }

  /** A box, a pile of books or a barrel carries something more often than not. */
  private onTop(base: Loose, surface: Surface): Loose[] {
    const { prop, scale } = base;
    if (!prop.top || this.random() < 0.3) return [];
    const room = surface.room - prop.height + prop.top[1];
    const load = this.choose({ ...surface, on: 'shelf' }, base.x, prop.top[2] * 1.1, Math.min(room, 150), 90);
    if (!load) return [];
    const spare = Math.max(0, prop.top[2] - load.width) * (this.random() - 0.5);
    const from = (prop.top[0] + prop.top[2] / 2 - prop.width / 2) * (base.flip ? -1 : 1);
    const [x, y] = [base.x + (from + spare) * scale, base.y - (prop.height - prop.top[1]) * scale];
    return [this.copy(load, surface, x, y, scale, 0.15)];
  }

  /** Something that fits, is near the wanted height, and was not seen too often or too close by. */
  private choose(surface: Surface, x: number, widest: number, tallest: number, wanted: number): Prop | undefined {
    const fitting = this.fillers.filter(
      prop =>
        suits(prop, surface) &&
        prop.width <= widest &&
        prop.height <= tallest &&
        (!surface.tags || prop.tags.some(tag => tag === 'any' || surface.tags!.includes(tag))),
    );
    for (const [apart, spare] of [
      [520, 0],
      [300, 1],
      [190, 2],
    ] as const) {
      const weights = fitting.map(prop => {
        const copies = this.standing.filter(other => other.prop.like === prop.like);
        const close = copies.some(other => Math.hypot(other.x - x, other.y - surface.y) < apart);
        if (close || copies.length >= (prop.max === 1 ? 1 : prop.max + spare)) return 0;
        const miss = (prop.height - wanted) / (0.3 * wanted + 20);
        return (Math.exp(-miss * miss) + 0.004) / (1 + 6 * copies.length ** 1.5);
      });
      let left = this.random() * weights.reduce((sum, weight) => sum + weight, 0);
      if (left > 0) return fitting.find((_, i) => (left -= weights[i]!) <= 0);
    }
    return undefined;
  }

  private copy(prop: Prop, surface: Surface, x: number, y: number, scale: number, back: number): Loose {
    const copy: Loose = {
      surface,
      prop,
      x,
      y,
      scale,
      on: surface.on,
      wall: surface.wall,
      item: false,
      flip: this.random() < 0.35,
      turn: 0,
      shade: Math.max(surface.shade, back),
      a: this.colour(prop.a, x, y),
      b: this.colour(prop.b, x, y),
    };
    this.standing.push(copy);
    return copy;
  }

  /** Neighbours differ in colour; the place's own colours come first. */
  private colour(choice: string[], x: number, y: number): Material | undefined {
    const near = this.standing.filter(other => Math.hypot(other.x - x, other.y - y) < 240);
    const worth = (material: Material) =>
      (this.place.colours.includes(material) ? 1 : 0) -
      near.filter(other => other.a === material || other.b === material).length +
      this.random() * 0.9;
    return (choice as Material[])
      .map(material => [worth(material), material] as const)
      .sort((a, b) => b[0] - a[0])[0]?.[1];
  }

  private pick<T>(list: T[]): T {
    return list[Math.floor(this.random() * list.length)]!;
  }
}

/** Boards and tables are alike, and so are floors and the ground outside. */
const alike: Partial<Record<Stand, Stand>> = { shelf: 'table', table: 'shelf', floor: 'ground', ground: 'floor' };
const suits = ({ on }: Prop, surface: Surface) =>
  on.includes(surface.on) || on.includes(alike[surface.on] ?? surface.on);

/** Something lost may lie wherever it finds a flat place. */
const flats: string[] = ['shelf', 'table', 'floor', 'ground'];
const holds = ({ on }: Surface, prop: Prop) =>
  flats.includes(on) ? prop.on.some(stand => flats.includes(stand)) : prop.on.includes(on);

const scaleAt = ({ scale: [left, right] }: Surface, along: number) => left + (right - left) * along;
const edgeAt = ({ x, y, width, slope }: Surface, at: number) => y + (slope * (at - x)) / width;

/** Height of a thing's middle in the picture. */
export const middleOf = ({ on, y, prop, scale }: Standing) => y + (on === 'hang' ? 0.5 : -0.5) * prop.height * scale;
