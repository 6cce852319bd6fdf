import { beforeEach, expect, test, vi } from 'vitest';
import type { PendingReward } from '../../core/save/defaultSave';
import { play, tap, texture } from '../../engine/stage';
import type { GuiScene } from '../../hud/GuiScene';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import { LevelThumbnail, type LevelThumbnailConfig } from './LevelThumbnail';
import { RewardChest } from './RewardChest';

const { END_OF_SCENE } = SpritesheetKey;
const save = { rewardsToClaim: [] as PendingReward[] };
const updateResource = vi.fn();
let scene: HiddenObjectScene;

beforeEach(async () => {
  silenceLog();
  const resourceManager = { hasResource: () => true, updateResource };
  const playerData = { getGlobal: () => save, save() {} };
  scene = (await popupStage({ playerData, resourceManager })).scene as HiddenObjectScene;
  const frames = ['chest_closed', 'chest_open', 'lvl_frame_green', 'lvl_frame_mask'];
  texture(END_OF_SCENE, 60, 60, [...frames, 'lvl_frame_check_mark', 'lvl_frame_replay', 'lvl_frame_clock']);
});

test('a treasure whose coins have no picture is paid all the same, and once', async () => {
  const reward = { type: 'coins', value: 70, texture: 'coin' };
  const entry = { rewards: [reward] };
  save.rewardsToClaim = [entry];
  const gui = Object.assign(scene, { counterOf: () => undefined }) as unknown as GuiScene;
  const chest = new RewardChest({ scene, x: 600, y: 300, reward, entry });
  chest.initialize();
  void chest.openChest();
  await play(2000);
  await chest.showReward(gui);
  expect([save.rewardsToClaim, updateResource.mock.calls.length]).toEqual([[entry], 0]);
  await chest.collectReward(gui);
  await chest.collectReward(gui);
  expect([save.rewardsToClaim, updateResource.mock.calls]).toEqual([[], [['coins', 70, { delay: 1000 }]]]);
});

test.each<[string, Partial<LevelThumbnailConfig>, before: string, after: string]>([
  ['just won', {}, '', 'check'],
  ['won before', { previouslyPlayed: true }, 'check', 'check'],
  ['lost', { isFailedLevel: true, previouslyPlayed: true }, 'clock', 'clock'],
  ['to be finished', { isReplayable: true, previouslyPlayed: true, progress: 0.5 }, 'replay', 'replay'],
  ['finished', { isReplayable: true, previouslyPlayed: true, progress: 1 }, 'check', 'check'],
  ['never played', { isReplayable: true, progress: 0 }, '', 'replay'],
])('a level %s shows its sign', async (_, config, before, after) => {
  texture('level', 100, 60);
  const callback = vi.fn();
  const thumbnail = new LevelThumbnail({
    scene,
    x: 300,
    y: 300,
    backgroundTexture: 'level',
    mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
    frame_texture: [END_OF_SCENE, 'lvl_frame_green'],
    callback,
    ...config,
  });
  const { checkMark: check, replayButton: replay, clockIcon: clock } = thumbnail;
  expect(
    Object.entries({ check, replay, clock })
      .flatMap(([sign, widget]) => (widget ? sign : []))
      .join(),
  ).toBe(before);
  void thumbnail.animateUpperIcon();
  await play(700);
  tap(300, 320); // anywhere on the picture
  expect(callback).toHaveBeenCalledTimes(Number(after === 'replay'));
  const sign = { check: thumbnail.checkMark, replay: thumbnail.replayButton, clock: thumbnail.clockIcon }[after];
  expect([sign?.alpha, sign?.scale].map(value => value?.toFixed(2))).toEqual(['1.00', '1.00']);
});
