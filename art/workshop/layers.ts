import sharp, { type Sharp } from 'sharp';
import { attributeOf, elementsOf, numbersIn, rootOf } from './svg';

const isUnpainted = (element: string) =>
  /^<(defs|\w+Gradient|filter|clipPath|mask|title|desc|metadata)\b/.test(element);
const mayFilter = (element: string) => /\sfilter=|<use\b/.test(element);

/** Takes a group apart, unless it is more than the sum of its parts. */
function layersOf(element: string): string[] {
  const [tag = ''] = /^<g\b[^>]*[^/]>/.exec(element) ?? [];
  if (!tag || /\s(filter|opacity|clip-path|mask|style)=/.test(tag) || !mayFilter(element)) return [element];
  const inside = elementsOf(element.slice(tag.length, -'</g>'.length));
  return [...inside].flatMap(layersOf).map(part => `${tag}${part}</g>`);
}

/** What needs no filter is soon drawn: neighbours stay together. */
function joined(layers: string[]): string[] {
  const out: string[] = [];
  for (const layer of layers) {
    const last = out.at(-1);
    if (last && !mayFilter(last) && !mayFilter(layer)) out.push(out.pop() + layer);
    else out.push(layer);
  }
  return out;
}

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const coarse = 8;

/**
 * Draws an SVG. Each filter costs by the size of the whole picture, so every part with one is drawn alone, on a sheet
 * that is just large enough for it: a small sketch tells where it lies.
 */
export async function drawn(svg: string): Promise<Sharp> {
  const text = svg.replace(/<!--[\s\S]*?-->/g, '');
  if (/<style\b|mix-blend-mode/.test(text)) return sharp(Buffer.from(text), { unlimited: true }); // its parts need each other
  const root = rootOf(text);
  const [x = 0, y = 0, wide = 0, high = 0] = numbersIn(attributeOf(root, 'viewBox')!);
  const [width = 0, height = 0] = ['width', 'height'].map(name => Math.round(Number(attributeOf(root, name))));

  const inside = text.slice(text.indexOf(root) + root.length, text.lastIndexOf('</svg>'));
  const elements = [...elementsOf(inside)];
  const painted = elements.filter(element => !isUnpainted(element));
  const named = painted.filter(element => /\sid=/.test(element)); // others may use them
  const definitions = [...elements.filter(isUnpainted), '<defs>', ...named, '</defs>'].join('');
  const frame = root.replace(/\s(viewBox|width|height|preserveAspectRatio)="[^"]*"/g, '');

  const draw = (layer: string, { left, top, right, bottom }: Box, scale = 1) => {
    const [w, h] = [right - left, bottom - top];
    const box = [x + (left * wide) / width, y + (top * high) / height, (w * wide) / width, (h * high) / height];
    const size = `viewBox="${box.join(' ')}" width="${Math.ceil(w / scale)}" height="${Math.ceil(h / scale)}"`;
    const alone = `${frame.replace('<svg', `<svg ${size} preserveAspectRatio="none"`)}${definitions}${layer}</svg>`;
    return sharp(Buffer.from(alone), { unlimited: true }).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  };

  const whole = { left: 0, top: 0, right: width, bottom: height };
  const layers = joined(painted.flatMap(layersOf));
  const pictures = [];
  for (const layer of layers) {
    const sketch = await draw(layer, whole, coarse);
    const ink = inkIn(sketch.data, sketch.info.width);
    if (!ink) continue;
    const left = Math.max(0, (ink.left - 1) * coarse);
    const top = Math.max(0, (ink.top - 1) * coarse);
    const right = Math.min(width, (ink.right + 1) * coarse);
    const bottom = Math.min(height, (ink.bottom + 1) * coarse);
    const { data, info } = await draw(layer, { left, top, right, bottom });
    pictures.push({ input: data, raw: info, left, top });
  }
  const sheet = sharp({ create: { width, height, channels: 4, background: '#0000' } }).composite(pictures);
  const { data, info } = await sheet.raw().toBuffer({ resolveWithObject: true });
  return sharp(data, { raw: info });
}

/** The smallest box around all that isn't see-through. */
function inkIn(pixels: Buffer, width: number): Box | undefined {
  const box = { left: width, top: -1, right: 0, bottom: 0 };
  for (let i = 0; i * 4 < pixels.length; i++) {
    if (!pixels[i * 4 + 3]) continue;
    const [x, y] = [i % width, Math.floor(i / width)];
    if (box.top < 0) box.top = y;
    box.bottom = y + 1;
    box.left = Math.min(box.left, x);
    box.right = Math.max(box.right, x + 1);
  }
  return box.top < 0 ? undefined : box;
}
