import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { ResourceManager } from '../../core/economy/ResourceManager';
import { createDefaultPlayerData, type GlobalSave } from '../../core/save/defaultSave';
import { asset, play, tap, texture } from '../../engine/stage';
import { GuiScene } from '../../hud/GuiScene';
import { HiddenObjectScene } from '../../levels/HiddenObjectScene';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { popupStage, tapOn } from '../../ui/popups/popupStage';
import { ObjectiveBanners } from '../ObjectiveBanners';
import { ObjectiveCompletedBanner } from '../ObjectiveCompletedBanner';
import { TaskManager } from '../TaskManager';
import { type ObjectivesHost, ObjectivesOpener } from './ObjectivesOpener';

const BUTTON = { x: 1800, y: 200, texture: 'objectives_combo' };

/** A level's display, and a player with fresh goals. */
async function open() {
  const { global } = createDefaultPlayerData();
  const resourceManager = new ResourceManager();
  const coin = { key: 'COINS', name: 'coins', iconKey: 'coin' };
  resourceManager.createResources([coin], { resources: { coins: 100 } } as GlobalSave);
  const playerData = { getGlobal: () => global, getLocal: () => ({}), save: vi.fn(), saveObjectives() {} };
  const economy = { getValue: () => 60 };
  const tasks = new TaskManager({ playerData, economy } as never);
  tasks.generate();
  const { scene, game } = await popupStage({ resourceManager, playerData, tasks });
  for (const atlas of ['objectives_layout', 'fillBar_spritesheet']) await asset(atlas, 100, 100);
  for (const what of ['combo', 'grow_flowers', 'beat_time', 'use_hints', 'complete_levels', 'find_items'])
    texture(`objectives_${what}`, 100, 100);
  const emitter = new Phaser.Events.EventEmitter();
  const gui = new GuiScene({ game, emitter, parentScene: scene, coins: {}, objectivesButton: BUTTON });
  game.scene.add(GuiScene.KEY, gui, true);
  const host: ObjectivesHost = Object.assign(scene, { gui, emitter });
  const coins = () => resourceManager.getResource('coins')!.value;
  return { host, gui, game, tasks, emitter, coins };
}

test('a reward is paid once, and the achievement comes back with its next target', async () => {
  const { host, tasks, coins } = await open();
  for (let i = 0; i < 12; i++) tasks.trigger({ combo: 5 });
  void new ObjectivesOpener().open(host);
  await play(500);
  const { tabs, slides } = host.objectives_layout!;
  tapOn(tabs[1]);
  await play(400);
  const card = slides[1]!.cards.find(({ objective }) => objective.id === 5)!;
  const { centerX, centerY } = card.collect_btn!.getBounds();
  tap(centerX, centerY);
  tap(centerX, centerY);
  await play(700);
  tap(centerX, centerY);
  expect([coins(), card.objective.getProgress().target, card.collect_btn]).toEqual([160, 24, undefined]);
});

test('the button calls until the last reward behind it is collected', async () => {
  const { host, gui, tasks } = await open();
  for (let i = 0; i < 12; i++) tasks.trigger({ combo: 5 });
  const isMarked = async () => {
    const opener = new ObjectivesOpener();
    void opener.open(host);
    await play(500);
    void opener.close();
    await play(2000);
    return Boolean(gui.objectivesButton!.exclamationMark);
  };
  expect(await isMarked()).toBe(true);
  for (const list of [tasks.daily, tasks.achievements])
    for (const objective of list.get.waiting) list.collectReward(objective);
  expect(await isMarked()).toBe(false);
});

test('the screen lends the coins counter and stops the clock; afterwards all is as before', async () => {
  const { host, gui, game } = await open();
  const { coins, scalingContainer } = gui;
  const place = coins!.getWorldPoint();
  const opener = new ObjectivesOpener();
  void opener.open(host);
  void new ObjectivesOpener().open(host); // there is one already
  await play(1700);
  expect(game.clockRests).toBe(true);
  expect([coins!.parentContainer === scalingContainer, coins!.isInteractive]).toEqual([false, false]);
  expect(coins!.getWorldPoint()).toMatchObject({ x: place.x, y: place.y });

  void opener.close();
  expect(game.clockRests).toBe(false);
  await play(1000);
  expect([coins!.parentContainer === scalingContainer, coins!.isInteractive, coins!.alpha]).toEqual([true, true, 1]);
  expect([host.objectives_layout, game.isFree]).toEqual([undefined, true]);
});

test('a display that is removed under the open screen leaves nothing locked', async () => {
  const { host, game } = await open();
  void new ObjectivesOpener().open(host);
  await play(100);
  game.scene.remove(GuiScene.KEY);
  expect([host.objectives_layout, game.isFree]).toEqual([undefined, true]);
});

test('banners come one after the other; a tap drops the rest and asks for the screen', async () => {
  const { gui, tasks, emitter } = await open();
  const [asked, ended] = [vi.fn(), vi.fn()];
  gui.events.on('open_objectives', asked);
  emitter.on(GlobalEvents.NOTIFICATION_SHOWING_ENDED, ended);
  const banners = new ObjectiveBanners(gui, gui.coins);
  const shown = () => gui.children.list.filter(child => child instanceof ObjectiveCompletedBanner);
  const y = gui.coins!.y;

  for (const id of [0, 1, 2]) tasks.achievements.forceComplete(tasks.achievements.get.byId(id)!);
  await play(1000);
  const [first] = shown();
  expect([shown().length, gui.coins!.y > y]).toEqual([1, true]);
  await play(2500);
  expect([shown().length, shown()[0] === first]).toEqual([1, false]);

  tapOn(shown()[0]);
  await play(1300);
  expect([asked.mock.calls.length, ended.mock.calls.length, shown().length]).toEqual([1, 1, 0]);
  expect([banners.notificationIsRunning, gui.coins!.y]).toEqual([false, y]);
});

test.each([
  ['it is', { hiddenService: { items: [{}] } }, true],
  ['its last item was just found', { hiddenService: { items: [] } }, false],
  ['it has ended', { hiddenService: { items: [{}] }, levelCompleted: false }, false],
])('the screen opens only over a level that is being played: %s', async (_, level, opens) => {
  const { host } = await open();
  HiddenObjectScene.prototype.openObjectives.call(Object.assign(host, level) as never);
  expect(Boolean(host.objectives_layout)).toBe(opens);
});
