import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { ResourceDefinitions } from '../core/economy/ResourceDefinitions';
import { ResourceManager } from '../core/economy/ResourceManager';
import { SceneKey } from '../core/SceneKey';
import { createDefaultPlayerData } from '../core/save/defaultSave';
import { play } from '../engine/stage';
import { GuiScene } from '../hud/GuiScene';
import type { ClaimRewardPopup } from '../ui/popups/ClaimRewardPopup';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog, tapOn } from '../ui/popups/popupStage';
import { MenuPinata } from './pinata/MenuPinata';
import { PinataPopup } from './pinata/PinataPopup';
import type { Valley } from './Valley';
import { SpinTheWheelLayer } from './wheel/SpinTheWheelLayer';
import { WheelComponent } from './wheel/WheelComponent';

beforeEach(silenceLog);

/** The valley, and a display with the player's coins above it. */
async function open() {
  const { global } = createDefaultPlayerData();
  const resourceManager = new ResourceManager();
  resourceManager.createResources(ResourceDefinitions, global);
  const { scene, game } = await popupStage({
    resourceManager,
    economy: { getValue: () => [100, 70, 40, 130, 50, 90, 60, 100, 70, 90] },
    playerData: { getGlobal: () => global, getLocal: () => ({}), save: vi.fn() },
    firebase: { logEvent: vi.fn() },
    notificationManager: { setEnumNotification: vi.fn(), removeLocal: vi.fn() },
    tracker: { loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} } },
    god_mode: false,
  });
  game.music.bring = async () => false;
  const emitter = new Phaser.Events.EventEmitter();
  const gui = new GuiScene({ game, emitter, parentScene: scene, coins: {} });
  game.scene.add(GuiScene.KEY, gui, true);
  const menu = game.scene.add(SceneKey.MAIN_MENU, Phaser.Scene, true) as Valley;
  Object.assign(menu, { gui, getPermissionToEnter: () => gui.getPermissionToEnter() });
  await play(20);
  const coins = () => resourceManager.getResource('coins')!.value;
  const claim = async () => {
    tapOn(gui.children.list.map(child => (child as ClaimRewardPopup).btn_claim).find(button => button));
    await play(3000);
  };
  return { game, gui, menu, global, coins, claim };
}

const windmill = (scene: Valley) =>
  new WheelComponent({ scene, x: 100, y: 100, bodyTexture: 'coin', wheelTexture: 'star' });

test('the wheel stops at the prize that it pays, once a day', async () => {
  const { game, gui, menu, global, coins, claim } = await open();
  const mill = windmill(menu);
  void mill.onWheelClick();
  await play(1100);
  const { wheel, spin_btn } = mill.layer!;
  expect(menu.sys.isPaused()).toBe(true);
  tapOn(spin_btn);
  await play(6000);
  const { reward } = mill.layer!;
  const stopped = (10 - Math.round(wheel.angle / 36)) % 10;
  expect(reward!.value).toBe([100, 70, 40, 130, 50, 90, 60, 100, 70, 90][stopped]);

  await claim();
  expect([coins(), global.rewardsToClaim]).toEqual([400 + reward!.value, []]);
  expect([mill.layer, mill.canCollect, menu.sys.isActive(), game.isFree]).toEqual([undefined, false, true, true]);
  expect(gui.coins!.parentContainer).toBe(gui.scalingContainer);
  expect(game.notificationManager.setEnumNotification).toHaveBeenCalledWith(1);
});

test('a wheel that is closed while it turns keeps its prize for the next visit', async () => {
  const { menu, global } = await open();
  const mill = windmill(menu);
  void mill.onWheelClick();
  await play(1100);
  void mill.layer!.spin();
  await play(500);
  mill.closeLayer();
  await play(5000);
  expect([mill.layer, mill.canCollect, menu.sys.isActive()]).toEqual([undefined, false, true]);
  expect(global.rewardsToClaim).toMatchObject([{ rewards: [{ type: 'coins' }] }]);
});

test('a wheel that was given no prizes has some of everything', async () => {
  const { gui } = await open();
  const layer = new SpinTheWheelLayer({ scene: gui, resources: [] });
  await play(1100);
  void layer.spin();
  await play(6000);
  expect(ResourceDefinitions.map(({ name }) => name)).toContain(layer.reward!.type);
});

test.each([
  ['broken now', 1, 401, 29, [PinataPopup.HIT, PinataPopup.REWARD_CLAIMED, PinataPopup.DESTROY]],
  ['kept for later', 0, 400, 22, [PinataPopup.LATER, PinataPopup.DESTROY]],
])('a pinata can be %s', async (_, answer, owned, nextLevel, events) => {
  const { game, gui, global, coins, claim } = await open();
  global.global_level = 22;
  const popup = new PinataPopup({
    scene: gui,
    isInclusive: true,
    rewards: [{ type: 'coins', value: 1, texture: 'coin' }],
  });
  const heard: string[] = [];
  for (const event of [PinataPopup.HIT, PinataPopup.LATER, PinataPopup.REWARD_CLAIMED, PinataPopup.DESTROY])
    popup.pinataEvents.on(event, () => heard.push(event));
  await play(1800);
  expect(game.isFree).toBe(false);
  tapOn(popup.buttons[answer]);
  await play(1500);
  if (answer) await claim();
  expect(heard).toEqual(events);
  expect([coins(), global.pinataUnlockConfiguration.requiredLevel, game.isFree]).toEqual([owned, nextLevel, true]);
});

test('a pinata that is tapped in the frame in which a popup opens stays where it is', async () => {
  const { gui, menu, global } = await open();
  global.global_level = global.pinataUnlockConfiguration.requiredLevel;
  const { pinata } = new MenuPinata({ scene: menu, x: 640, y: 300 });
  await play(20);
  new PopUpMessage({ scene: gui, messageText: 'There are new flowers!' });
  await undefined; // it is there, but the engine asks only the next frame whether it is in the way of a tap
  pinata.emit(Phaser.Input.Events.POINTER_DOWN);
  await play(500);
  expect(gui.children.list.filter(child => child instanceof PinataPopup)).toEqual([]);
});
