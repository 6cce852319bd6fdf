/** Runs in the page while the game is being made: a changed picture shows at once, other changes start it anew. */

interface Frame {
  frame: { x: number; y: number; w: number; h: number };
}

const isPicture = (file: string) => /\.(png|webp|jpg)$/.test(file);
const keyOf = (file: string) => /([^/]+)\.\w+$/.exec(file)?.[1] ?? '';

const wasLoaded = (file: string) =>
  performance.getEntriesByType('resource').some(({ name }) => new URL(name).pathname.endsWith(`/assets/${file}`));

async function load(file: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = `./assets/${file}?${Date.now()}`;
  await image.decode();
  return image;
}

/** Puts the new picture into the texture that all objects already show. */
async function renew(file: string, places?: string): Promise<void> {
  const texture = globalThis.game.textures.get(keyOf(file));
  const image = await load(file);
  texture.source[0]?.updateSource(image);
  texture.get('__BASE').setSize(image.width, image.height);
  if (!places) return;
  const { frames }: { frames: Record<string, Frame> } = await (await fetch(`./assets/${places}?${Date.now()}`)).json();
  for (const [name, { frame }] of Object.entries(frames)) texture.get(name).setSize(frame.w, frame.h, frame.x, frame.y);
}

performance.setResourceTimingBufferSize(10_000);
import.meta.hot?.on('assets:made', async (files: string[]) => {
  if (!globalThis.game) return; // it will load them as they are now
  const loaded = files.filter(wasLoaded);
  const shown = loaded.filter(file => isPicture(file) && globalThis.game.textures.exists(keyOf(file)));
  const places = (picture: string) => loaded.find(file => file === picture.replace(/\w+$/, 'json'));
  const renewed = shown.flatMap(picture => [picture, places(picture)]);
  if (loaded.some(file => !renewed.includes(file))) location.reload();
  else await Promise.all(shown.map(picture => renew(picture, places(picture))));
});
