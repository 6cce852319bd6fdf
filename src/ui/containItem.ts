import Phaser from 'phaser';

type Sized = Phaser.GameObjects.Components.Transform &
  Record<'width' | 'height' | 'displayWidth' | 'displayHeight', number>;

interface Containment {
  itemToBeContained: Sized;
  /** Both lie in the same container. */
  itemToCompareWith: Sized;
  /** What stays free of it, in all. */
  containPadding?: number;
  containPaddingX?: number;
  containPaddingY?: number;
  /** Texts shrink by their font's size; in a second pass by their scale, like pictures. */
  isSecondPass?: boolean;
}

const AXES = [
  ['x', 'width', 'displayWidth'],
  ['y', 'height', 'displayHeight'],
] as const;

/** Makes a text or a picture smaller until it fits into another object. */
export function containItem({ itemToBeContained: item, itemToCompareWith: frame, ...options }: Containment): void {
  const { containPadding = 30, containPaddingX = containPadding, containPaddingY = containPadding } = options;
  const padding = { x: containPaddingX, y: containPaddingY };
  for (const [axis, size, displaySize] of AXES) {
    const room = Math.max(0, frame[displaySize] - padding[axis] - Math.abs(item[axis] - frame[axis]));
    const extent = item instanceof Phaser.GameObjects.BitmapText ? item[size] : item[displaySize]; // its size is scaled
    if (extent > room) shrink(item, room / extent, options.isSecondPass);
  }
}

function shrink(item: Sized, factor: number, isSecondPass = false) {
  const { BitmapText, Text } = Phaser.GameObjects;
  if (!isSecondPass && item instanceof BitmapText) item.setFontSize(item.fontSize * factor);
  else if (!isSecondPass && item instanceof Text)
    item.setFontSize(Number.parseFloat(String(item.style.fontSize)) * factor);
  else item.setScale(item.scale * factor);
}
