import type { Showing } from '../../core/economy/ResourceChange';
import type { PendingReward } from '../../core/save/defaultSave';
import type { Game } from '../../Game';

/** Suns that were earned and still have to come. Until then they wait in the save, for whoever is cut off meanwhile. */
export class SunsUnderWay {
  private readonly suns = { type: 'suns', value: 0, texture: 'sun' };
  private readonly entry: PendingReward = { rewards: [this.suns] };

  constructor(private readonly game: Pick<Game, 'playerData' | 'resourceManager'>) {}

  private get waiting() {
    return this.game.playerData.getGlobal().rewardsToClaim;
  }

  /** Somebody else saves it. */
  promise(amount: number) {
    if (!this.suns.value) this.waiting.push(this.entry);
    this.suns.value += amount;
  }

  /** All of them, when no amount is named. */
  pay(amount = this.suns.value, showing?: Showing) {
    if (!amount) return;
    this.suns.value -= amount;
    if (!this.suns.value) this.waiting.splice(this.waiting.indexOf(this.entry), 1);
    this.game.resourceManager.updateResource('suns', amount, showing);
  }
}
