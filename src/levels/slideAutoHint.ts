import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { wait } from '../engine/wait';
import type { GuiScene } from '../hud/GuiScene';
import type { HiddenObjectScene } from './HiddenObjectScene';

const SLIDE = 1000;

/** The auto hint comes out, is spent, and leaves after a while. */
export async function slideAutoHint({ gui, hiddenScene, emitter, game, levelCompleted }: HiddenObjectScene) {
  const button = gui.auto_hint;
  if (!button || levelCompleted !== undefined) return;
  hiddenScene.hints.blockHintsInput(); // two at once would pull the picture to two sides
  const home = button.x;
  button.setX(hidingPlace(gui)).setAlpha(0).setVisible(true);
  await slide(gui, home, 1);
  emitter.emit(HiddenSceneEvents.AUTOHINT_CLICKED);
  await wait(gui, game.constant.hints.auto_hint_icon_visual_duration);
  await slide(gui, hidingPlace(gui), 0);
  button.setVisible(false).setX(home);
}

/** Behind its neighbour. */
const hidingPlace = ({ flash_hint, hint, scalingContainer, scale }: GuiScene) =>
  (flash_hint ?? hint)?.x ?? scale.width / scalingContainer.scale + 260;

const slide = ({ tweens, auto_hint }: GuiScene, x: number, alpha: number) =>
  new Promise<void>(onComplete => {
    tweens.add({ targets: auto_hint, alpha, duration: SLIDE, ease: 'Linear' });
    tweens.add({ targets: auto_hint, x, duration: SLIDE, ease: 'Cubic.easeInOut', onComplete: () => onComplete() });
  });
