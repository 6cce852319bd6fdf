/*
 * Plays keyed animations on a tree of bones and writes the corners of the pictures hanging on them
 * into a vertex array. Advancing sets the time, then the bones' motion and the slots' pictures,
 * and last updates the bones; posing only reads the result, so it comes after. Starting an
 * animation first puts everything back to rest, because a timeline touches nothing but its own
 * bone or slot.
 */
import type { AtlasRegion } from './atlasRegions';
import { Bone } from './Bone';
import { onCurve } from './curve';
import type { AnimationData, KeyData, RegionData, SkeletonData, SlotData } from './SkeletonData';

/**
 * The same order as the corners of an atlas region, and the one on which the mesh's triangles
 * rely.
 */
const CORNERS = [
  ['left', 'top'],
  ['right', 'top'],
  ['left', 'bottom'],
  ['right', 'bottom'],
] as const;

interface Slot {
  bone: Bone;
  data: SlotData;
  /**
   * The picture shown now, or null for none; the one it starts with stays in data.
   */
  attachment: string | null;
  regions: Record<string, RegionData>;
}

/** Bones with pictures on them, and the animations that move them. Tells where each picture's corners stand. */
export class Skeleton {
  readonly bones = new Map<string, Bone>();
  readonly animations: readonly string[];
  private readonly slots: Slot[];
  private animation: AnimationData = {};
  private length = 0;
  private time = 0;
  private loops = true;

  constructor(
    private readonly data: SkeletonData,
    private readonly atlas: ReadonlyMap<string, AtlasRegion>,
  ) {
    // Parents must already be in the map. It keeps this order, so advance also updates parents
    // before their children.
    for (const bone of data.bones) this.bones.set(bone.name, new Bone(bone, this.parentOf(bone)));
    this.animations = Object.keys(data.animations);
    const attachments = data.skins.find(skin => skin.name === 'default')?.attachments ?? {};
    this.slots = data.slots.map(slot => {
      const bone = this.bones.get(slot.bone);
      if (!bone) throw new Error(`slot "${slot.name}" hangs on the unknown bone "${slot.bone}"`);
      return { bone, data: slot, attachment: slot.attachment ?? null, regions: attachments[slot.name] ?? {} };
    });
    // Updates the bones once, so that a skeleton can be posed before anything plays.
    this.advance(0);
  }

  private parentOf({ name, parent }: { name: string; parent?: string }): Bone | undefined {
    const found = parent === undefined ? undefined : this.bones.get(parent);
    if (parent !== undefined && !found) throw new Error(`bone "${name}" comes before its parent "${parent}"`);
    return found;
  }

  play(name: string, loop = true) {
    // An unknown name throws before anything changes. Playing the current animation again restarts
    // it.
    const animation = this.data.animations[name];
    if (!animation) throw new Error(`the skeleton has no animation "${name}"`);
    this.animation = animation;
    this.length = lengthOf(animation);
    this.loops = loop;
    this.time = 0;
    this.rest();
    this.advance(0);
  }

  /** Everything as drawn; what code did to the bones stays. */
  private rest() {
    for (const { motion } of this.bones.values()) Object.assign(motion, { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1 });
    for (const slot of this.slots) slot.attachment = slot.data.attachment ?? null;
  }

  advance(seconds: number) {
    this.time += seconds;
    // Only a time beyond the end wraps: with length 2, 2.5 becomes 0.5, while 2 still shows the
    // last key. Without a loop the end is held. The check for length avoids a remainder by zero,
    // which would give NaN.
    if (this.time > this.length) this.time = this.loops && this.length ? this.time % this.length : this.length;
    this.moveBones();
    this.changePictures();
    for (const bone of this.bones.values()) bone.update();
  }

  private moveBones() {
    for (const [name, { rotate, translate, scale }] of Object.entries(this.animation.bones ?? {})) {
      const motion = this.bones.get(name)?.motion;
      // Animations may name bones that the skeleton lacks; they are passed over.
      if (!motion) continue;
      if (rotate) motion.angle = turnAt(rotate, this.time);
      if (translate) {
        motion.x = valueAt(translate, this.time, key => key.x ?? 0, 0);
        motion.y = valueAt(translate, this.time, key => key.y ?? 0, 0);
      }
      if (scale) {
        motion.scaleX = valueAt(scale, this.time, key => key.x ?? 1, 1);
        motion.scaleY = valueAt(scale, this.time, key => key.y ?? 1, 1);
      }
    }
  }

