import { PanelSize } from '../../ui/panels/PanelSize';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import type { GardenGui } from '../GardenGui';
import { ChooseGardenCard } from './ChooseGardenCard';

const DISTANCE = 400;

/** All gardens of the player, side by side. */
export class ChooseGardenPanel extends PopupAbstract {
  constructor(private readonly gui: GardenGui) {
    super({ scene: gui, panelSize: PanelSize.WIDE, panelHeight: 800, hasCancelButton: true, hasCharacter: false });
    this.enter(true);
  }

  override initialize() {
    super.initialize();
    const { gui } = this;
    const { gardens } = gui.gardenManager.getGardenData();
    const left = (-DISTANCE * (gardens.length - 1)) / 2;
    for (const [i, garden] of gardens.entries())
      this.panel.add(new ChooseGardenCard({ scene: gui, garden, x: left + i * DISTANCE, y: -40 }));
  }
}
