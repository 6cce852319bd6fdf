import { beforeEach, expect, test, vi } from 'vitest';
import { DynamicLoader } from '../../content/DynamicLoader';
import { mouse, play, tap, texture } from '../../engine/stage';
import { displayStage } from '../../hud/displayStage';
import { silenceLog, tapOn } from '../../ui/popups/popupStage';
import type { CollectionSegmentDefinition } from '../CollectionDefinitions';
import { CollectionManager } from '../CollectionManager';
import type { CollectionSection } from '../CollectionSection';
import { CollectionsLayout } from './CollectionsLayout';
import type { SectionCard } from './SectionCard';

const BROKEN = 'card7';

beforeEach(() => {
  silenceLog();
  vi.spyOn(DynamicLoader.prototype, 'start').mockImplementation(function (this: DynamicLoader) {
    for (const file of this.list) {
      if (file.key === BROKEN) this.emit('loaderror', file);
      else texture(file.key, 910, 722);
    }
    this.loadComplete();
  });
});

function cards(prize: string) {
  const items = Array.from({ length: 8 }, (_, id) => {
    const picture = { imageKey: `card${id}`, imagePath: `card${id}.webp` };
    return { id, name: `Cat ${id}`, unlocksAt: 0, obtainable: true, ...picture };
  });
  const rewards = [{ type: prize, value: 5 }];
  const set = (id: number, unlocksAt: number) => {
    return { id, name: `Set ${id} `, unlocksAt, items, rewards, iconKey: `icon${id}`, iconPath: `icon${id}.webp` };
  };
  const collection = new CollectionManager({ unlockValue: 30 });
  collection.addSegment({ id: 1, sections: [set(0, 25), set(1, 99)] } as unknown as CollectionSegmentDefinition);
  collection.loadSaved();
  return collection;
}

/** An album in which the first set is open, and holds so many cards. */
async function open(owned: number, prize = 'coins') {
  const collection = cards(prize);
  for (let id = 0; id < owned; id++) collection.collect.item(1, 0, id);
  const tracker = { loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} } };
  const display = await displayStage({ coins: { x: 1395, y: 77 } }, { coins: 100, hints: 1 }, { collection, tracker });
  for (const key of ['sticker_red', 'help', 'score_box_centered', 'izvicnik_obrac']) texture(key, 100, 100);
  texture('collections_layout', 364, 289, ['card_bg', 'card_empty', 'lock', 'done', 'collection_bg_nineslice']);
  const layout = new CollectionsLayout(display.gui);
  await play(1000);
  const [set, locked] = layout.section_slider!.cards as [SectionCard, SectionCard];
  return { ...display, layout, set, locked, section: set.section };
}

test.each([
  ['coins', 105],
  ['hints', 6],
])('the prize of a full set, in %s, is paid once and saved before it moves', async (prize, sum) => {
  const { set, held, game, section } = await open(8, prize);
  const { x, y } = set.claim_btn!.getWorldPoint();
  tap(x, y);
  await play(20);
  expect([held(prize), section.data.rewardCollected]).toEqual([sum, true]);
  expect(game.playerData.save).toHaveBeenCalled();
  tap(x, y);
  await play(6000);
  expect(set.screen!.cards).toHaveLength(8); // the set opens by itself
  tapOn(set.screen!.gui!.cancel);
  await play(2500);
  tapOn(set);
  await play(6000);
  expect(held(prize)).toBe(sum);
});

test('a card turns to its picture and can be held close; one without its picture keeps the empty frame', async () => {
  const { set, section, game } = await open(8);
  section.collectReward();
  set.claim_btn = undefined;
  tapOn(set);
  await play(5000);
  const { cards: shown } = set.screen!;
  expect([shown[0]!.bg.texture.key, shown[7]!.bg.texture.key]).toEqual(['card0', 'collections_layout']);
  const place = () => {
    const { x, y, scale, bg } = shown[0]!;
    return [x, y, scale, bg.displayWidth, bg.displayHeight].map(value => Math.round(10 * value) / 10);
  };
  const inGrid = place();
  tapOn(shown[0]);
  await play(1500);
  expect(place()).toEqual([0, 0, 2.5, 364, 289]);
  tap(5, 400);
  await play(1500);
  expect(place()).toEqual(inGrid);
  expect([section.isAcknowledged(), game.input.enabled]).toEqual([true, true]);
});

test('the pictures of a set leave with it, and with the album everything is as before', async () => {
  const { set, gui, layout, game } = await open(3);
  const shown = () => ['icon0', 'card0', 'card1'].filter(key => game.textures.exists(key));
  expect([shown(), gui.parentScene.sys.isVisible()]).toEqual([['icon0'], false]);
  tapOn(set);
  await play(5000);
  expect(shown()).toEqual(['icon0', 'card0', 'card1']);
  tapOn(set.screen!.gui!.cancel);
  await play(2500);
  expect(shown()).toEqual(['icon0']);
  expect(set.card_item.alpha).toBeCloseTo(1);
  tapOn(layout.gui!.cancel);
  await play(2500);
  expect([shown(), layout.scene, game.isFree, gui.visibilityCounter]).toEqual([[], undefined, true, 0]);
  expect(gui.parentScene.sys.isVisible()).toBe(true);
});

test('a finger that moves scrolls the sets, follows less beyond their end, and opens nothing', async () => {
  const { set, layout } = await open(3);
  const { section_slider: slider } = layout;
  const { x, y } = set.getWorldPoint();
  const end = slider!.max_Y;
  mouse('mousedown', x, y);
  mouse('mousemove', x, y + 30);
  mouse('mousemove', x, y + 30 + end + 150);
  expect(slider!.y).toBeCloseTo(end + 100, 0);
  mouse('mouseup', x, y + 30 + end + 150);
  await play(1000);
  expect(slider!.y).toBeCloseTo(end);
  expect(set.screen).toBeUndefined();
});

test('a locked set says so by its name', async () => {
  const { locked, game } = await open(0);
  tapOn(locked);
  await play(3000);
  const [popup] = game.popUpManager.activePopups;
  expect(popup).toMatchObject({ config: { messageText: 'Set 1!\nThis set is Locked!' } });
  expect([locked.card_item.x, locked.screen]).toEqual([0, undefined]);
});

test.each([
  ['calls when a set is new', (_: CollectionSection) => {}, true],
  ['is quiet when all was seen', (set: CollectionSection) => set.acknowledge(), false],
  ['calls when a prize waits', (set: CollectionSection) => [set.acknowledge(), set.complete()], true],
])('the way to the album %s', async (_, prepare, calls) => {
  const collection = cards('coins');
  prepare(collection.data.getSection(1, 0)!);
  const collectionsButton = { x: 300, y: 300, texture: ['', ''] as const, buttonCallback() {} };
  const { gui } = await displayStage({ collectionsButton }, {}, { collection }, { global_level: 26 });
  expect(gui.collectionsButton!.exclamationMark !== undefined).toBe(calls);
  tapOn(gui.collectionsButton);
  await play(1500);
  expect(gui.collectionsButton!.exclamationMark).toBeUndefined();
});
