/*
 * Plays the offer of a new small game and the basket on a stage with mocked services, and checks
 * where the player ends up. offer() builds a component, waits for its popup and taps an answer,
 * then hands back a mock that shows whether the component's promise has resolved. The stage is
 * built anew before each test, while the transition mock is shared and has its calls cleared.
 */
import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, tap } from '../engine/stage';
import type { Game } from '../Game';
import { popupStage, silenceLog, tapOn } from '../ui/popups/popupStage';
import { MinigameComponent } from './MinigameComponent';
import type { MinigameIntroPopup } from './MinigameIntroPopup';
import { Match3MiniGame } from './match3/Match3MiniGame';

const FIRST_UNLOCK = 16;
/**
 * in() has to call the change, since the game's scene is opened inside it.
 */
const transition = { in: vi.fn(async (change: () => void) => change()), out: vi.fn(async () => {}) };
let game: Game;
let scene: Phaser.Scene;

beforeEach(async () => {
  silenceLog();
  vi.clearAllMocks();
  ({ game, scene } = await popupStage({
    transition,
    global: { global_level: FIRST_UNLOCK },
    economy: { getValue: () => 40 },
    notificationManager: { removeLocal() {}, setEnumNotification: async () => {} },
    resourceManager: { enum: { COINS: 0 } },
  }));
});

/** Offers the new game and gives the player's answer. */
async function offer(answer: 'btn_confirm' | 'btn_cancel') {
  const component = new MinigameComponent({ scene, isInclusive: true, shouldCreateButton: false });
  const settled = vi.fn();
  void component.checkToShowInclusivePopup().then(settled);
  await play(1000);
  const [popup] = game.popUpManager.activePopups as unknown as MinigameIntroPopup[];
  expect(popup!.config.messageText).toBe('Match 3 minigame is now available. Do you want to play now?');
  tapOn(popup![answer]);
  await play(1000);
  // The mock goes back rather than the promise, so a caller can also see that nothing has resolved
  // yet.
  return settled;
}

test('the won level goes on when the player declines, and offers the game only once', async () => {
  expect(await offer('btn_cancel')).toHaveBeenCalledOnce();
  expect(transition.in).not.toHaveBeenCalled();
  // The first component has already noted the unlock in the save, so nothing is new to this one,
  // though the game is still free to play.
  const next = new MinigameComponent({ scene, isInclusive: true });
  expect([next.canShowInclusivePopup, next.freeToPlay]).toEqual([false, true]);
});

test('an accepted game lets the won level sleep until it is over', async () => {
  const create = vi.spyOn(Match3MiniGame.prototype, 'create').mockReturnValue();
  const settled = await offer('btn_confirm');
  create.mockRestore();
  const minigame = game.scene.getScene('match3MiniGame') as Match3MiniGame;
  expect([scene.sys.isSleeping(), minigame.sleepingScenes, settled.mock.calls.length]).toEqual([true, [scene], 0]);
  // Removing the scene destroys it, and that event is what the offer waits for.
  game.scene.remove('match3MiniGame');
  await play(20);
  expect(settled).toHaveBeenCalledOnce();
});

// In the first case the change is never run, so nothing falls asleep; in the second the scene is
// added, fails and must be taken out again.
test.each([
  ['another change of screen is under way', () => transition.in.mockResolvedValueOnce()],
  [
    'it breaks',
    () =>
      vi.spyOn(Match3MiniGame.prototype, 'create').mockImplementationOnce(() => {
        throw new Error('out of order');
      }),
  ],
])('the won level goes on as well when the game cannot be opened, as %s', async (_, hinder) => {
  hinder();
  expect(await offer('btn_confirm')).toHaveBeenCalledOnce();
  expect([scene.sys.isActive(), game.scene.getScene('match3MiniGame')]).toEqual([true, null]);
});

test('the basket holds the next game, or says how many stars it takes', async () => {
  const record = game.playerData.getGlobal().minigames;
  const full = new MinigameComponent({ scene, x: 300, y: 300 });
  expect([full.freeToPlay, full.minigameName, full.button!.list.length]).toEqual([true, 'Match 3', 2]);
  full.destroy();
  // The component reads this same record, so the next basket finds the current unlock used up.
  record.hasPlayedMinigameForLevelCap = true;
  const empty = new MinigameComponent({ scene, x: 300, y: 300 });
  tap(300, 300);
  await play(500);
  const [popup] = game.popUpManager.activePopups as unknown as { config: { messageText: string } }[];
  // 21 stars are 7 levels at 3 each, so from level 16 the next game comes at 23.
  expect([empty.freeToPlay, popup!.config.messageText]).toEqual([
    false,
    'You need to collect 21 more ½ to unlock the next minigame ',
  ]);
});
