/*
 * Makes an icon and a number to go with a button's words, then shrinks and places the three as one
 * row. A button without words comes back unchanged.
 */
import { findPicture, type Picture } from '../findPicture';
import { PrintedText } from '../texts/PrintedText';
import type { Button } from './Button';

const ICON_SIZE = 66;
const GAP = 8;
const MARGIN = 50;

/** Shows behind a button's words how much it costs or brings; words, icon and number stand in its middle. */
export function addAmount(button: Button, icon: Picture, amount: string | number): Button {
  const { scene, description_text: words, style } = button;
  if (!words) return button;
  const number = new PrintedText(scene, 0, 0, `${amount}`, { ...style, fontSize: `${0.7 * button.buttonFontSize}px` });
  const image = scene.add.image(0, 0, ...findPicture(scene, icon));
  image.setScale(ICON_SIZE / Math.max(image.width, image.height));
  const parts = [words, image, number];
  const width = parts.reduce((sum, part) => sum + part.displayWidth, GAP * (parts.length - 1));
  // Parts of 300, 66 and 118 with two gaps make 500. A button 450 wide leaves 400, so all shrink
  // to 0.8 and the row starts at -200.
  const fit = Math.min(1, (button.button_width - MARGIN) / width);
  let x = (-width * fit) / 2;
  for (const part of parts) {
    part.setScale(part.scale * fit);
    // Half the width is added because x marks the left edge and the parts are placed by their
    // middle.
    part.x = x + part.displayWidth / 2;
    x += part.displayWidth + GAP * fit;
  }
  button.add([image, number]);
  return button;
}
