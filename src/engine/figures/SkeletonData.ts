/** What the game reads of a skeleton file (layout 3.8): y points up, angles turn counter-clockwise. */
export interface SkeletonData {
  skeleton: { spine: string; width?: number; height?: number };
  /** Parents come before their children. */
  bones: BoneData[];
  /** From back to front. */
  slots: SlotData[];
  skins: SkinData[];
  animations: Record<string, AnimationData>;
  ik?: object[];
  transform?: object[];
  path?: object[];
}

export interface BoneData {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  /** "noScale": keeps its size when the parent grows. */
  transform?: string;
  shearX?: number;
  shearY?: number;
}

export interface SlotData {
  name: string;
  bone: string;
  attachment?: string;
  color?: string;
  blend?: string;
}

export interface SkinData {
  name: string;
  /** By slot, then by attachment. */
  attachments: Record<string, Record<string, RegionData>>;
}

/** A picture of the atlas that hangs on a bone. */
export interface RegionData {
  /** Anything but "region" isn't shown. */
  type?: string;
  /** The picture's name when it isn't the attachment's; the second is its other spelling. */
  path?: string;
  name?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
}

export interface AnimationData {
  bones?: Record<string, { rotate?: KeyData[]; translate?: KeyData[]; scale?: KeyData[] }>;
  slots?: Record<string, { attachment?: { time?: number; name: string | null }[] }>;
}

export interface KeyData {
  time?: number;
  angle?: number;
  x?: number;
  y?: number;
  /** How it goes on to the next key: "stepped", or a curve's two handles (this one's x, and c2 to c4). */
  curve?: 'stepped' | number;
  c2?: number;
  c3?: number;
  c4?: number;
}
