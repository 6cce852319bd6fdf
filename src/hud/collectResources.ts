import type { GuiScene } from './GuiScene';
import type { ResourceSource } from './ResourceCounter';

const USUAL_DELAY = 500;

/** Empties the queue of changed amounts: counters step back to what they showed, then run up as the gain flies in. */
export function collectResources(gui: GuiScene) {
  const { game, resourceManager } = gui;
  const changes = game.resourcesToCollect;
  game.resourcesToCollect = [];
  const source = sourceOf(gui);
  const sourceY = gui.yToAnimateResourceFrom;
  const delay = gui.resourceFlyDelay ?? USUAL_DELAY;
  for (const { name, value: gain } of changes.reverse()) {
    const counter = gui.counterOf(name);
    if (!counter) continue;
    const value = resourceManager.getResource(name)?.value ?? 0;
    counter.stepBack(value - gain);
    const news = counter === gui.water ? gain : value;
    gui.time.delayedCall(delay, () => counter.updateCounter(news, source, sourceY).catch(() => {}));
  }
}

/** What a mini-game paid comes from its sign in the valley. */
function sourceOf({
  game,
  parentScene,
  objectToAnimateResourceFrom,
  xToAnimateResourceFrom,
}: GuiScene): ResourceSource | undefined {
  const isFromMinigames = game.animateResourceFrom === 'minigames';
  game.animateResourceFrom = undefined;
  return (isFromMinigames && parentScene.minigames) || (objectToAnimateResourceFrom ?? xToAnimateResourceFrom);
}
