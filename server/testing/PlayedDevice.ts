import { createDefaultPlayerData, type GlobalSave } from '../../src/core/save/defaultSave';
import type { Game } from '../../src/Game';
import type { RestApi } from '../../src/services/api/RestApi';
import type { SyncState } from '../../src/services/api/SyncStatus';
import type { DownloadScreen } from '../../src/services/downloads/DownloadScreen';
import { settleProgress } from '../../src/services/downloads/settleProgress';
import { createSave } from './startServer';

/** A game of somebody who has signed in, as far as the server notices it: it settles and saves like the real one. */
export class PlayedDevice {
  /** The coins between which the player had to choose: the server's, and those here. */
  readonly questions: [number, number][] = [];
  /** What the player answers, who may take some time. */
  answer = async (_server: SyncState, _local: SyncState): Promise<'server_data' | 'local_data'> => 'server_data';
  readonly game: Game;

  constructor(
    readonly api: RestApi,
    private readonly facebookId: string,
    public global = createSave(),
  ) {
    const { local } = createDefaultPlayerData('en', 0);
    const replaceGlobal = (data: GlobalSave) => {
      this.global = data; // the same one, as in the game: what is counted in it later counts
    };
    const playerData = { getGlobal: () => this.global, getLocal: () => local, replaceGlobal };
    this.game = { api, playerData } as unknown as Game;
  }

  get coins() {
    return this.global.resources.coins;
  }

  /** At a start, and on each way past the server. */
  async settle(): Promise<void> {
    const { api, global } = this;
    const { current_chapter: chapter, current_level: level } = global;
    const choose = async (server: SyncState, local: SyncState) => {
      this.questions.push([server.game_state.resources.coins, local.game_state.resources.coins]);
      return this.answer(server, local);
    };
    const decision = await api.init(chapter, level, 0, global, this.facebookId);
    const isDone = await settleProgress(this.game, { choose } as DownloadScreen, decision);
    if (!isDone) await this.settle();
  }

  /** In a tunnel. */
  async startAlone() {
    const { fetch } = globalThis;
    globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'));
    await this.settle().catch(() => {});
    globalThis.fetch = fetch;
    return this;
  }

  earn(coins = 0, levels = 0, hints = 0) {
    this.global.resources.coins += coins;
    this.global.resources.hints += hints;
    this.global.current_level += levels;
    this.global.global_level += levels;
  }

  /** As on leaving the game, which notes the time. */
  save() {
    const { global } = this;
    global.lastTimePlayed = (global.lastTimePlayed ?? 0) + 1;
    return this.api.save(global, global.current_chapter, global.current_level, 0);
  }
}
