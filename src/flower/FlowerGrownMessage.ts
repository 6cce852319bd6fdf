import Phaser from 'phaser';
import type { BaseScene } from '../core/BaseScene';
import { hubOf } from '../core/hubOf';
import { callOut } from '../core/translate';
import { isAlive } from '../engine/isAlive';
import { askForFeedback } from '../services/prompts/askForFeedback';
import { GlobalEvents } from '../ui/GlobalEvents';
import { PopUpMessage, type PopUpMessageConfig } from '../ui/popups/PopUpMessage';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { untilClosing } from '../ui/popups/popupEnds';
import type { ValleyFlower } from './ValleyFlower';

/** Tells the player that the valley's flower has grown up. */
export class FlowerGrownMessage extends PopUpMessage {
  constructor(config: PopUpMessageConfig) {
    super({ characterKey: PopUpMessage.Character.JASMINE, ...config });
  }

  /** Congratulates, once for each flower; ends when the player has read it. */
  static async checkToCongragulate(scene: BaseScene | undefined): Promise<void> {
    if (!isAlive(scene)) return;
    const flower = grownFlower(scene);
    if (!flower || flower.popupHasBeenShown) return;
    flower.popupHasBeenShown = true;
    const message = new FlowerGrownMessage({ scene, messageText: congratulation(scene, flower), hasFireworks: true });
    await untilClosing(message);
    await askForFeedback(scene, scene.game.playerData.getGlobal().global_level);
  }

  /** Announces the photograph, after which the grown flower makes room for the next. */
  static checkToReplant(scene: Phaser.Scene & { emitter: Phaser.Events.EventEmitter }) {
    if (!grownFlower(scene)) return;
    const { takePhotoOfFlower } = hubOf(scene).localization.mainMenu;
    const message = new PopUpMessage({ scene, messageText: takePhotoOfFlower });
    message.once(PopupEvents.CANCEL, () => scene.emitter.emit(GlobalEvents.REPLANT_FLOWER));
  }
}

function grownFlower(scene: Phaser.Scene): ValleyFlower | undefined {
  const flower = hubOf(scene).flowerPackManager.currentFlowerData;
  return flower && flower.grow >= flower.maxGrow ? flower : undefined;
}

function congratulation(scene: Phaser.Scene, { name }: ValleyFlower): string {
  const { message, ...suffixes } = hubOf(scene).localization.mainMenu.grownFlowerSuccessfuly;
  const adjectives = Object.values(suffixes).filter(Boolean);
  const adjective = adjectives.length ? Phaser.Utils.Array.GetRandom(adjectives) : '';
  return `${message}${adjective} ${callOut(scene, name)}`;
}
