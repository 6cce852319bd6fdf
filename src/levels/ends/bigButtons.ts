import { addAmount } from '../../ui/buttons/addAmount';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import type { EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';

/** Below everything else; `x` counts from the middle. */
export function addBigButton(end: EndScene, { x = 0, ...look }: Omit<ButtonConfig, 'scene'>): Button {
  const button = new Button({ scene: end.scene, x: end.centerX + x, y: 980, scale: 1.1, ...look });
  end.add(button);
  return button;
}

/** Holds something out to the player. Ends when it is taken. */
export async function untilTaken(end: EndScene, label: string, coins?: number) {
  const button = await new Promise<Button>(resolve => {
    const buttonCallback = () => resolve(take.disable());
    const take = addBigButton(end, { buttonWidth: 350, label, buttonCallback });
    if (coins) addAmount(take, 'coin', coins);
    take.initializeGlow();
    void animateIncoming({ element: take });
  });
  void animateOutgoing(button).then(() => button.destroy());
}
