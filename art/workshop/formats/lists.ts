import { agreeing, count, either, type Format, listOf, mapOf, oneOf, record, size, text } from './format';

interface Entry {
  type: string;
  key: string;
}

const named = { key: text };
const file = { ...named, url: text };
const entries: Record<string, Format<Entry>> = {
  image: record({ ...file, type: text }),
  binary: record({ ...file, type: text }),
  json: record({ ...file, type: text }),
  audio: record({ ...named, url: either(text, listOf(text)), type: text }),
  atlas: record({ ...named, textureURL: text, atlasURL: text, type: text }),
  bitmapFont: record({ ...named, textureURL: text, fontDataURL: text, type: text }),
};

const entry: Format<Entry> = (value, way) => {
  const ofType = record({ type: oneOf(...Object.keys(entries)) });
  const faults = ofType(value, way);
  return faults.length ? faults : entries[(value as Entry).type]!(value, way);
};

/** The files that a loading screen fetches. */
export const assetList = mapOf(record({ files: listOf(entry) }));

const frame = record({ frame: record({ x: count, y: count, w: size, h: size }) });

/** Where the frames lie on an atlas. */
export const atlas = agreeing(
  record({ frames: mapOf(frame), meta: record({ size: record({ w: size, h: size }) }) }),
  ({ frames, meta }) =>
    Object.entries(frames).map(
      ([name, { frame }]) =>
        (frame.x + frame.w > meta.size.w || frame.y + frame.h > meta.size.h) && `"${name}" reaches over the edge`,
    ),
);
