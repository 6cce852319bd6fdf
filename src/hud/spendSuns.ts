import { payForLevel } from '../content/nextLevel';
import { SoundEffects } from '../core/sound/SoundEffects';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import type { Placed } from '../ui/layout/ScreenQuadrant';
import { Glyph } from '../ui/texts/Glyph';
import { showFloatingValue } from '../ui/texts/showFloatingValue';
import type { GuiScene } from './GuiScene';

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
