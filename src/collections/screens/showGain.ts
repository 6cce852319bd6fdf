import type Phaser from 'phaser';
import type { GuiScene } from '../../hud/GuiScene';
import { liftCounter } from '../../hud/liftCounter';
import { ResourceCounter } from '../../hud/ResourceCounter';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { Glyph } from '../../ui/texts/Glyph';
import { showFloatingValue } from '../../ui/texts/showFloatingValue';
import type { CollectionReward } from '../CollectionDefinitions';
import { rewardTargetElement } from './rewardTargetElement';

const { VALUE_FINISHED_SETTING } = ResourceCounter.Events;

/**
 * Lets the next gain fly from a point of the screen to its counter, which comes in front of everything until it has
 * counted, or until the grid is gone. A gain that no counter waits for drifts up from there.
 */
export function showGain(
  gui: GuiScene,
  { type, value }: CollectionReward,
  x: number,
  y: number,
  grid: Phaser.GameObjects.GameObject,
) {
  const counter = rewardTargetElement(type, gui);
  if (!(counter instanceof ResourceCounter)) {
    void showFloatingValue(gui, value, type.includes('hint') ? Glyph.HINT : '', x, y);
    return;
  }
  void gui.showElement(counter);
  if (counter.parentContainer !== gui.scalingContainer) return; // it's still in front for the gain before
  const layer = new ScalingContainer(gui).setDepth(1);
  const lower = liftCounter(counter, layer);
  const putBack = () => {
    counter.off(VALUE_FINISHED_SETTING, leave);
    lower();
    layer.destroy();
  };
  const leave = async () => {
    await gui.fadeOutElement(counter);
    if (counter.isCounting) return; // the next gain came meanwhile
    grid.off('destroy', putBack);
    putBack();
  };
  counter.on(VALUE_FINISHED_SETTING, leave);
  grid.once('destroy', putBack);
}
