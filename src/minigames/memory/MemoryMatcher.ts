import type { BaseScene } from '../../core/BaseScene';
import { inTune } from '../../core/sound/inTune';
import { wait } from '../../engine/wait';
import { panAt } from '../panAt';
import type { Scored } from '../Tally';
import { MemoryDeck } from './MemoryDeck';

/** A card as the rules see it: cards of one id belong together. */
export interface TurnedCard {
  readonly id: string;
  animateMatch(): void;
  flipBack(): void;
}

/** How long the player may look at two cards that differ. */
const LOOK = 500;
/** Stereo place and loudness of each voice of a tune that surrounds the player. */
const VOICES = [
  [-0.7, 1],
  [0.7, 0.8],
  [-0.2, 0.6],
  [0.3, 0.2],
  [0, 0.1],
] as const;

/** Judges the cards that lie open. */
export class MemoryMatcher extends MemoryDeck {
  active_tiles: TurnedCard[] = [];
  permission_to_interact = false;
  box = { innerWidth: 0, innerHeight: 0, first_tile_posX: 0, last_tile_posX: 0 };
  private found = 0;
  /** Where hits and misses are told. */
  dispatchPoints = (_match: boolean, _data?: Scored) => {};

  constructor(
    protected readonly scene: BaseScene,
    random?: () => number,
  ) {
    super(random);
  }

  /** Every group is found, though the last cards may still fly. */
  get isSolved(): boolean {
    return this.found >= this.groups;
  }

  getInteraction = () => this.permission_to_interact;

  /** A card that has turned hands itself in. */
  setInteraction = (permission = true, card?: TurnedCard) => {
    if (card) this.submitTile(card);
    this.permission_to_interact = permission;
  };

  private submitTile(card: TurnedCard) {
    this.active_tiles.push(card);
    if (this.active_tiles.length === this.tiles.tiles_match) this.validateTiles();
  }

  private validateTiles() {
    const [first, ...others] = this.active_tiles;
    if (others.every(({ id }) => id === first!.id)) this.tilesMatch();
    else void this.deactivateTiles();
  }

  private tilesMatch() {
    this.found++;
    for (const card of this.active_tiles.splice(0)) card.animateMatch();
    this.playSurroundTune(this.tiles.match_tune, inTune(1.4 + 0.05 * this.found)); // each find sounds a little brighter
  }

  private async deactivateTiles() {
    const { scene } = this;
    await scene.game.holdWhile('input', scene, () => wait(scene, LOOK));
    for (const card of this.active_tiles.splice(0)) card.flipBack();
    this.playSurroundTune(this.tiles.getaway_tune, 1.3, 2);
  }

  getAudioLocation = (x: number): number =>
    panAt(x, this.scene.scale.width / 2, this.box.first_tile_posX, this.box.last_tile_posX);

  dispatchFromGameBox = (x: number) => {
    this.playMonoTune(this.tiles.getaway_tune, { rate: 0.4, volume: 0.5, pan: this.getAudioLocation(x) });
  };

  playSurroundTune(key: string, rate = 1, voices = 5) {
    for (const [i, [pan, volume]] of VOICES.slice(0, voices).entries())
      this.playMonoTune(key, { rate, pan, volume, delay: i / 10 });
  }

  playMonoTune(key: string, settings: Phaser.Types.Sound.SoundConfig) {
    this.scene.game.SFX.play(key, settings);
  }
}
