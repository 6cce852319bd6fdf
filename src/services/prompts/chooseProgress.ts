import type { BaseScene } from '../../core/BaseScene';
import type { GlobalSave } from '../../core/save/defaultSave';
import { PopUpDecision } from '../../ui/popups/PopUpDecision';
import { Glyph } from '../../ui/texts/Glyph';
import type { SyncState } from '../api/SyncStatus';

/** Lets the player say with which of two gardens the game goes on. */
export async function chooseProgress(scene: BaseScene, server: SyncState, local: SyncState, isQueued = true) {
  const { serverData, localData } = scene.game.localization.system.decisionCard;
  const [there, here] = [server.game_state, local.game_state];
  const describe = ({ headline, info }: typeof serverData, garden: GlobalSave, other: GlobalSave) => ({
    headline,
    info: `${info.replace('#', `${garden.global_level}`)}\n${tellApart(garden, other)}`,
  });
  const cards = [
    { id: 0, texture: 'server', ...describe(serverData, there, here) },
    { id: 1, texture: 'local', ...describe(localData, here, there) },
  ];
  const question = new PopUpDecision(scene, cards, false, isQueued);
  const choice = await new Promise(resolve => question.once(PopUpDecision.Events.CANCEL, resolve));
  return choice === 0 ? 'server_data' : 'local_data';
}

/** The coins, and where these and the level are the same, what else differs. */
function tellApart(garden: GlobalSave, other: GlobalSave): string {
  const [amounts, others] = [garden, other].map(countWithSigns) as [string[], string[]];
  const isAlike = garden.global_level === other.global_level && amounts[0] === others[0];
  return amounts.filter((amount, i) => i === 0 || (isAlike && amount !== others[i])).join('  ');
}

function countWithSigns({ resources }: GlobalSave): string[] {
  const { coins, water, hints, flash_hints, auto_hints } = resources;
  return [`${coins} ${Glyph.COIN}`, `${water} ${Glyph.WATER}`, `${hints + flash_hints + auto_hints} ${Glyph.HINT}`];
}
