import type { Game } from '../Game';
import { Economy } from './economy/Economy';
import { GameConstants } from './GameConstants';
import { createDefaultPlayerData } from './save/defaultSave';

export interface HubWishes {
  /** Of the save, where it differs from a new player's. */
  global?: object;
  local?: object;
  /** Data files that are loaded already, by key. */
  files?: Record<string, unknown>;
  /** Any other member of the hub. */
  [member: string]: unknown;
}

const silence = { sounds: [], mute: false, play() {}, loop() {}, stop() {}, stopAll() {}, setVolume() {} };

/** For tests: the hub over a new player's save. It has the members that most code asks for, and those of the wishes. */
export function testHub({ global, local, files = {}, ...members }: HubWishes = {}) {
  const save = createDefaultPlayerData();
  Object.assign(save.global, global);
  Object.assign(save.local, local);
  const cached = new Map(Object.entries(files));
  const hub = {
    constant: GameConstants,
    playerData: { getGlobal: () => save.global, getLocal: () => save.local, save() {} },
    economy: new Economy(),
    deviceType: { isDesktop: () => false, isAndroid: () => true, isIOS: () => false },
    timelineLogger: { log() {} },
    apple: { exists: () => false },
    SFX: silence,
    music: silence,
    ambience: silence,
    collection: { update() {}, data: { getAllSections: () => [] } },
    resourcesToCollect: [],
    showNewChapterPopUp: false,
    showNewFlowersPopUp: false,
    saveToServer() {},
    vibrate() {},
    cache: {
      json: {
        get: (key: string) => cached.get(key) ?? null,
        remove: (key: string) => cached.delete(key),
        getKeys: () => [...cached.keys()],
      },
    },
    ...members,
  };
  return { game: hub as unknown as Game, global: save.global, local: save.local, cached };
}
