import { readFile } from 'node:fs/promises';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Sharp } from 'sharp';
import { paint } from './picture';

/** A frame that is easier told than drawn: the default export of its module paints it. */
export type FramePainter = (night: boolean) => Promise<Sharp>;

/** Paints a frame of an atlas from its drawing, or from the module that stands in its place. */
export async function paintFrame(source: string, night = false): Promise<Sharp> {
  if (!source.endsWith('.ts')) return paint(await readFile(source, 'utf8'), { night });
  const { default: painter }: { default?: FramePainter } = await import(pathToFileURL(resolve(source)).href);
  if (!painter) throw new Error('its default export must paint the frame');
  return painter(night);
}
