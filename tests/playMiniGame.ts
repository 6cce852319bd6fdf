import type { Player } from './player';

type Move = Record<'x' | 'y' | 'tweenX' | 'tweenY', number>;

/** What the rules of a game would do next; nothing while the board is busy. */
export const ADVICE = {
  match3MiniGame: `({ game_box }) => game_box.interaction && game_box.showHint(false)`,
  crosswordMiniGame: `({ game_box, events }) => {
    let move;
    events.once('crossword_hint_signal', hint => (move = hint));
    game_box.showHelpCell();
    return move;
  }`,
  memoryMiniGame: `({ game_box: { permission_to_interact, cards, active_tiles: [open] } }) => {
    const covered = permission_to_interact ? cards.filter(card => card.visual_back) : [];
    const card = covered.find(({ id }) => id === open?.id) ?? covered[0];
    return card && { x: card.x, y: card.y, tweenX: card.x, tweenY: card.y };
  }`,
};

export type MiniGame = keyof typeof ADVICE;

/** Until it is won and holds out its reward, or has something to explain. */
export async function playMiniGame(player: Player, key: MiniGame) {
  while (true) {
    const next = await player.page.waitForFunction(`(() => {
      const minigame = game.scene.getScene('${key}');
      if (!minigame || game.transition.transitioning) return undefined;
      if (minigame.isDecided || game.inPopUp) return 'over';
      const { x, y, tweenX, tweenY } = (${ADVICE[key]})(minigame) || {};
      return x && { x, y, tweenX, tweenY };
    })()`);
    const move = (await next.jsonValue()) as Move | 'over';
    if (move === 'over') return;
    await player.swipe(move, { x: move.tweenX, y: move.tweenY });
  }
}
