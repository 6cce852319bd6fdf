import { findWay, payForLevel, whyNotLoaded } from '../content/nextLevel';
import type { Way } from '../core/SceneKey';
import { SoundEffects } from '../core/sound/SoundEffects';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import type { Placed } from '../ui/layout/ScreenQuadrant';
import { noticeWait } from '../ui/popups/noticeWait';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { Glyph } from '../ui/texts/Glyph';
import { showFloatingValue } from '../ui/texts/showFloatingValue';
import type { GuiScene } from './GuiScene';

type Loader = Parameters<typeof findWay>[1];

export interface Departure {
  loader: Loader;
  goal: 'level' | 'download';
  /** Where the suns fly. */
  receiver?: Placed;
  showsPrice?: boolean;
  leave(...way: Way): Promise<void>;
}

/** Sets out for the next level. When it can't be had the player hears why, stays, and keeps the suns. */
export function setOut(gui: GuiScene, { loader, goal, receiver, showsPrice, leave }: Departure): Promise<void> {
  return gui.game.holdWhile('input', gui, async () => {
    SoundEffects.onPlay(gui);
    const way = await lookForWay(gui, loader, goal);
    if (!way) {
      tellWhyNot(gui);
      return;
    }
    await spendSuns(gui, receiver, showsPrice);
    await leave(...way);
  });
}

/** Nearly always the level has been loaded long before. */
export function lookForWay(gui: GuiScene, loader: Loader, goal: Departure['goal']): Promise<Way | undefined> {
  const { game } = gui;
  const search = async () => findWay(game, loader, (await game.otherDevices.haveGoneOn()) ? 'download' : goal);
  return noticeWait(gui, search());
}

export function tellWhyNot(scene: GuiScene) {
  return new PopUpBadNews({ scene, messageText: whyNotLoaded(scene.game) });
}

/** Pays for the next level and lets its suns fly there. What was paid before costs nothing, and nothing flies. */
export async function spendSuns(gui: GuiScene, receiver?: Placed, showsPrice = true): Promise<void> {
  const price = payForLevel(gui.game);
  if (!price) return;
  SoundEffects.sunsSpent(gui);
  if (showsPrice) gui.time.delayedCall(300, () => void showFloatingValue(gui, -price, Glyph.SUN, receiver));
  await animateResourceToPosition({
    scene: gui,
    icon_texture: 'creature_suns',
    amount: -price,
    animationStartingObject: gui.suns?.icon,
    animationDestinationObject: receiver,
  });
}
