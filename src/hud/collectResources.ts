import type { GuiScene } from './GuiScene';

const USUAL_DELAY = 500;

/** Empties the queue of changed amounts: counters step back to what they showed, then run up as the gain flies in. */
export function collectResources(gui: GuiScene) {
  const { game, resourceManager } = gui;
  const changes = game.resourcesToCollect;
  game.resourcesToCollect = [];
  for (const { name, value: gain, from, delay = USUAL_DELAY } of changes.reverse()) {
    const counter = gui.counterOf(name);
    if (!counter) continue;
    const value = resourceManager.getResource(name)?.value ?? 0;
    counter.stepBack(value - gain);
    const news = counter === gui.water ? gain : value;
    const source = from === 'minigames' ? gui.parentScene.minigames : from;
    gui.time.delayedCall(delay, () => counter.updateCounter(news, source).catch(() => {}));
  }
}
