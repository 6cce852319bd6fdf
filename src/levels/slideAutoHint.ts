import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { animate } from '../engine/animate';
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

function slide(gui: GuiScene, x: number, alpha: number) {
  const { auto_hint: targets } = gui;
  void animate(gui, { targets, alpha, duration: SLIDE, ease: 'Linear' });
  return animate(gui, { targets, x, duration: SLIDE, ease: 'Cubic.easeInOut' });
}
