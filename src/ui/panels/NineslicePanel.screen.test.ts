/*
 * Runs panels on a staged scene and reads their places and alphas after some played milliseconds.
 * Panels come from one helper and what lies on them is plain red rectangles; play moves time on,
 * since opening, sliding in and closing advance only with frames. The expected numbers follow from
 * a panel of 875 by 485 with a void offset of 30.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, stage, texture } from '../../engine/stage';
import { silenceLog } from '../popups/popupStage';
import { SpritesheetKey } from '../SpritesheetKey';
import { AnimatedNineslice } from './AnimatedNineslice';
import { NinesliceBlueprint } from './NinesliceBlueprint';
import { NineslicePanel } from './NineslicePanel';
import { PanelDecor } from './PanelDecor';

let scene: Phaser.Scene;
const frames = ['panel_nineslice', 'panel_top_decor', 'panel_side_decor', 'panel_corner_vines'];

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
  texture(SpritesheetKey.POPUPS_AND_BUTTONS, 220, 220, frames);
});

function makePanel(panelDecor?: PanelDecor) {
  const nineslice = NinesliceBlueprint.PANEL_NINESLICE;
  return new NineslicePanel({ scene, x: 640, y: 360, width: 875, height: 485, nineslice, panelDecor });
}
const onPanel = (x: number, alpha = 1) => scene.add.rectangle(x, 0, 10, 10, 0xff0000).setAlpha(alpha);

test('a panel unfolds within 300 ms, and what lies on it comes back to its exact place', async () => {
  const panel = makePanel(PanelDecor.TOP_FLOWER);
  const content = onPanel(100, 0.5).setScale(2);
  panel.add(content);
  // Read at the first render: a child that was drawn even once before it is hidden would flash up.
  const firstDrawn = new Promise(resolve => scene.game.events.once('prerender', () => resolve(content.alpha)));
  await play(100);
  expect(await firstDrawn).toBe(0);
  expect([content.alpha, panel.topCenterDecor?.alpha]).toEqual([0, 0]);
  expect(panel.panelImage.height).toBeLessThan(485);
  await play(300);
  expect(content).toMatchObject({ x: 100, alpha: 0.5, scaleX: 2 });
  // The inner size is the outer one less twice the void offset: 875 - 60 = 815 and 485 - 60 = 425.
  // Half of 425 puts the flower at -212.5.
  expect(panel.panelImage).toMatchObject({ width: 875, height: 485, alpha: 1, innerWidth: 815, innerHeight: 425 });
  expect(panel.topCenterDecor).toMatchObject({ x: 0, y: -212.5, alpha: 1 });
});

test('what is added to an open panel slides in by itself, unless it is meant to be unseen', async () => {
  const panel = makePanel();
  await play(400);
  const [late, unseen] = [onPanel(100), onPanel(50, 0)];
  panel.add([late, unseen]);
  expect(late.alpha).toBe(0);
  await play(200);
  expect(late).toMatchObject({ x: 100, alpha: 1, scaleX: 1 });
  expect(unseen).toMatchObject({ x: 50, alpha: 0 });
});

test.each([20, 120, 400])('a panel closed %i ms after it was made goes and stays away', async age => {
  const panel = makePanel(PanelDecor.CORNER_VINES);
  const footer = onPanel(0, 0);
  panel.add([onPanel(100), footer]);
  // This fade would outlast the closing, so close has to kill it, or the footer would rise to view
  // again.
  scene.tweens.add({ targets: footer, alpha: 1, duration: 3000 });
  await play(age);
  const closed = vi.fn();
  void panel.close().then(closed);
  await play(140);
  expect(closed).toHaveBeenCalled();
  await play(500);
  expect((panel.list as Phaser.GameObjects.Rectangle[]).map(({ alpha }) => alpha)).toEqual([0, 0, 0, 0, 0, 0, 0]);
  expect(scene.tweens.getTweens()).toEqual([]);
});

test('the decor mirrors itself round the panel; an unknown one is refused', async () => {
  const vines = makePanel(PanelDecor.CORNER_VINES);
  // x is 875 / 2 - 50 - 30 = 357.5 and y is 485 / 2 - 95 - 30 = 117.5.
  expect(vines.upperLeftVine).toMatchObject({ x: -357.5, y: -117.5, flipX: false, flipY: false });
  expect(vines.lowerRightVine).toMatchObject({ x: 357.5, y: 117.5, flipX: true, flipY: true });
  expect(makePanel(PanelDecor.SIDE_FLOWERS).leftSideDecor).toMatchObject({ x: -350.5, y: -173.5, flipX: true });
  expect(makePanel(PanelDecor.NONE).list).toHaveLength(1);
  // The decor is looked up before the panel's picture is made or the container joins the scene, so
  // a refusal leaves no stray object.
  const objects = scene.children.length;
  expect(() => makePanel('gnomes')).toThrow('Please specify or add hardoced decors');
  expect(scene.children.length).toBe(objects);
});

test('a missing picture leaves a gap and is reported once', async () => {
  silenceLog();
  const decor = [1, 2].map(() => makePanel(PanelDecor.GNOME).topCenterDecor!);
  expect(decor.map(image => image.texture.key)).toEqual(['__DEFAULT', '__DEFAULT']);
  expect(new AnimatedNineslice({ scene, texture: 'gnome', width: 300, height: 90 }).width).toBe(300);
  // Two names are missing, not three: both panels ask for the same picture, which warns once.
  expect(console.warn).toHaveBeenCalledTimes(2);
});
