import { expect, test, vi } from 'vitest';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { play, tap } from '../engine/stage';
import { HiddenObjectScene } from '../levels/HiddenObjectScene';
import { ObjectiveCompletedBanner } from '../objectives/ObjectiveCompletedBanner';
import type { ObjectivesHost } from '../objectives/screen/ObjectivesOpener';
import { TaskManager } from '../objectives/TaskManager';
import { Button } from '../ui/buttons/Button';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { tapOn } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';
import type { GuiConfig } from './GuiConfig';

async function open(
  records: Partial<GuiConfig> = { coins: {}, pause: {}, timer: { sceneTime: 100 } },
  level = 10,
  hub = {},
) {
  const display = await displayStage(records, { coins: 100 }, hub, { global_level: level });
  const { game, resourceManager } = display;
  const earn = (coins: number) => {
    game.resourcesToCollect.push({ name: 'coins', value: coins, from: { x: 300, y: 300 } });
    resourceManager.updateResource('coins', coins);
  };
  return { ...display, earn };
}

test('hides add up, and what is excepted or awaits coins stays', async () => {
  const { gui } = await open();
  const [pause, timer, coins] = [gui.pause!, gui.timer!, gui.coins!];
  const alphas = () => [pause, timer, coins].map(({ alpha }) => Math.round(alpha * 10) / 10);
  coins.hasIncomingFlyingResources = true;
  void gui.hideAllElements(true, timer);
  void gui.hideAllElements(true, pause);
  await play(600);
  expect(alphas()).toEqual([0, 1, 1]);
  gui.emitter.emit('resourcesFinishedFlyingToGui', coins);
  await play(600);
  expect(alphas()).toEqual([0, 1, 0]);
  void gui.showAllElements();
  await play(600);
  expect(alphas()).toEqual([0, 1, 0]);
  void gui.showAllElements();
  await play(600);
  expect([...alphas(), gui.visibilityCounter]).toEqual([1, 1, 1, 0]);
});

test('a counter goes with the others only when it has counted what the player won', async () => {
  const { gui, earn } = await open();
  const coins = gui.coins!;
  earn(60);
  void gui.hideAllElements();
  await play(4400); // all coins have landed long before
  expect([coins.value.text, coins.alpha, gui.pause!.alpha]).toEqual(['160', 1, 0]);
  await play(700);
  expect(coins.alpha).toBe(0);
});

test('what a screen adds while its display is hidden comes with all else', async () => {
  const { gui } = await open();
  void gui.hideAllElements();
  const button = gui.addWidget(new Button({ scene: gui, x: 960, y: 540, texture: 'coin' }));
  const before = button.alpha;
  void gui.showAllElements();
  await play(600);
  expect([before, button.alpha]).toEqual([0, 1]);
});

test('a fade that is overtaken ends too', async () => {
  const { gui } = await open();
  const hidden = gui.hideAllElements();
  await play(200);
  void gui.showAllElements();
  await play(600);
  await hidden;
  expect(gui.pause!.alpha).toBe(1);
});

test('the clock stands only while the pause panel is open', async () => {
  const { gui } = await open();
  const { x, y } = gui.pause!.getWorldPoint();
  const press = () => tap(x, y);
  press();
  await play(300);
  expect(gui.timer!.isPaused).toBe(true);
  gui.settingsPanel!.onCancel();
  await play(500);
  expect(gui.timer!.isPaused).toBe(false);
  gui.createPausePanel(); // within a second of the first press
  expect([gui.settingsPanel, gui.timer!.isPaused]).toEqual([undefined, false]);
});

test('whatever is read over a level costs no time, and neither a start nor a gift sets the clock going', async () => {
  const { gui } = await open();
  const timer = gui.timer!;
  tapOn(gui.coins!.icon);
  await play(500);
  timer.updateTime(-200);
  timer.updateTime(30);
  timer.restartTime();
  await play(3000);
  expect([gui.game.inPopUp, timer.seconds, timer.isPaused]).toEqual([true, 100, true]);
  gui.game.popUpManager.cancelAll();
  await play(2500);
  expect([gui.game.inPopUp, timer.seconds]).toEqual([false, 98]);
  tapOn(timer); // but its own explanation does
  await play(2000);
  expect([gui.game.inPopUp, timer.seconds]).toEqual([true, 96]);
});

