import type Phaser from 'phaser';
import { FillBar, type FillBarConfig } from '../src/ui/bars/FillBar';
import { wall } from './frame/wall';

export default function bars(scene: Phaser.Scene) {
  const layer = wall(scene);
  const add = (x: number, y: number, config: Partial<FillBarConfig>) => {
    const bar = new FillBar({ scene, x, y, hasBackground: true, ...config });
    layer.add(bar);
    return bar;
  };
  for (const [i, value] of [0, 1, 5, 50, 99, 100].entries()) {
    add(300, 80 + i * 110, { value });
    add(720, 80 + i * 110, { value, shouldCreateFrame: true, hasFrameInVDStyle: false, color: FillBar.Color.BLUE });
  }
  for (const [i, color] of Object.values(FillBar.Color).entries()) add(1140, 80 + i * 110, { value: 65, color });
  void add(1560, 80, { shouldFlashWhenFull: true }).animateToValue(100);
  void add(1560, 190, { coolDownTime: 2500 }).animateToValue(60);
  add(1560, 300, { value: 70, shouldCreateGlass: false });
  add(1560, 410, { value: 70, shouldGlow: false });
  add(1560, 520, { value: 70, width: 150, scale: 1.5 });
}
