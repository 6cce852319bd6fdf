import { beforeEach, expect, test } from 'vitest';
import type { GlobalSave } from '../core/save/defaultSave';
import { GlobalEvents } from '../ui/GlobalEvents';
import { silenceLog } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';
import { SeeGardenButton } from './SeeGardenButton';

beforeEach(silenceLog);

const HOUR = 3_600_000;

async function create(suns: number, flowers: number, progress: Partial<GlobalSave> = {}, lastTended = 0) {
  const getSunsToCollect = () => suns;
  const flowerPackManager = { getFlowers: () => Array.from({ length: flowers }) };
  const { gui, emitter, global } = await displayStage({}, {}, { getSunsToCollect, flowerPackManager }, progress);
  global.gardenData.tendTasks.cleanDirt.timeLastActivated = lastTended;
  const button = new SeeGardenButton({ scene: gui, emitter, x: 300, y: 300, texture: 'coin' });
  emitter.emit(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED);
  return button;
}

test.each([
  ['suns wait in the garden', 7, 1, true],
  ['none wait', 0, 1, false],
  ['no flower was ever picked', 7, 0, false],
])('it tells the number when %s: %i suns', async (_, suns, flowers, isTold) => {
  expect(Boolean((await create(suns, flowers)).pad)).toBe(isTold);
});

test.each([
  ['in the fifth chapter', { current_chapter: 5, global_level: 20 }, 0, true],
  ['not earlier', { current_chapter: 4, global_level: 20 }, 0, false],
  ['not within an hour', { current_chapter: 5, global_level: 20 }, Date.now() - HOUR + 60_000, false],
  ['a clock that was set back silences nothing', { current_chapter: 5, global_level: 20 }, Date.now() + HOUR, true],
  ['not two levels after the last time', { current_chapter: 5, global_level: 2 }, 0, false],
])('the garden calls for a hand: %s', async (_, progress, lastTended, isCalled) => {
  expect(Boolean((await create(1, 1, progress, lastTended)).exclamationMark)).toBe(isCalled);
});
