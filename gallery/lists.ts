import type Phaser from 'phaser';
import { Button } from '../src/ui/buttons/Button';
import { findPicture } from '../src/ui/findPicture';
import { ScalingContainer } from '../src/ui/layout/ScalingContainer';
import { DragScroller } from '../src/ui/lists/DragScroller';
import { SlidingContainer } from '../src/ui/lists/SlidingContainer';
import { TextStyles } from '../src/ui/texts/TextStyles';

export default function lists(scene: Phaser.Scene) {
  const { width, height } = scene.scale;
  const unit = height / 1080;
  const layer = new ScalingContainer(scene);

  const cards = new SlidingContainer({
    scene,
    orientation: SlidingContainer.Orientation.HORIZONTAL,
    maskWidth: width * 0.62,
    maskHeight: 760 * unit,
    shouldSnapToCenterPosition: true,
  });
  cards.add(Array.from({ length: 8 }, (_, i) => card(scene, i)));
  cards.setPosition(width / 2, height / 2).setScale(0.9 * unit);
  scene.add.existing(cards);
  cards.add([]); // measured where it now stands

  const rows = Array.from({ length: 14 }, (_, i) => row(scene, i));
  const view = { width: 260, height: 800 };
  const onScreen = { x: (150 * width) / 1920, y: height / 2, width: view.width * unit, height: view.height * unit };
  const list = new DragScroller({
    scene,
    x: 150,
    y: 540,
    ...view,
    horizontal: false,
    children: rows,
    zone: view,
    mask: onScreen,
    thumb: { background: 0x8f5d54, color: 0xfee6ca },
    cull: true,
  });
  layer.add(list);
}

function card(scene: Phaser.Scene, i: number) {
  const background = scene.add.image(0, 0, ...findPicture(scene, 'store_item'));
  const name = scene.add.text(0, -240, `Card ${i + 1}`, TextStyles.POPUP.HEADLINE).setOrigin(0.5);
  const button = new Button({ scene, y: 300, label: 'Choose', shouldCreateStroke: true, buttonCallback: () => {} });
  return Object.assign(scene.add.container(i * 520, 0, [background, name, button]), { background });
}

function row(scene: Phaser.Scene, i: number) {
  const plate = scene.add.rectangle(0, 0, 230, 80, 0xfee6ca).setStrokeStyle(4, 0x8f5d54).setRounded(20);
  const label = scene.add.text(0, 0, `Row ${i + 1}`, TextStyles.POPUP.LEVEL_LIST).setOrigin(0.5);
  return scene.add.container(0, i * 100 - 350, [plate, label]).setSize(230, 100);
}
