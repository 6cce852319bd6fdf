import Phaser from 'phaser';
import type { GardenConfig } from '../../content/ContentTypes';
import type { SavedGarden } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { Button } from '../../ui/buttons/Button';
import { findPicture } from '../../ui/findPicture';
import { BlueprintNineslice } from '../../ui/panels/BlueprintNineslice';
import { NinesliceBlueprint } from '../../ui/panels/NinesliceBlueprint';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { isConfirmed } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { GardenGui } from '../GardenGui';

interface ChooseGardenCardConfig {
  scene: GardenGui;
  garden: SavedGarden;
  x: number;
  y: number;
}

const SIZE = { width: 460, height: 760 };
const USUAL_PRICE = 500;
/** Room for the coin before the price. */
const COIN_ROOM = '     ';

/** One garden: how it looks, how much of it is planted, and the way there. */
export class ChooseGardenCard extends Phaser.GameObjects.Container {
  declare scene: GardenGui;
  readonly isLocked: boolean;
  private readonly garden: SavedGarden;
  private readonly look: GardenConfig;

  constructor({ scene, garden, x, y }: ChooseGardenCardConfig) {
    super(scene, x, y);
    const { gardenManager } = scene;
    this.garden = garden;
    this.look = gardenManager.getAdditionalConfig().find(({ id }) => id === garden.background_id)!;
    this.isLocked = !gardenManager.getUnlockedGardensConfigs().includes(this.look);
    this.createPicture();
    this.write(0, -305, 50, this.title.toUpperCase(), SIZE.width - 150);
    this.createCounts();
    this.createButton();
    scene.add.existing(this.setScale(0.8));
  }

  private get texts() {
    return this.scene.game.localization.garden;
  }

  private get title() {
    return translate(this.scene, this.look.name);
  }

  private get price() {
    return this.look.cost ?? USUAL_PRICE;
  }

  private image(x: number, y: number, ...picture: [string] | [string, string]) {
    const [key, frame] = picture;
    const image = this.scene.add.image(x, y, ...findPicture(this.scene, frame ? [key, frame] : key));
    this.add(image);
    return image;
  }

  private write(x: number, y: number, size: number, text: string, width?: number) {
    const label = new VerdaText(this.scene, x, y, text, { font: `${size}px boogaloo`, color: '#402925' });
    if (width) label.setScale(Math.min(1, width / label.width));
    this.add(label);
    return label;
  }

  private createPicture() {
    const { scene, look, isLocked } = this;
    const nineslice = NinesliceBlueprint.PANEL_NINESLICE;
    this.add(new BlueprintNineslice({ scene, ...SIZE, nineslice }));
    const thumbnail = look.thumbnail_key && this.image(0, -80, look.thumbnail_key);
    if (thumbnail) thumbnail.setScale(SIZE.width / (thumbnail.width + 50)).setAlpha(isLocked ? 0.5 : 1);
    if (isLocked) this.image(0, -80, SpritesheetKey.GARDEN, 'locked_garden_icon');
  }

  private createCounts() {
    const { scene, look, garden, isLocked } = this;
    const { flowersPlanted, freePositions } = this.texts.chooseGarden;
    if (isLocked) {
      const { playerData, constant } = scene.game;
      const stars = (level: number) => constant.starsPerLevel * level;
      this.image(-120, 195, 'star').setScale(0.67);
      this.write(
        -60,
        195,
        64,
        `${stars(playerData.getGlobal().global_level)}/${stars(look.unlocks_on_level)}`,
      ).setOrigin(0, 0.5);
      return;
    }
    const { length: planted } = garden.flowers;
    this.write(-150, 160, 32, `${flowersPlanted}: ${planted}`).setOrigin(0, 0.5);
    this.write(-150, 230, 32, `${freePositions}: ${look.flower_count - planted}`).setOrigin(0, 0.5);
  }

  private createButton() {
    const { scene, garden, isLocked, texts } = this;
    const { BLUE, GREEN, GRAY } = Button.Color;
    const { current, visit } = texts.chooseGarden;
    const isHere = garden.id === scene.gardenManager.getSelectedGardenId();
    const place = { scene, x: 0, y: 360, buttonWidth: 250, labelIsCached: false };
    const price = `${COIN_ROOM}${this.price}`;
    const look = isLocked
      ? { label: price, color: GRAY, pressSound: SoundEffects.locked }
      : isHere
        ? { label: current, color: GREEN, buttonCallback: () => this.say(texts.currentlyInGarden) }
        : { label: garden.unlocked ? visit : price, color: BLUE, buttonCallback: () => this.choose() };
    const button = new Button({ ...place, ...look });
    if (look.label === price) button.add(scene.add.image(-60, 0, ...findPicture(scene, 'coin')).setScale(0.75));
    this.add(button);
  }

  private say(messageText: string, Popup = PopUpMessage) {
    new Popup({ scene: this.scene, characterKey: this.scene.activeCharacter, messageText });
  }

  private async choose() {
    const { scene, garden, title, price, texts } = this;
    if (garden.unlocked) return this.visitGarden();
    if (scene.game.resourceManager.getResource('coins')!.value < price)
      return this.say(texts.notEnoughCoinsForGarden, PopUpBadNews);
    const { part1, part2, part3 } = texts.buyGardenPrompt;
    const messageText = [part1, title, part2, price, part3].join(' ');
    const question = new PopUpConfirm({ scene, characterKey: PopUpConfirm.Character.FLORIAN, messageText });
    if (await isConfirmed(question)) this.buy();
  }

  private buy() {
    const { playerData, resourceManager } = this.scene.game;
    playerData.saveTogether(() => {
      resourceManager.updateResource('coins', -this.price);
      this.garden.unlocked = true;
    });
    this.visitGarden();
  }

  visitGarden() {
    void this.scene.parentScene.changeTo(this.garden.id);
  }
}
