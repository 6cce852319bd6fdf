/*
 * Sends flights over a stage whose game holds just the count of flights, and whose emitter writes
 * each event into a list. The tests compare that list, the icons on the scene, the count and the
 * resolved promises at chosen moments.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play } from '../../engine/stage';
import type { Game } from '../../Game';
import { GlobalEvents } from '../GlobalEvents';
import { popupStage, silenceLog } from '../popups/popupStage';
import { animateResourceToPosition, type ResourceFlight } from './animateResourceToPosition';

const { RESOURCES_BEGIN_TO_FLY_TO_GUI, RESOURCES_FINISHED_FLYING_TO_GUI } = GlobalEvents;
let scene: Phaser.Scene;
let game: Game;
let told: unknown[];

beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage({ resourcesCurrentlyFlying: 0 }));
  told = [];
  // Each event is kept with its arguments, so that the tests see the receiver as well as the
  // order.
  const emitter = { emit: (...event: unknown[]) => told.push(event) };
  Object.assign(scene, { emitter });
});

const icons = () => scene.children.list.filter(child => child instanceof Phaser.GameObjects.Image);

function fly(flight: Partial<ResourceFlight>) {
  const landed = vi.fn();
  const start = { animationStartX: 100, animationStartY: 600 };
  void animateResourceToPosition({ icon_texture: 'coin', amount: 3, ...start, ...flight }).then(landed);
  return landed;
}

test('icons fly to the counter, which hears of the first start and the last landing only', async () => {
  const counter = scene.add.zone(1000, 50, 10, 10);
  const first = fly({ animationDestinationObject: counter, amount: 40 });
  const second = fly({ animationDestinationObject: counter, amount: -2 });
  // The gain of 40 is held to six icons and the spend of 2 sends two, which makes eight. The count
  // goes by flights, not icons, and so is 2.
  expect([icons().length, game.resourcesCurrentlyFlying]).toEqual([8, 2]);
  // A single icon needs 1000 ms, so neither flight can have ended yet and the second start must
  // have stayed silent.
  await play(700);
  expect(told).toEqual([[RESOURCES_BEGIN_TO_FLY_TO_GUI, counter]]);
  // An icon waits at most 5 * (74 + 30) = 520 ms and flies for 1000, so 2200 ms in all are enough
  // for both.
  await play(1500);
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(told.slice(1)).toEqual([[RESOURCES_FINISHED_FLYING_TO_GUI, counter]]);
  expect([icons().length, game.resourcesCurrentlyFlying]).toEqual([0, 0]);
  expect(counter).toMatchObject({ hasIncomingFlyingResources: true });
});

test('a flight whose icons go down with their container is over', async () => {
  const container = scene.add.container(50, 50);
  const landed = fly({ scene, container, animationDestinationX: 10, animationDestinationY: 10 });
  await play(200);
  // Takes the icons with it long before their tweens end; the promise must resolve all the same.
  container.destroy();
  await play(20);
  expect([landed.mock.calls.length, game.resourcesCurrentlyFlying]).toEqual([1, 0]);
});

// The number is how many warnings are due: an unknown destination is reported, while a null start
// and an amount of 0 end quietly.
test.each([
  ['nothing starts', { animationStartingObject: null }, 0],
  ['the destination is unknown', { animationDestinationX: undefined }, 1],
  ['nothing was gained', { amount: 0 }, 0],
])('when %s, nobody waits', async (_, flight, warnings) => {
  const landed = fly({ scene, animationDestinationX: 10, animationDestinationY: 10, ...flight });
  await play(20);
  expect([landed.mock.calls.length, icons().length, told.length]).toEqual([1, 0, 0]);
  expect(console.warn).toHaveBeenCalledTimes(warnings);
});
