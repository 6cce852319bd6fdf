import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { PrintedText } from '../../ui/texts/PrintedText';
import type { EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';

const ICON_SIZE = 66;
const GAP = 8;
const MARGIN = 50;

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

/** Shows behind a button's words how much it costs or brings; words, icon and number stand in its middle. */
export function addAmount(button: Button, icon: 'sun' | 'coin', amount: string | number): Button {
  const { scene, description_text: words, style } = button;
  if (!words) return button;
  const number = new PrintedText(scene, 0, 0, `${amount}`, { ...style, fontSize: `${0.7 * button.buttonFontSize}px` });
  const image = scene.add.image(0, 0, icon);
  image.setScale(ICON_SIZE / Math.max(image.width, image.height));
  const parts = [words, image, number];
  const width = parts.reduce((sum, part) => sum + part.displayWidth, GAP * (parts.length - 1));
  const fit = Math.min(1, (button.button_width - MARGIN) / width);
  let x = (-width * fit) / 2;
  for (const part of parts) {
    part.setScale(part.scale * fit);
    part.x = x + part.displayWidth / 2;
    x += part.displayWidth + GAP * fit;
  }
  button.add([image, number]);
  return button;
}
