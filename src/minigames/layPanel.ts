import type Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import { NinesliceBlueprint } from '../ui/panels/NinesliceBlueprint';
import { NineslicePanel, type NineslicePanelConfig } from '../ui/panels/NineslicePanel';

type Place = Required<Pick<NineslicePanelConfig, 'x' | 'y' | 'width' | 'height'>>;

/** The dark panel under a board. Its frame would keep its width on a small screen, so it is built large and scaled. */
export function layPanel(scene: Phaser.Scene, place: Place, panelDecor: NineslicePanelConfig['panelDecor']) {
  const unit = unitOf(scene);
  const size = { width: place.width / unit, height: place.height / unit };
  const nineslice = NinesliceBlueprint.PANEL_NINESLICE_DARK;
  return new NineslicePanel({ scene, ...place, ...size, nineslice, panelDecor }).setScale(unit);
}
