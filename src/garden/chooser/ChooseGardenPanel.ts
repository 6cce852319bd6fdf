import { PanelSize } from '../../ui/panels/PanelSize';
import { PopupAbstract, type PopupAbstractConfig } from '../../ui/popups/PopupAbstract';
import type { GardenGui } from '../GardenGui';
import { ChooseGardenCard } from './ChooseGardenCard';

const DISTANCE = 400;

/** All gardens of the player, side by side. */
export class ChooseGardenPanel extends PopupAbstract {
  declare scene: GardenGui;

  constructor(config: PopupAbstractConfig & { scene: GardenGui }) {
    super({ panelSize: PanelSize.WIDE, panelHeight: 800, hasCancelButton: true, hasCharacter: false, ...config });
    this.enter(true);
  }

  override initialize() {
    super.initialize();
    const { scene } = this;
    const { gardens } = scene.gardenManager.getGardenData();
    const left = (-DISTANCE * (gardens.length - 1)) / 2;
    for (const [i, garden] of gardens.entries())
      this.panel.add(new ChooseGardenCard({ scene, garden, x: left + i * DISTANCE, y: -40 }));
  }
}
