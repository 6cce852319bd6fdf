import { vi } from 'vitest';
import { play, texture } from '../engine/stage';
import type { Game } from '../Game';
import { popupStage, silenceLog, tapOn } from '../ui/popups/popupStage';
import type { MiniGameConfig, MiniGameScene } from './MiniGameScene';

const CLAIM_TIME = 3000;
const OPENING = 1500;
const coins = { id: 0, name: 'coins', iconKey: 'coin' };

/** For tests: a small game that has just opened, with plain pictures and a change of screens without leaves. */
export async function miniGameStage<T extends MiniGameScene>(
  Type: new (config: MiniGameConfig) => T,
  minigames: object,
) {
  silenceLog();
  const updateResource = vi.fn();
  const changeScene = vi.fn();
  const transition = {
    transitioning: true,
    async in(change: () => void) {
      transition.transitioning = true;
      game.popUpManager.destroyAll();
      change();
    },
    async out() {
      transition.transitioning = false;
    },
  };
  const session = { startSession() {}, endSession() {}, increment() {} };
  const { game }: { game: Game } = await popupStage({
    transition,
    changeScene,
    tracker: { minigames: session, loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} } },
    music: { stop: async () => {}, bring: async () => false },
    resourceManager: { getResource: () => coins, hasResource: () => true, updateResource },
    global: { rewardsToClaim: [], minigames },
  });
  for (const key of ['help', 'highlight', 'score_box_centered', 'score_box_small']) texture(key, 100, 100);
  const minigame = new Type({ game, rewards: [{ id: 0, value: 40 }] });
  const scene = game.scene.add(minigame.sys.settings.key, minigame, true) as T;
  await play(OPENING);
  return { game, scene, updateResource, changeScene };
}

/** Takes the reward of a won run. */
export async function claim(game: Game) {
  await play(500);
  const [popup] = game.popUpManager.activePopups as unknown as { btn_claim: Parameters<typeof tapOn>[0] }[];
  tapOn(popup!.btn_claim);
  await play(CLAIM_TIME);
}