  private changePictures() {
    for (const [name, { attachment }] of Object.entries(this.animation.slots ?? {})) {
      const slot = attachment && this.slots.find(({ data }) => data.name === name);
      if (!slot) continue;
      // Keys must be in order of time. Before the first one the slot shows its starting picture; a
      // key whose name is null empties it.
      const due = attachment.findLast(key => (key.time ?? 0) <= this.time);
      slot.attachment = due ? due.name : (slot.data.attachment ?? null);
    }
  }

  /** Four points for each slot, with x, y (downwards), u and v. An empty slot's lie on one spot. */
  pose(vertices: number[]) {
    for (const [index, slot] of this.slots.entries()) this.poseSlot(slot, vertices, index * 16);
  }

  private poseSlot({ bone, attachment, regions }: Slot, vertices: number[], start: number) {
    const region = attachment === null ? undefined : regions[attachment];
    // A path goes before a name, and the attachment's own key is the last resort.
    const picture = region && this.atlas.get(region.path ?? region.name ?? attachment!);
    if (!picture || (region.type ?? 'region') !== 'region') {
      // Each slot keeps its 16 numbers even when empty, so the mesh's indices stay valid;
      // triangles on one spot cover nothing.
      vertices.fill(0, start, start + 16);
      return;
    }
    const angle = ((region.rotation ?? 0) * Math.PI) / 180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const [a, b, c, d, left, top] = bone.matrix;
    for (const [i, [side, height]] of CORNERS.entries()) {
      // Shares are counted from the middle of the full sheet, so a trimmed picture keeps its
      // place: a left edge of 0.25 on a width of 80 gives -20.
      const wide = (picture[side] - 0.5) * (region.width ?? 0) * (region.scaleX ?? 1);
      const high = (picture[height] - 0.5) * (region.height ?? 0) * (region.scaleY ?? 1);
      const x = (region.x ?? 0) + wide * cos - high * sin;
      const y = (region.y ?? 0) + wide * sin + high * cos;
      vertices[start + i * 4] = a * x + c * y + left;
      // The skeleton's y points up, the screen's down.
      vertices[start + i * 4 + 1] = -(b * x + d * y + top);
      vertices[start + i * 4 + 2] = picture.corners[i]![0];
      vertices[start + i * 4 + 3] = picture.corners[i]![1];
    }
  }

  get slotCount() {
    return this.slots.length;
  }
}

function lengthOf({ bones = {}, slots = {} }: AnimationData): number {
  const lines = [...Object.values(bones), ...Object.values(slots)].flatMap(timelines => Object.values(timelines));
  // The longest timeline sets the length. The 0 keeps an animation without timelines from yielding
  // -Infinity.
  return Math.max(0, ...lines.map((keys: { time?: number }[]) => keys.at(-1)?.time ?? 0));
}

/** Before the first key everything is at rest. */
const isBefore = ([first]: readonly KeyData[], time: number) => time < (first?.time ?? 0);

function valueAt(keys: readonly KeyData[], time: number, value: (key: KeyData) => number, rest: number): number {
  if (isBefore(keys, time)) return rest;
  const { from, to, share } = between(keys, time);
  return value(from) + (value(to) - value(from)) * share;
}

/** Turns go the shorter way round. */
function turnAt(keys: readonly KeyData[], time: number): number {
  if (isBefore(keys, time)) return 0;
  const { from, to, share } = between(keys, time);
  const turn = (to.angle ?? 0) - (from.angle ?? 0);
  // From 350 to 10 the difference is -340; taking off -360 leaves 20, so halfway stands at 360,
  // not at 180.
  return (from.angle ?? 0) + (turn - 360 * Math.round(turn / 360)) * share;
}

function between(keys: readonly KeyData[], time: number): { from: KeyData; to: KeyData; share: number } {
  // A time equal to a key's belongs to that key. After the last key there is no next one, so from
  // and to are both the last and it is held.
  const next = keys.findIndex(key => (key.time ?? 0) > time);
  const from = keys.at(next < 0 ? -1 : Math.max(0, next - 1))!;
  const to = keys[next] ?? from;
  const start = from.time ?? 0;
  const share = to === from ? 0 : (time - start) / ((to.time ?? 0) - start);
  if (from.curve === 'stepped') return { from, to, share: 0 };
  if (from.curve === undefined) return { from, to, share };
  // The curve bends only the share of the way, not the values themselves.
  return { from, to, share: onCurve(share, from.curve, from.c2 ?? 0, from.c3 ?? 1, from.c4 ?? 1) };
}
