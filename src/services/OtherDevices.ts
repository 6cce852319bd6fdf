import { SceneKey } from '../core/SceneKey';
import type { Game } from '../Game';

/** A phone that is taken up may look for its connection so long. */
const WAKING = 2500;
const MOMENT = 400;
const pass = (time: number) => new Promise(done => setTimeout(done, time));

/**
 * The player may have gone on with the shared garden on another device. The server is asked whenever this one is taken up
 * or finds a connection; outside of levels the game then follows, as soon as nothing is open.
 */
export class OtherDevices {
  private question?: Promise<boolean>;

  constructor(private readonly game: Game) {
    addEventListener('online', () => void this.catchUp());
  }

  async catchUp(): Promise<void> {
    const question = this.ask();
    this.question = question; // who asks later sees to the rest
    if (!(await question) || this.question !== question || !this.isAtHome) return;
    if (!this.isBusy) return this.follow();
    while (this.isBusy) await pass(MOMENT);
    if (this.question === question) await this.catchUp(); // the connection may be gone by now
  }

  /** Have they, as far as is known? Whoever has just taken up the phone waits for the answer, but not for long. */
  async haveGoneOn(): Promise<boolean> {
    await Promise.race([this.question, pass(WAKING)]);
    return Boolean(this.game.api?.wasRefused);
  }

  private async ask(): Promise<boolean> {
    const { api, playerData } = this.game;
    const end = Date.now() + WAKING;
    while (true) {
      try {
        return Boolean(await api?.isOutdated(playerData));
      } catch {
        if (Date.now() > end) return false; // the next save tells, or the connection when it's back
        await pass(MOMENT);
      }
    }
  }

  /** A level that has begun is never taken away. */
  private get isAtHome() {
    const { scene } = this.game;
    return scene.isActive(SceneKey.MAIN_MENU) || scene.isActive(SceneKey.GARDEN_SCENE);
  }

  private get isBusy() {
    const { isFree, inPlantPositionPicking, flowerIsBeingPlanted } = this.game;
    return !isFree || inPlantPositionPicking || flowerIsBeingPlanted;
  }

  private async follow() {
    await this.game.transition.in();
    this.game.changeScene(SceneKey.DOWNLOAD_SCENE, { next: SceneKey.STATIC_LOADER });
  }
}
