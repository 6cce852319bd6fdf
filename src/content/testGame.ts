import { GameConstants } from '../core/GameConstants';
import { createDefaultPlayerData } from '../core/save/defaultSave';
import type { Game } from '../Game';

/** What the content managers ask of the hub, over a new player's save. */
export function testGame(global: object = {}, local: object = {}, files: Record<string, unknown> = {}) {
  const save = createDefaultPlayerData();
  Object.assign(save.global, global);
  Object.assign(save.local, local);
  const cached = new Map(Object.entries(files));
  const game = {
    constant: GameConstants,
    deviceType: { isDesktop: () => false },
    playerData: { getGlobal: () => save.global, getLocal: () => save.local, save() {} },
    cache: { json: { get: (key: string) => cached.get(key) ?? null, remove: (key: string) => cached.delete(key) } },
    collection: { update() {} },
    saveToServer() {},
    showNewChapterPopUp: false,
    showNewFlowersPopUp: false,
  };
  return { game: game as unknown as Game, global: save.global, local: save.local, cached };
}
