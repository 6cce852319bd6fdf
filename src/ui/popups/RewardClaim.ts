import type { Showing } from '../../core/economy/ResourceChange';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import type { Game } from '../../Game';

type Hub = Pick<Game, 'playerData' | 'resourceManager'>;

/** Entries of the save that are being offered to the player right now. */
const offered = new WeakSet<PendingReward>();

/** Keeps promised rewards in the save until they are claimed, and pays each of them once. */
export class RewardClaim {
  /** The entry that waits in the save. */
  entry?: PendingReward;
  private unpaid: Reward[];

  constructor(
    private readonly game: Hub,
    rewards: readonly Reward[],
  ) {
    this.unpaid = [...rewards];
  }

  /**
   * From here on the rewards outlive the game: in an entry that is there already, or in a new one. False when somebody
   * else offers that entry: then there is nothing to pay here.
   */
  keep(existing?: PendingReward): boolean {
    if (existing && offered.has(existing)) {
      this.unpaid = [];
      return false;
    }
    this.entry = existing ?? { rewards: [...this.unpaid] };
    offered.add(this.entry);
    if (!existing) {
      this.game.playerData.getGlobal().rewardsToClaim.push(this.entry);
      this.game.playerData.save();
    }
    return true;
  }

  /** Credits what is still unpaid, last to first, and tells how many rewards the player got. */
  pay(showing?: Showing): number {
    const wasKept = this.takeEntry();
    const errors: unknown[] = [];
    let paid = 0;
    for (const reward of [...this.unpaid].reverse()) {
      try {
        paid += this.payOne(reward, showing);
      } catch (error) {
        errors.push(error); // a counter that fails to show it must not cost the player the rest
      }
    }
    if (wasKept && !paid) this.game.playerData.save(); // a credited reward has saved already
    if (errors.length) throw errors[0];
    return paid;
  }

  /** Lets go of what is still unpaid: it stays in the save, to be offered another time. */
  release(): void {
    if (this.entry) offered.delete(this.entry);
  }

  /** 1 when the player got it, 0 when it was paid already or nobody knows such a resource. */
  payOne(reward: Reward, showing?: Showing): number {
    const { resourceManager } = this.game;
    const index = this.unpaid.indexOf(reward);
    if (index < 0) return 0;
    this.unpaid.splice(index, 1); // first, so that it is paid only once whatever happens
    if (this.entry) this.entry.rewards = [...this.unpaid];
    const { type, value } = reward;
    if (!resourceManager.hasResource(type)) return 0;
    resourceManager.updateResource(type, value, showing);
    return 1;
  }

  private takeEntry(): boolean {
    const { rewardsToClaim } = this.game.playerData.getGlobal();
    const index = this.entry ? rewardsToClaim.indexOf(this.entry) : -1;
    if (index >= 0) rewardsToClaim.splice(index, 1);
    return index >= 0;
  }
}
