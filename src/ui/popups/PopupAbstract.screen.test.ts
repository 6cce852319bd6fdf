import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, tap } from '../../engine/stage';
import type { Game } from '../../Game';
import { PopUpMessage } from './PopUpMessage';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';
import { popupStage, silenceLog, tapOn } from './popupStage';

const { CANCEL, DESTROY, OPENED } = PopupAbstract.Events;
let scene: Phaser.Scene;
let game: Game;

beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage());
});

function make(config: Partial<PopupAbstractConfig> = {}) {
  const popup = new PopupAbstract({ scene, ...config });
  const told: string[] = [];
  for (const event of [OPENED, CANCEL, DESTROY]) popup.on(event, () => told.push(event));
  return { popup, told };
}

function open(config?: Partial<PopupAbstractConfig>) {
  const made = make(config);
  made.popup.initialize();
  return made;
}

const tapBeside = () => tap(20, 700);
const tapPanel = () => tap(640, 300);

test('a popup closes by a tap beside or on the panel, and tells each step once', async () => {
  const { told } = open();
  await play(300);
  tapBeside(); // the second half of a double tap
  await play(200);
  expect([told, game.inPopUp]).toEqual([[OPENED], true]);
  tapBeside();
  tapPanel();
  await play(50);
  tapBeside();
  await play(500);
  expect([told, game.inPopUp]).toEqual([[OPENED, CANCEL, DESTROY], false]);
});

test('what an answer leads to can open as soon as the popup is gone', async () => {
  const { popup } = open();
  let isFree = false;
  popup.once(DESTROY, () => {
    isFree = game.isFree;
  });
  popup.onCancel();
  await play(500);
  expect(isFree).toBe(true);
});

const waysOut: [string, Partial<PopupAbstractConfig>, (popup: PopupAbstract) => void, boolean][] = [
  ['one that must be confirmed, by a tap', { mustConfirm: true }, tapPanel, false],
  [
    'one that invites to tap, though it has buttons',
    { mustConfirm: true, canCloseByPressingAnywhere: true },
    tapPanel,
    true,
  ],
  ['one with a close button, by a tap', { hasCancelButton: true, canCloseByPressingAnywhere: true }, tapBeside, false],
  ['one with a close button, by that button', { hasCancelButton: true }, popup => tapOn(popup.btn_cancel), true],
];
test.each(waysOut)('closing %s', async (_, config, act, closes) => {
  const { popup } = open(config);
  await play(500);
  act(popup);
  await play(1000);
  expect(popup.scene === undefined).toBe(closes);
});

test('without entrance or farewell a popup is there and gone at once', async () => {
  const still = open({ shouldAnimateCreation: false });
  await play(400);
  still.popup.onCancel();
  expect(still.told).toEqual([CANCEL, DESTROY]);
  const silent = open({ shouldDestroyAtOnce: true });
  silent.popup.onCancel();
  expect(silent.told).toEqual([DESTROY]);
});

test('a popup that never opened takes nothing from the open one', () => {
  open();
  const { popup, told } = make();
  popup.destroy();
  popup.destroy();
  expect([told, game.inPopUp]).toEqual([[DESTROY], true]);
});

test.each([CANCEL, DESTROY])('a listener of "%s" that fails does not leave the popup standing', async event => {
  const { popup } = open({ shouldAnimateCreation: false });
  popup.on(event, () => {
    throw new Error('a flower is missing');
  });
  expect(() => popup.onCancel()).toThrow('a flower is missing');
  expect([popup.scene, game.inPopUp, scene.children.length]).toEqual([undefined, false, 0]);
});

test('popups leave nothing behind', async () => {
  const count = () => [scene.children.length, scene.tweens.getTweens().length, scene.events.listenerCount('update')];
  const before = count();
  for (const delay of [0, 100, 600]) {
    const { popup } = open({ hasFireworks: true, canCloseByPressingAnywhere: true, characterKey: 'gardener2' });
    await play(delay);
    popup.onCancel();
    await play(delay && 200);
    popup.destroy();
  }
  await play(1500);
  expect(count()).toEqual(before);
});

test('a subclass has its own fields and what its constructor was given, when it opens', async () => {
  class Gift extends PopUpMessage {
    ribbon = 'red';
    label?: string;
    constructor(private readonly giver: string) {
      super({ scene, messageText: 'For you!' });
    }
    override initialize() {
      super.initialize();
      this.label = `${this.ribbon}, from ${this.giver}`;
    }
  }
  const gift = new Gift('Jasmine');
  await play(20);
  expect([gift.label, gift.centralText?.text]).toEqual(['red, from Jasmine', 'For you!']);
});

test('a popup that finds its like open declines, and the queue goes on', async () => {
  class Shy extends PopupAbstract {
    override initialize() {
      if (this.hasDuplicate) this.clearConstructor();
      else super.initialize();
    }
  }
  const first = new Shy(scene);
  first.initialize();
  const next = new PopupAbstract(scene);
  game.popUpManager.addToQueue(new Shy(scene));
  game.popUpManager.addToQueue(next);
  await play(20);
  expect(game.popUpManager.activePopups).toEqual([next]);
  expect([first.panel.scene, next.panel.scene]).toEqual([scene, scene]);
});

test('the display makes way once, and comes back when the popup goes', async () => {
  const [hideAllElements, showAllElements] = [vi.fn(), vi.fn()];
  Object.assign(scene, { isGui: true, hideAllElements, showAllElements });
  const coins = {};
  const { popup } = open({ guiFadeOutExclusionList: [coins] });
  expect(hideAllElements.mock.calls).toEqual([[true, [coins]]]);
  popup._showGui();
  popup.destroy();
  open({ shouldFadeOutGui: false }).popup.destroy();
  expect([hideAllElements.mock.calls.length, showAllElements.mock.calls.length]).toEqual([1, 1]);
});

test('somebody walks in beside the panel, from either side', async () => {
  const left = open({ characterKey: 'gardener2' }).popup.character!;
  const right = open({ characterKey: 'gardener2', characterIsRight: true }).popup.character!;
  expect([left.x < 0, right.x > 1280]).toEqual([true, true]);
  await play(1000);
  expect(left).toMatchObject({ x: expect.closeTo(200, -1), y: 720, scaleX: expect.closeTo(0.533) });
  expect(right).toMatchObject({ x: expect.closeTo(1080, -1), y: 720, scaleX: expect.closeTo(-0.533) });
});
