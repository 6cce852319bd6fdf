import type { BaseScene } from '../../core/BaseScene';
import { unitOf } from '../../core/hubOf';
import type { NineslicePanel } from '../../ui/panels/NineslicePanel';
import { PanelDecor } from '../../ui/panels/PanelDecor';
import { createSparks } from '../createSparks';
import { layPanel } from '../layPanel';
import { type CardLook, MemoryCard } from './MemoryCard';
import { MemoryMatcher } from './MemoryMatcher';

export interface GameBoxConfig {
  scene: BaseScene;
  /** Of the middle. */
  x: number;
  y: number;
  width: number;
  height: number;
}

const DEAL_STEP = 35;
/** Of each card that has found its partner. */
const SPARKS = 14;

/** The panel with the cards on it. */
export class MemoryGameBox extends MemoryMatcher {
  bg_box!: NineslicePanel;
  cards: MemoryCard[] = [];
  private sparks?: Phaser.GameObjects.Particles.ParticleEmitter;

  constructor(private readonly config: GameBoxConfig) {
    super(config.scene);
  }

  createBox(scale = 1) {
    const { scene, x, y, width, height } = this.config;
    const margin = this.tiles.margin * unitOf(scene);
    const size = Math.min(1.5, Math.max(0.5, scale));
    this.bg_box = layPanel(scene, { x, y, width: width * size, height: height * size }, PanelDecor.CORNER_VINES);
    this.box.innerWidth = width - 2 * margin;
    this.box.innerHeight = height - 2 * margin;
  }

  /** Deals the cards. They may be turned as soon as the last one lies. */
  createCards(look: CardLook & { file_part: string }) {
    const { box, config, tiles } = this;
    const unit = unitOf(this.scene);
    const slots = this.layOut(box.innerWidth / unit, box.innerHeight / unit);
    this.cards = tiles.colordeck.map((id, i) => {
      const { x, y, width, height } = slots[i]!;
      const tile = id.includes('unique') ? id : look.file_part + id;
      const place = { x: config.x + x * unit, y: config.y + y * unit, width: width * unit, height: height * unit };
      return this.createCard({ ...look, id, tile, ...place });
    });
    box.first_tile_posX = this.cards[0]!.x;
    box.last_tile_posX = this.cards.at(-1)!.x;
    for (const card of this.cards) card.show();
    this.sparks = createSparks(this.scene).setDepth(2);
    this.deal();
  }

  private createCard(config: ConstructorParameters<typeof MemoryCard>[1]) {
    const card = new MemoryCard(this.scene, config);
    return Object.assign(card, {
      getInteraction: this.getInteraction,
      setInteraction: this.setInteraction,
      getAudioLocation: () => this.getAudioLocation(card.x),
      dispatchFromGameBox: () => this.dispatchFromGameBox(card.x),
      cheer: () => this.sparks?.explode(SPARKS, card.x, card.y),
      dispatchFromPointsGui: (...news: Parameters<MemoryMatcher['dispatchPoints']>) => this.dispatchPoints(...news),
    });
  }

  private deal() {
    const { tweens, time } = this.scene;
    for (const [i, { tile_parts }] of this.cards.entries()) {
      for (const part of tile_parts) {
        const { scaleX, scaleY } = part;
        part.setScale(0);
        tweens.add({ targets: part, scaleX, scaleY, delay: 400 + i * DEAL_STEP, duration: 300, ease: 'Back.Out' });
      }
    }
    time.delayedCall(750 + this.cards.length * DEAL_STEP, () => this.setInteraction(true));
  }
}
