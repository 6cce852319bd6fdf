import Phaser from 'phaser';
import { expect, onTestFinished, test } from 'vitest';
import { HiddenSceneEvents as Events } from '../core/HiddenSceneEvents';
import { LevelMode } from '../core/LevelMode';
import { draw, mouse, play, tap, texture, touch } from '../engine/stage';
import { popupStage } from '../ui/popups/popupStage';
import { HiddenScene } from './HiddenScene';
import type { LevelItem } from './LevelItem';

/** A picture as large as the screen, with two things that nearly touch. */
async function open(
  shouldRemoveTimeOnMiss = false,
  mode: LevelMode = LevelMode.BLACK_AND_WHITE,
  width = 1280,
  at = [400, 500],
) {
  const { game } = await popupStage();
  texture('place', width, 720);
  texture('thing', 100, 100);
  const heard: (number | 'miss')[] = [];
  const emitter = new Phaser.Events.EventEmitter()
    .on(Events.OBJECT_CLICKED, (id: number) => heard.push(id))
    .on(Events.OBJECT_MISSED, () => heard.push('miss'));
  const items = at.map((x, id) => ({ id, x, y: 300, width: 100, height: 100, itemKey: 'thing', guiKey: '' }));
  const config = { game, emitter, items, backgroundTexture: 'place', shouldRemoveTimeOnMiss };
  const settings = { ...config, mode: mode.name, guiWidth: 0, timeIsForward: false };
  const scene = new HiddenScene(settings as unknown as ConstructorParameters<typeof HiddenScene>[0]);
  game.scene.add(HiddenScene.KEY, scene, true);
  draw();
  return { scene, heard, emitter };
}

test('a tap takes the nearest thing; a drag, and a tap after the end, take nothing', async () => {
  const { scene, heard } = await open();
  tap(445, 300); // within reach of both
  tap(455, 300);
  tap(900, 300);
  expect(heard.splice(0)).toEqual([0, 1, 'miss']);
  for (const distance of [29, 30]) {
    mouse('mousedown', 400, 300);
    mouse('mouseup', 400 + distance, 300);
  }
  expect(heard.splice(0)).toEqual([0]);
  scene.levelEnded();
  tap(400, 300);
  scene.levelResumed();
  expect(heard).toEqual([]);
  tap(400, 300);
  expect(heard).toEqual([0]);
});

test('a finger may tremble on a sharp screen, which has more pixels under it', async () => {
  const { scene, heard } = await open();
  const { displayScale } = scene.scale;
  displayScale.set(3, 3);
  onTestFinished(() => void displayScale.set(1, 1));
  for (const distance of [19, 20]) {
    mouse('mousedown', 400 / 3 - distance, 100);
    mouse('mouseup', 400 / 3, 100);
  }
  expect(heard).toEqual([0]);
});

test('a tap that comes twice finds what lies below, and is no miss where nothing does', async () => {
  const { scene, heard, emitter } = await open(false, LevelMode.NORMAL, 1280, [400, 500]);
  const echoes: boolean[] = [];
  emitter.on(Events.OBJECT_MISSED, () => echoes.push(scene.isEcho));
  const at = (x: number) => {
    tap(x, 300);
    return heard.splice(0);
  };
  expect(at(445)).toEqual([0]);
  scene.itemFound(0, 0, 0);
  expect([at(445), at(400), at(900)]).toEqual([[1], ['miss'], ['miss']]);
  await play(500);
  expect([at(400), echoes]).toEqual([['miss'], [true, false, false]]);
});

test('no finger of a pinch taps, until all are up', async () => {
  const { heard } = await open();
  touch('touchstart', 1, 400, 300);
  touch('touchstart', 2, 900, 300);
  touch('touchmove', 2, 920, 300);
  touch('touchend', 1, 400, 300);
  touch('touchstart', 1, 400, 300);
  touch('touchend', 1, 400, 300);
  touch('touchend', 2, 920, 300);
  expect(heard).toEqual([]);
  touch('touchstart', 1, 400, 300);
  touch('touchend', 1, 400, 300);
  expect(heard).toEqual([0]);
});

test('thumbs that tap at the same time each find something, and words appear at the one that tapped', async () => {
  const { scene, heard, emitter } = await open();
  const at: number[] = [];
  emitter.on(Events.OBJECT_CLICKED, () => at.push(Math.round(scene.pointerInPicture().x)));
  touch('touchstart', 1, 380, 300);
  touch('touchstart', 2, 520, 300);
  touch('touchmove', 1, 382, 300);
  touch('touchend', 1, 382, 300);
  touch('touchend', 2, 520, 300);
  expect([heard, at]).toEqual([
    [0, 1],
    [382 - 640, 520 - 640],
  ]);
});

test('the first miss of a level is a warning, the next ones cost time; the last word alone is shown', async () => {
  const { scene, emitter } = await open(true);
  const lost: number[] = [];
  emitter.on(Events.SCENE_TIMER_UPDATE, (seconds: number) => lost.push(seconds));
  scene.missLogic();
  await play(100);
  scene.missLogic();
  await play(100);
  const shown = scene.children.list.filter(child => child instanceof Phaser.GameObjects.Text && child.alpha > 0);
  expect([lost, shown.map(text => (text as Phaser.GameObjects.Text).text)]).toEqual([[-5], ['-5 sec']]);
});

test('words stay in sight, wherever the finger is', async () => {
  const { scene } = await open();
  for (const [x, y] of [
    [1, 1],
    [1279, 360],
  ] as const) {
    mouse('mousemove', x, y);
    scene.createTextAtPointerPosition('Outstanding!');
    await play(700);
    const { left, right, top } = (scene.children.list.at(-1) as Phaser.GameObjects.Text).getBounds();
    const view = scene.scrollableCamera.worldView;
    expect([left >= view.left, right <= view.right, top >= view.top]).toEqual([true, true, true]);
  }
});

test('the picture drifts only to wanted things of which the player sees none', async () => {
  const { scene } = await open();
  const camera = scene.scrollableCamera;
  expect(scene.guide.chekForVisualItems()).toBeUndefined();
  camera.setZoom(2);
  const sides = [-640, 640].map(end => {
    camera.scrollX = end;
    draw();
    return scene.guide.chekForVisualItems();
  });
  expect(sides).toEqual([undefined, 'left']);
});

test.each([
  ['one picture', LevelMode.BLACK_AND_WHITE],
  ['two pictures', LevelMode.SPOT_THE_DIFFERENCE],
])('a hint leads to where its item is, wherever it lies and the player looks, in %s', async (_, mode) => {
  const places = [40, 500, 660, 700, 900, 1000, 1100, 1360, 1500, 1960];
  const { scene } = await open(false, mode, 2000, places);
  for (const [id] of places.entries()) {
    for (const camera of scene.view.all) camera.scrollX = id % 3 ? 1000 : -1000;
    draw();
    const { pos_X, right_distance } = scene.hints.getItemLocation({ id } as LevelItem)!;
    scene.hints.onFireHint(right_distance);
    await play(1100);
    draw();
    const { x, width } = scene.view.cameraOf(scene.staged(id)!);
    expect(scene.itemOnScreen(id)!.x).toBeCloseTo(pos_X);
    expect([pos_X > x, pos_X < x + width]).toEqual([true, true]);
  }
});
