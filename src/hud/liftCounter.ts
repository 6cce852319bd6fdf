import type Phaser from 'phaser';
import { ScalingContainer } from '../ui/layout/ScalingContainer';

/** A counter of the display: a tap explains it, while it's interactive. */
type Counter = Phaser.GameObjects.Container & { isInteractive: boolean };

/** Shows a counter above a layer that covers its display, where it takes no taps. The answer puts it back. */
export function liftCounter(counter: Counter | undefined, layer: Phaser.GameObjects.Container): () => void {
  const home = counter?.parentContainer;
  if (!counter || !home) return () => {};
  const index = home.getIndex(counter);
  const { isInteractive } = counter;
  const above = layer instanceof ScalingContainer ? layer : new ScalingContainer(counter.scene);
  above.add(counter);
  if (above !== layer) layer.add(above);
  counter.isInteractive = false;
  return () => {
    if (counter.parentContainer !== above || !home.scene) return;
    home.addAt(counter, Math.min(index, home.length)); // its place in the design holds for both
    counter.isInteractive = isInteractive;
    if (above !== layer) above.destroy();
  };
}
