import { LevelMode } from '../core/LevelMode';
import { randomElement } from '../core/randomElement';
import type { DailyChallengeSlot } from '../core/save/defaultSave';
import type { Game } from '../Game';
import type { ChallengeLevel } from './challengeSources';

type Hub = Pick<Game, 'playerData'>;

const { NORMAL, ONE_ITEM, SILHOUETTE, SPOT_THE_DIFFERENCE, BLACK_AND_WHITE } = LevelMode;
const SLOTS = [1, 2, 3, 4, 5];
const COINS = 30;

/** The five slots of the day: how each is played, how well it went, and what it pays. Slots count from 1. */
export class DailyChallengeModeCalculator {
  readonly MODES: readonly LevelMode[] = Object.values(LevelMode);

  constructor(private game: Hub) {}

  getData() {
    return this.game.playerData.getGlobal().dailyChallenge.modes;
  }

  get slots(): DailyChallengeSlot[] {
    return this.getData().currentModes;
  }

  slot(number: number): DailyChallengeSlot {
    return this.slots[number - 1]!;
  }

  // ---- a new day ----

  restartCurrentModes() {
    this.getData().currentModes = SLOTS.map(slot => ({
      alreadySet: slot % 2 === 1,
      progress: 0,
      alreadyPlayed: false,
      fromChapter: null,
      levelFromChapter: null,
      fromDownloaded: false,
      isFromChapter: false,
    }));
    this.game.playerData.save();
  }

  /** Which levels the slots play, in order. */
  setNextLevels(levels?: readonly ChallengeLevel[]) {
    if (!levels) return;
    for (const [i, { chapter: fromChapter, level: levelFromChapter, ...source }] of levels.entries())
      Object.assign(this.slots[i]!, { fromChapter, levelFromChapter, ...source });
    this.game.playerData.save();
  }

  // ---- the way to play ----

  alreadySet(number: number) {
    return this.slot(number).alreadySet;
  }

  /** Every second level is a surprise, drawn once from the ways to play that the story has introduced. */
  getMode(number: number): string {
    if (number % 2) return NORMAL.name;
    const slot = this.slot(number);
    if (this.alreadySet(number)) return (this.MODES.find(({ index }) => index === slot.value) ?? NORMAL).name;
    const known = this.knownModes;
    if (!known.length) return NORMAL.name;
    const mode = this.getRandomMode(known);
    slot.value = mode.index;
    slot.alreadySet = true;
    this.game.playerData.save();
    return mode.name;
  }

  getRandomMode(modes: readonly LevelMode[]): LevelMode {
    return randomElement(modes)!;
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

  // ---- how it went ----

  isChallengeFinised(): boolean {
    return this.slots.every(({ progress }) => progress === 1);
  }

  setAlreadyPlayed(number: number, wasPlayed = true) {
    this.slot(number).alreadyPlayed = wasPlayed;
    this.game.playerData.save();
  }

  /** Keeps the best result, and gives the coins when everything was found this time. */
  getReward(found: number, total: number, number: number): number {
    const slot = this.slot(number);
    slot.progress = Math.max(slot.progress, Math.round((100 * found) / total) / 100);
    this.setAlreadyPlayed(number);
    return found === total ? COINS : 0;
  }

  destroy() {
    (this.game as Hub | undefined) = undefined;
  }
}
