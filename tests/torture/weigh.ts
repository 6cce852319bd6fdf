import type { Page } from 'playwright';

/** What the page holds in memory, once all that nobody needs any more is thrown away. */
export async function weigh(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  await session.send('Performance.enable');
  const { metrics } = await session.send('Performance.getMetrics');
  await session.detach();
  const metric = (name: string) => metrics.find(one => one.name === name)?.value ?? 0;
  return {
    ...(await page.evaluate(count)),
    'megabytes of heap': Math.round(metric('JSHeapUsedSize') / 1e5) / 10,
    'page listeners': metric('JSEventListeners'),
    'page nodes': metric('Nodes'),
  };
}

type Branch = { list?: Branch[] };

/** Runs in the page: by these names one finds who leaves something behind. Texts have textures with mere numbers. */
export function listFiles(): string[] {
  const { textures, cache } = globalThis.game;
  const caches = [cache.json, cache.audio, cache.binary].flatMap(({ entries }) => entries.keys());
  return [...textures.getTextureKeys(), ...caches].map(String).filter(name => !/^[0-9a-f-]{36}$/.test(name));
}

/** Runs in the page. */
function count() {
  const { game } = globalThis;
  const countAll = (list: readonly unknown[]): number =>
    list.reduce<number>((sum, one) => sum + 1 + countAll((one as Branch).list ?? []), 0);
  const listeners = (emitter: unknown) => {
    const { eventNames, listenerCount } = emitter as Phaser.Events.EventEmitter;
    return eventNames.call(emitter).reduce((sum, name) => sum + listenerCount.call(emitter, name), 0);
  };
  const { scene, textures, cache } = game;
  const { glTextureWrappers: onCard } = game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const emitters = [
    game.events,
    game.resourceManager,
    game.scale,
    game.input.events,
    textures,
    game.loop,
    game.collection,
    game.sound,
  ];
  const scenes = scene.scenes.filter(({ children }) => children);
  return {
    textures: textures.getTextureKeys().length,
    'textures on the card': onCard.length,
    'megabytes on the card': Math.round(onCard.reduce((sum, { width, height }) => sum + width * height * 4, 0) / 1e6),
    scenes: scenes.length,
    objects: scenes.reduce((sum, { children }) => sum + countAll(children.list), 0),
    tweens: scenes.reduce((sum, { tweens }) => sum + tweens.getTweens().length, 0),
    listeners: emitters.filter(one => one && 'eventNames' in one).reduce((sum, one) => sum + listeners(one), 0),
    files: [cache.json, cache.audio, cache.binary].reduce((sum, { entries }) => sum + entries.size, 0),
  };
}
