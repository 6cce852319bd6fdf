import type { Frame, Layer } from './canvas';
import type { Painted } from './paint';

/** How much of a layer shows under everything painted later, and what covers it. */
export function visible(painted: Painted[], layer: Layer) {
  const later = painted.slice(painted.findIndex(other => other.layer === layer) + 1);
  const { width, height, data } = layer;
  const mask = new Float32Array(width * height);
  const body: number[] = [];
  for (let i = 0; i < mask.length; i++) {
    mask[i] = data[i * 4 + 3]! / 255;
    if (mask[i]! > 0.9) body.push(i);
  }
  const inSight = () => body.reduce((sum, i) => sum + mask[i]!, 0) / body.length;
  const covers: { by: Painted; share: number }[] = [];
  let seen = inSight();
  for (const by of later) {
    if (!cover(mask, layer, by.layer)) continue;
    const now = inSight();
    if (now < seen - 0.02) covers.push({ by, share: seen - now });
    seen = now;
  }
  return { mask, seen, covers };
}

/** Takes from the mask what another layer hides; shadows that fall on it hide nothing. */
function cover(mask: Float32Array, { x, y, width, height }: Frame, over: Layer): boolean {
  const [left, right] = [Math.max(x, over.x), Math.min(x + width, over.x + over.width)];
  const [top, bottom] = [Math.max(y, over.y), Math.min(y + height, over.y + over.height)];
  if (left >= right || top >= bottom) return false;
  for (let row = top; row < bottom; row++) {
    for (let column = left; column < right; column++) {
      const alpha = over.data[((row - over.y) * over.width + column - over.x) * 4 + 3]! / 255;
      if (alpha > 0.75) mask[(row - y) * width + column - x]! *= (1 - alpha) / 0.25;
    }
  }
  return true;
}
