import type { CrosswordMiniGame } from '../src/minigames/crossword/CrosswordMiniGame';
import type { MiniGameScene } from '../src/minigames/MiniGameScene';
import type { Match3MiniGame } from '../src/minigames/match3/Match3MiniGame';
import type { MemoryMiniGame } from '../src/minigames/memory/MemoryMiniGame';
import type { Player } from './player';

export type Move = Record<'x' | 'y' | 'tweenX' | 'tweenY', number>;

/** What the rules of a game would do next; nothing while the board is busy. It's asked for in the page. */
export const ADVICE = {
  match3MiniGame: ({ game_box }: Match3MiniGame) => (game_box.interaction ? game_box.showHint(false) : undefined),
  crosswordMiniGame: ({ game_box, events }: CrosswordMiniGame) => {
    const moves: Move[] = [];
    events.once('crossword_hint_signal', (hint: Move) => moves.push(hint));
    game_box.showHelpCell();
    return moves[0];
  },
  memoryMiniGame: ({ game_box: { permission_to_interact, cards, active_tiles } }: MemoryMiniGame) => {
    const covered = permission_to_interact ? cards.filter(card => card.visual_back) : [];
    const card = covered.find(({ id }) => id === active_tiles[0]?.id) ?? covered[0];
    return card && { x: card.x, y: card.y, tweenX: card.x, tweenY: card.y };
  },
};

export type MiniGame = keyof typeof ADVICE;
export type Advise = (minigame: MiniGameScene) => Move | undefined;

/** Until it is won and holds out its reward, or has something to explain. */
export async function playMiniGame(player: Player, key: MiniGame) {
  while (true) {
    const next = await player.page.waitForFunction(`(${nextMove})('${key}', ${ADVICE[key]})`);
    const move = (await next.jsonValue()) as NonNullable<ReturnType<typeof nextMove>>;
    if (move === 'over') return;
    await player.swipe(move, { x: move.tweenX, y: move.tweenY });
  }
}

/** Runs in the page. */
function nextMove(key: MiniGame, advise: Advise) {
  const { scene, transition, inPopUp } = globalThis.game;
  const minigame = scene.getScene(key) as MiniGameScene | null;
  if (!minigame || transition.transitioning) return undefined;
  if (minigame.isDecided || inPopUp) return 'over';
  const move = advise(minigame);
  return move && { x: move.x, y: move.y, tweenX: move.tweenX, tweenY: move.tweenY };
}
