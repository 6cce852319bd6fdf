import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { play } from '../engine/stage';
import { silenceLog } from '../ui/popups/popupStage';
import { gardenStage, standing } from './gardenStage';

const RING = 800;

type Garden = Awaited<ReturnType<typeof gardenStage>>['garden'];

test('a flower is chosen, called off and planted, and the garden always knows which', async () => {
  silenceLog();
  const { garden, game, global } = await gardenStage();
  const press = (button: 'btn_plantConfirm' | 'btn_plantCancel') => garden.gui[button]!.buttonCallback!();
  const step = () => [game.inPlantPositionPicking, game.flowerIsBeingPlanted];
  const [idle, choosing, planting] = [
    [false, false],
    [true, false],
    [false, true],
  ];
  const buy = (place: number) => {
    garden.emitter.emit('flower_picked', 'rose');
    garden.emitter.emit('flower-position-requested', place);
  };
  expect(step()).toEqual(idle);
  buy(3);
  expect(step()).toEqual(choosing);
  press('btn_plantCancel');
  expect(step()).toEqual(idle);
  buy(4);
  press('btn_plantConfirm');
  expect(step()).toEqual(planting);
  await play(RING);
  expect(step()).toEqual(idle);
  expect(global.gardenData.gardens[0]!.flowers.map(({ point_id }) => point_id)).toEqual([4]);
});

test.each<[string, (garden: Garden) => void]>([
  ['leaves the garden', ({ gui }) => gui.btn_home!.buttonCallback!()],
  ['puts the phone away', ({ game }) => game.events.emit(Phaser.Core.Events.HIDDEN)],
])(
  'a flower that was bought is planted and paid, also when the player %s before the ring has closed',
  async (_, go) => {
    silenceLog();
    const { garden, global } = await gardenStage();
    garden.emitter.emit('flower_picked', 'rose');
    garden.emitter.emit('flower-position-requested', 3);
    garden.gui.btn_plantConfirm!.buttonCallback!();
    await play(100);
    go(garden);
    await play(20);
    expect([global.gardenData.gardens[0]!.flowers.length, global.resources.coins]).toEqual([1, 280]);
  },
);

const gardenWith = (...flowers: ReturnType<typeof standing>[]) => ({
  gardens: [{ id: 0, flowers, background_id: 0, firstTimeCompleted: false, unlocked: true }],
});
const irisWasPlanted = { selfPlantedFlowers: [{ id: 1, flowerPackId: 1, hasBeenPlanted: true }] };
const picked = { current_flower_pack: 1, current_flower_id: 2 };

interface Story {
  visit: Parameters<typeof gardenStage>[0];
  begin?: (garden: Garden) => void;
  /** Places of the flowers, coins, suns, and whether the valley's flower was planted. */
  states: [places: number[], coins: number, suns: number, wasPlanted: boolean][];
}

test.each<[string, Story]>([
  [
    'bought',
    {
      visit: {},
      begin: ({ emitter }) => emitter.emit('flower_picked', 'rose'),
      states: [
        [[], 400, 900, false],
        [[3], 280, 944, false],
      ],
    },
  ],
  [
    'moved',
    {
      visit: { progress: picked, garden: { ...gardenWith(standing(0, 1)), ...irisWasPlanted } },
      begin(garden) {
        garden.flowerToRelocate = garden.growPoints[0]!.child;
        garden.emitter.emit('flower_picked', 'iris');
      },
      states: [
        [[0], 400, 900, true],
        [[3], 400, 900, true],
      ],
    },
  ],
  [
    'come from the valley',
    {
      visit: { progress: picked },
      states: [
        [[], 400, 900, false],
        [[0], 400, 900, true],
      ],
    },
  ],
])('a flower that is %s is found again, wherever the game is cut off', async (_, { visit, begin, states }) => {
  silenceLog();
  const { garden, writes } = await gardenStage(visit);
  if (begin) {
    await play(200);
    begin(garden);
    garden.emitter.emit('flower-position-requested', 3);
    garden.gui.btn_plantConfirm!.buttonCallback!();
  }
  await play(RING + 2000);
  const found = writes.map(({ gardenData, resources }) =>
    JSON.stringify([
      gardenData.gardens[0]!.flowers.map(({ point_id }) => point_id),
      ...[resources.coins, resources.suns],
      gardenData.selfPlantedFlowers.some(({ hasBeenPlanted }) => hasBeenPlanted),
    ]),
  );
  expect([...new Set(found)]).toEqual(states.map(state => JSON.stringify(state)));
});

test('while a flower looks for a new place no other can be bought: it would take that one away', async () => {
  silenceLog();
  const { garden } = await gardenStage({ garden: gardenWith(standing(0)) });
  const { emitter, gui } = garden;
  const askForShop = () => {
    emitter.emit('flower-shop-requested');
    return Boolean(gui.flowerShop);
  };
  emitter.emit('flower_picked', 'rose');
  expect(askForShop()).toBe(false);
  gui.btn_plantCancel!.buttonCallback!();
  expect(askForShop()).toBe(true);
});

test('a flower whose files are missing keeps its place, and one from the valley waits for them', async () => {
  silenceLog();
  const lost = gardenWith(standing(0, 7));
  const { global } = await gardenStage({
    progress: { ...picked, current_flower_id: 3 },
    garden: lost,
    figures: ['iris'],
  });
  await play(RING);
  const { gardens, selfPlantedFlowers } = global.gardenData;
  expect(gardens[0]!.flowers.map(({ flowerPackId, point_id }) => [flowerPackId, point_id])).toEqual([
    [7, 0],
    [1, 1],
  ]);
  expect(selfPlantedFlowers.map(({ hasBeenPlanted }) => hasBeenPlanted)).toEqual([true, false]);
});

test('a thirsty flower drinks on, whatever the player taps meanwhile', async () => {
  silenceLog();
  const { garden } = await gardenStage({
    progress: picked,
    garden: { ...gardenWith(standing(0, 1)), ...irisWasPlanted },
  });
  const flower = garden.growPoints[0]!.child!;
  flower.setHealth(10);
  const isWell = flower.mend();
  await play(500);
  flower.select();
  await play(100);
  garden.emitter.emit('flower_deselected');
  await play(2200);
  await isWell;
  expect([flower.health, flower.isSick]).toEqual([100, false]);
});
