import type { BaseScene } from '../../core/BaseScene';
import { PopUpDecision } from '../../ui/popups/PopUpDecision';
import { Glyph } from '../../ui/texts/Glyph';
import type { SyncState } from '../api/SyncStatus';

/** Lets the player say with which of two gardens the game goes on. */
export async function chooseProgress(scene: BaseScene, server: SyncState, local: SyncState, isQueued = true) {
  const { serverData, localData } = scene.game.localization.system.decisionCard;
  const card = (id: number, { headline, info }: typeof serverData, { game_state }: SyncState, texture: string) => ({
    id,
    headline,
    info: `${info.replace('#', `${game_state.global_level}`)}\n${game_state.resources.coins} ${Glyph.COIN}`,
    texture,
  });
  const cards = [card(0, serverData, server, 'server'), card(1, localData, local, 'local')];
  const question = new PopUpDecision(scene, cards, false, isQueued);
  const choice = await new Promise(resolve => question.once(PopUpDecision.Events.CANCEL, resolve));
  return choice === 0 ? 'server_data' : 'local_data';
}
