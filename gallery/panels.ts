import type Phaser from 'phaser';
import { NineslicePanel } from '../src/ui/panels/NineslicePanel';
import { wall } from './frame/wall';

const { NinesliceBlueprint, PanelDecor, PanelSize } = NineslicePanel;

/** Text capsules are no decor by themselves. */
const decors = Object.entries(PanelDecor).filter(([name]) => !name.startsWith('TEXT_CAPSULE'));
const sheets = [
  NinesliceBlueprint.PANEL_NINESLICE_DARK,
  NinesliceBlueprint.WHITE_PANEL_NINESLICE,
  NinesliceBlueprint.COLLECTION_BG_NINESLICE,
  NinesliceBlueprint.TOOLTIP_NINESLICE,
];

/** Every decor on the popup's panel, then the other panels. */
export default function panels(scene: Phaser.Scene) {
  const layer = wall(scene);
  const looks = [
    ...decors.map(([, panelDecor]) => ({ nineslice: NinesliceBlueprint.PANEL_NINESLICE, panelDecor })),
    ...sheets.map(nineslice => ({ nineslice })),
  ];
  for (const [i, look] of looks.entries()) {
    const place = { x: 250 + (i % 4) * 470, y: 150 + Math.floor(i / 4) * 260 };
    layer.add(new NineslicePanel({ scene, ...place, ...PanelSize.SMALL, ...look }).setScale(0.45));
  }
}
