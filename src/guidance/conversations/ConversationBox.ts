import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { BlueprintNineslice } from '../../ui/panels/BlueprintNineslice';
import { fitText } from '../../ui/texts/fitText';
import { type TextStyle, TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { ConversationPosition } from './ConversationFile';

const PANEL = { width: 1184, height: 278 };
const SLICES = { texture: 'conversation-panel', leftWidth: 40, rightWidth: 40, topHeight: 40, bottomHeight: 40 };
const ROOM_FOR_TEXT = { width: 1080, height: 210 };
const NAME_TAB = { width: 250, height: 66, textScale: 0.85, textWidth: 210 };
const NAME_X = 0.365 * PANEL.width;
const FOOTER = { y: 184, risesFrom: 270, delay: 5000, duration: 5000 };

/** What is said, and the name of who says it, on a panel around its own middle. */
export class ConversationBox extends Phaser.GameObjects.Container {
  private readonly panel = this.createPanel(PANEL.width, PANEL.height);
  private readonly words = new VerdaText(this.scene, 0, 0, '', TextStyles.CONVERSATION.TEXT);
  private readonly speaker = this.createText(0, TextStyles.CONVERSATION.TEXT);
  private readonly nameTab: Phaser.GameObjects.Container;
  private readonly tapToContinue = this.createText(FOOTER.y, TextStyles.POPUP.FOOTER_BRIGHT);

  constructor(scene: Phaser.Scene, x: number, y: number) {
    super(scene, x, y);
    const { localization } = hubOf(scene);
    this.tapToContinue.setText(localization.system.popupFooter.pressAnywhereToContinue).setAlpha(0);
    this.nameTab = scene.add
      .container(0, -PANEL.height / 2, [this.createPanel(NAME_TAB.width, NAME_TAB.height), this.speaker])
      .setAlpha(0);
    this.add([this.panel.setAlpha(0), this.words.setAlpha(0), this.nameTab, this.tapToContinue]);
    scene.add.existing(this);
  }

  /** Comes and goes with each line. */
  get line() {
    return [this.words, this.nameTab];
  }

  open() {
    return this.panel.open();
  }

  write(name: string, text: string, position?: ConversationPosition) {
    const { LEFT, RIGHT } = ConversationPosition;
    this.nameTab.x = position === RIGHT ? NAME_X : position === LEFT ? -NAME_X : 0;
    this.speaker.setText(name);
    this.speaker.setScale(Math.min(NAME_TAB.textScale, NAME_TAB.textWidth / this.speaker.width));
    this.words.setText(text).setScale(1).setMaxWidth(ROOM_FOR_TEXT.width);
    fitText(this.words, ROOM_FOR_TEXT.height);
  }

  /** For who doesn't know how it goes on. */
  offerToContinue() {
    const { y, risesFrom, delay, duration } = FOOTER;
    this.tapToContinue.setY(risesFrom);
    this.scene.tweens.add({ targets: this.tapToContinue, y, alpha: 1, delay, duration });
  }

  withdrawOffer() {
    this.scene.tweens.killTweensOf(this.tapToContinue);
    this.tapToContinue.setAlpha(0);
  }

  private createPanel(width: number, height: number) {
    return new BlueprintNineslice({ scene: this.scene, width, height, animationDuration: 375, ...SLICES });
  }

  private createText(y: number, style: TextStyle) {
    return this.scene.add.text(0, y, '', style).setOrigin(0.5);
  }
}