test('the clock that comes back after a film waits for the end of a pause, too', async () => {
  const { gui } = await open();
  gui.introduceTimer(true);
  await play(200);
  gui.createPausePanel();
  await play(2000);
  expect(gui.timer!.isPaused).toBe(true);
  gui.settingsPanel!.onCancel();
  await play(500);
  expect(gui.timer!.isPaused).toBe(false);
});

test('a banner that was tapped just before the pause opens nothing over it', async () => {
  const { gui } = await open(undefined, undefined, { tasks: new TaskManager({} as never) });
  const level = Object.assign(gui.parentScene as ObjectivesHost, { gui, hiddenService: { items: [{}] } });
  gui.events.on('open_objectives', HiddenObjectScene.prototype.openObjectives, level);
  const banner = new ObjectiveCompletedBanner(gui, 'All found!', 'coin');
  await play(1000);
  tapOn(banner);
  tapOn(gui.pause);
  const { seconds } = gui.timer!;
  await play(3000);
  expect([level.objectives_layout, gui.settingsPanelOpened, gui.timer!.seconds]).toEqual([undefined, true, seconds]);
});

test('the player can leave though the panel has closed before the answer', async () => {
  const [discard, changeScene] = [vi.fn(), vi.fn()];
  const { gui, game } = await open();
  Object.assign(gui.parentScene, { measure: { discard } });
  const transition = { in: (change: () => void) => change() };
  Object.assign(game, { changeScene, transition, calculateEconomy: vi.fn(), tooltipManager: undefined });
  game.scene.add('HiddenScene', {}, true);
  gui.createPausePanel();
  await play(500);
  const { leaveSceneLabel } = game.localization.settings.labels;
  const buttons = gui.settingsPanel!.panel.list.filter(child => child instanceof Button);
  tapOn(buttons.find(({ label }) => label === leaveSceneLabel));
  await play(500);
  const question = gui.children.list.find(child => child instanceof PopUpConfirm)!;
  gui.settingsPanel!.destroy();
  tapOn(question.btn_confirm);
  await play(400);
  expect([discard.mock.lastCall, changeScene.mock.lastCall]).toEqual([['timesLeftScene'], ['mainMenu']]);
});

test('won coins run up from what was shown', async () => {
  const { gui, earn } = await open();
  const shown = () => Number(gui.coins!.value.text);
  earn(50);
  await play(2400);
  expect(shown()).toBe(100);
  await play(2300);
  expect(shown()).toBe(150);
});

test('players meet the clock on the level that brings it', async () => {
  const { gui, game, emitter } = await open(undefined, 3);
  const heard: string[] = [];
  for (const event of ['SCENE_TIMER_PAUSE', 'SCENE_TIMER_RESUME', 'SHOW_INTRODUCE_TIMER_HOOK'] as const)
    emitter.on(HiddenSceneEvents[event], () => heard.push(event));
  const place = { x: gui.timer!.x, y: gui.timer!.y };
  expect([gui.timer!.alpha, gui.introduceTimer(), game.input.enabled]).toEqual([0, true, false]);
  await play(1700);
  expect(heard).toEqual(['SCENE_TIMER_PAUSE', 'SHOW_INTRODUCE_TIMER_HOOK', 'SCENE_TIMER_RESUME']);
  expect(gui.timer).toMatchObject({ ...place, scale: 1 });
  expect(game.input.enabled).toBe(true);
});

test('the list of levels opens once, and again after it could not be had', async () => {
  const getLevelList = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue([]);
  vi.spyOn(console, 'error').mockReturnValueOnce();
  const { gui } = await displayStage({ levelList: true }, {}, { chapterManager: { getLevelList } });
  tapOn(gui.levelList);
  await play(600);
  for (let tap = 0; tap < 2; tap++) tapOn(gui.levelList);
  await play(600);
  expect([getLevelList.mock.calls.length, gui.levelListPopUp?.chapters]).toEqual([2, []]);
  gui.levelListPopUp!.onCancel();
  await play(600);
  expect([gui.levelListPopUp, gui.game.isFree]).toEqual([undefined, true]);
});

test('a display without widgets works', async () => {
  const { gui, earn } = await open({});
  earn(5);
  await gui.hideAllElements(true, [gui.coins]);
  await gui.showAllElements(false);
  await gui.fadeInElement(gui.coins);
  gui.elementSetPosition('coins', 10, 10);
  expect([gui.elements, gui.introduceTimer(true)]).toEqual([[], false]);
});
