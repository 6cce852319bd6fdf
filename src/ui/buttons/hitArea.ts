/*
 * Gives a button's target an interactive rectangle or polygon, sized from the displayed body and
 * the button's config. With debugInput it also lays a translucent sketch of the area over the
 * button.
 */
import Phaser from 'phaser';
import type { ButtonGeneric } from './ButtonGeneric';

export const InputShape = { POLYGON: 'polygon' } as const;

const { Polygon, Rectangle } = Phaser.Geom;

/** Where a button feels the finger: a little beyond its body, or within a shape of its own. */
export function setHitArea(button: ButtonGeneric, target: Phaser.GameObjects.GameObject) {
  const { hasAdvancedInput, inputShape, polygonPointsInput, debugInput, ...config } = button.config;
  const { displayWidth, displayHeight } = button.button_body;
  // A multiplier of 0 counts as left out, and so does an offset of 0 below, which becomes 1.
  const factor = config.interactionSizeMultiplier || 1.1;
  const { rectangleInputWidthAdd: wider = 0, rectangleInputHeightAdd: higher = 0 } = hasAdvancedInput ? {} : config;
  const width = (displayWidth + wider) * factor;
  const height = (displayHeight + higher) * factor;
  // Half the growth goes to each side. A body 200 wide at factor 1.1 gives a width of 220 and x =
  // -10 - 1 = -11, measured from the left edge.
  const x = (displayWidth - width) / 2 - (config.interactionXOffset || 1);
  const y = (displayHeight - height) / 2 - (config.interactionYOffset || 1);
  if (!hasAdvancedInput) {
    const area = new Rectangle(x, y, width, height);
    target.setInteractive(area, Rectangle.Contains);
    if (debugInput) addSketch(button, 0xff0000).fillRectShape(area);
  } else if (inputShape === InputShape.POLYGON) {
    const corners = [
      { x, y },
      { x: width, y },
      { x: width, y: height },
      { x, y: height },
    ];
    const area = new Polygon(polygonPointsInput ?? corners);
    target.setInteractive(area, Polygon.Contains);
    if (!debugInput) return;
    console.warn('Debug for polygon does not show correct xy position. Use it only for shape sizing approximation');
    addSketch(button, 0x00ff00).fillPoints(area.points);
  }
}

function addSketch(button: ButtonGeneric, color: number) {
  const { width, height } = button;
  // The area counts from the top left corner, but children of the button count from its middle,
  // hence the shift by half its size.
  const sketch = button.scene.add.graphics({ x: -width / 2, y: -height / 2, fillStyle: { color, alpha: 0.25 } });
  button.add(sketch);
  return sketch;
}
