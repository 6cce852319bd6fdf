import { LevelMode } from '../core/LevelMode';
import type { DailyChallengeSlot } from '../core/save/defaultSave';
import type { Game } from '../Game';

const { NORMAL, ONE_ITEM, SILHOUETTE, SPOT_THE_DIFFERENCE, BLACK_AND_WHITE } = LevelMode;
const COINS = 30;

/** The five slots of the day: how each is played, how well it went, and what it pays. Slots count from 1. */
export class DailyChallengeModeCalculator {
  readonly MODES: readonly LevelMode[] = Object.values(LevelMode);

  constructor(
    private readonly game: Pick<Game, 'playerData'>,
    private readonly random: () => number = Math.random,
  ) {}

  getData() {
    return this.game.playerData.getGlobal().dailyChallenge.modes;
  }

  get slots(): DailyChallengeSlot[] {
    return this.getData().currentModes;
  }

  slot(number: number): DailyChallengeSlot {
    return this.slots[number - 1]!;
  }

  /** Every second level is a surprise, drawn once from the ways to play that the story has introduced. */
  getMode(number: number): LevelMode {
    const slot = this.slot(number);
    if (number % 2) return NORMAL;
    if (slot.alreadySet) return this.MODES.find(({ index }) => index === slot.value) ?? NORMAL;
    const known = this.knownModes;
    if (!known.length) return NORMAL;
    const mode = known[Math.floor(this.random() * known.length)]!;
    slot.value = mode.index;
    slot.alreadySet = true;
    this.game.playerData.save();
    return mode;
  }

  private get knownModes(): LevelMode[] {
    const { canPlayOneItem, canPlaySilhouette, canPlaySpotTheDifference, canPlayBlackAndWhite } = this.getData();
    return [
      ...(canPlayOneItem ? [ONE_ITEM] : []),
      ...(canPlaySilhouette ? [SILHOUETTE] : []),
      ...(canPlaySpotTheDifference ? [SPOT_THE_DIFFERENCE] : []),
      ...(canPlayBlackAndWhite ? [BLACK_AND_WHITE] : []),
    ];
  }

  isChallengeFinised(): boolean {
    return this.slots.every(({ progress }) => progress === 1);
  }

  setAlreadyPlayed(number: number) {
    this.slot(number).alreadyPlayed = true;
    this.game.playerData.save();
  }

  /** Keeps the best result, and gives the coins for a level in which everything was found. */
  getReward(found: number, total: number, number: number): number {
    const slot = this.slot(number);
    slot.progress = Math.max(slot.progress, Math.round((100 * found) / total) / 100);
    this.setAlreadyPlayed(number);
    return slot.progress === 1 ? COINS : 0;
  }
}
