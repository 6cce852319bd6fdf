import Phaser from 'phaser';
import type { FlowerData, FlowerPackData } from '../../content/ContentTypes';
import { translate } from '../../core/translate';
import { unlessGone } from '../../engine/unlessGone';
import type { GuiScene } from '../../hud/GuiScene';
import { Button } from '../../ui/buttons/Button';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupAbstract, type PopupAbstractConfig } from '../../ui/popups/PopupAbstract';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { GrowingFlower } from '../GrowingFlower';
import { SeedBagCard, type SeedBagCardConfig } from './SeedBagCard';

interface BagOfSeedsConfig extends PopupAbstractConfig {
  scene: GuiScene;
  currentFlower: Pick<GrowingFlower, 'flowerData'>;
}

const SHEET = SpritesheetKey.BAG_OF_SEEDS;
const FOLDER = `./assets/dynamic/images/bagOfSeeds/spritesheet/${SHEET}/${SHEET}`;
const CARD_DISTANCE = 450;

/** Shows how far the player has come with the valley's flowers: the one that grows, the next one, and a secret. */
export class BagOfSeedsPopup extends PopupAbstract {
  declare scene: GuiScene;
  declare readonly config: BagOfSeedsConfig;
  /** Larger than 1 on wide screens. */
  private readonly wideness: number;

  constructor(config: BagOfSeedsConfig) {
    const { width, height } = config.scene.scale;
    const wideness = 1 + Math.max(0, width / height - 1.7777) / 2;
    super({
      ...{ glowStyle: PopupAbstract.GlowStyle.Flower, panelTexture: 'transparent_placeholder', hasCancelButton: true },
      ...{ panelWidth: 1450 * wideness, panelHeight: 860 / wideness },
      ...config,
    });
    this.wideness = wideness;
    this.enter(false);
  }

  override initialize() {
    if (this.hasDuplicate) return this.clearConstructor();
    super.initialize();
    void this.fill();
  }

  private async fill(): Promise<void> {
    await unlessGone(this, this.loadPictures());
    const [main, next] = this.findFlowers();
    const x = next ? -CARD_DISTANCE : -CARD_DISTANCE / 2;
    if (main)
      this.addCard(x, {
        ...lookOf(main),
        flower_label: translate(this.scene, main.name),
        currentFlower: this.config.currentFlower.flowerData,
      });
    const { locked } = this.hub.localization.system;
    if (next) this.addCard(0, { ...lookOf(next), flower_label: locked, isLocked: true });
    this.addCard(-x, { isLocked: true, isVeryLocked: true });
    this.addArrow();
  }

  /** They aren't loaded with the game: hardly anybody looks in here. */
  private loadPictures(): Promise<unknown> {
    const { load, textures } = this.scene;
    if (textures.exists(SHEET)) return Promise.resolve();
    load.atlas(SHEET, `${FOLDER}.webp`, `${FOLDER}.json`);
    return new Promise(resolve => load.once(Phaser.Loader.Events.COMPLETE, resolve).start());
  }

  /** The one that grows, and the one after it if that's known yet. */
  private findFlowers(): FlowerData[] {
    const { flowerPackManager, playerData, constant, cache } = this.hub;
    const downloaded = playerData.getLocal().downloaded_flower_packs.map(({ flowerPack }) => flowerPack);
    const last = Math.max(...constant.flower_packs_in_apk, ...downloaded);
    const packs = Array.from(
      { length: last },
      (_, i) => cache.json.get(`flower_pack_${i + 1}`) as FlowerPackData | null,
    );
    const flowers = packs.flatMap((pack, i) => pack?.flowers.map(flower => ({ flower, pack: i + 1 })) ?? []);
    const { currentFlower, currentFlowerPack } = flowerPackManager;
    const main = flowers.findIndex(({ flower, pack }) => pack === currentFlowerPack && flower.id === currentFlower);
    return main < 0 ? [] : flowers.slice(main, main + 2).map(({ flower }) => flower);
  }

  private addCard(x: number, config: Omit<SeedBagCardConfig, 'scene' | 'x' | 'y'>) {
    this.panel.add(new SeedBagCard({ scene: this.scene, x, y: 0, ...config }));
  }

  private addArrow() {
    const { scene, wideness, panel } = this;
    const { bagOfSeedsPlayMore: messageText } = this.hub.localization.mainMenu;
    const buttonCallback = () => new PopUpMessage({ scene, messageText, characterKey: scene.activeCharacter });
    const x = (panel.width / 2 - 10) * wideness;
    panel.add(new Button({ scene, x, y: 0, scale: 1.25, texture: [SHEET, 'arrow_right'], buttonCallback }));
  }
}

const lookOf = ({ id, keys }: FlowerData) => ({ id, central_image_texture: keys.creature });
