import Phaser from 'phaser';
import { SceneKey } from '../../core/SceneKey';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { NotificationKind } from '../../services/NotificationKind';
import { addValleyBackdrop } from '../../ui/addValleyBackdrop';
import { Button } from '../../ui/buttons/Button';
import { HandPointer } from '../../ui/HandPointer';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { untilGone } from '../../ui/popups/popupEnds';
import { Tooltip } from '../../ui/tooltips/Tooltip';
import type { GardenGui } from '../GardenGui';
import { type BookEntry, openEntries } from './bookEntries';
import { FlowerpediaBookPages } from './FlowerpediaBookPages';

const BOOK_SCALE = 1.65;
const FADE = 500;

/** The book of every flower that the player has met. The garden rests while it's open. */
export class FlowerpediaBook extends Phaser.GameObjects.Container {
  declare scene: GardenGui;
  readonly pagesData: BookEntry[];
  readonly background: Phaser.GameObjects.Image;
  readonly book: FlowerpediaBookPages;
  readonly cancelButton: Button;
  private readonly visits: number;
  private isClosing = false;

  constructor({ scene }: { scene: GardenGui }) {
    const { game, scale } = scene;
    super(scene, scale.width / 2, scale.height / 2);
    scene.add.existing(this.setScale(game.responsiveValue));
    game.timelineLogger.log('Flowerpedia');
    game.tracker.flowerpedia.startSession();
    game.notificationManager.removeLocal(NotificationKind.FLOWERPEDIA);
    const { flowerpedia: saved } = game.playerData.getGlobal();
    const flowers = game.flowerPackManager.getAllFlowers().map(flower => ({
      ...flower,
      name: translate(scene, flower.name),
      description: translate(scene, flower.description),
    }));
    this.pagesData = openEntries(flowers, saved);
    this.visits = saved.visits;
    if (this.pagesData.some(({ isNew }) => isNew)) game.playerData.save();
    game.hold('popup', this);
    this.background = this.createBackground();
    this.book = new FlowerpediaBookPages({ scene, pagesData: this.pagesData }).setScale(BOOK_SCALE);
    this.book.on(FlowerpediaBookPages.Events.PAGE_FLIPPED, this.trackPageTurned, this);
    this.cancelButton = this.createCancelButton();
    this.add([this.background, this.book, this.cancelButton]);
    this.gardenScene?.sys.pause();
    void this.open();
  }

  private get gardenScene(): Phaser.Scene | null {
    return this.scene.game.scene.getScene(SceneKey.GARDEN_SCENE);
  }

  private createBackground() {
    const valley = addValleyBackdrop(this.scene).setPosition(0, 0);
    return valley.setScale(valley.scale / this.scale).setInteractive();
  }

  private createCancelButton() {
    const { scene, scale } = this;
    const place = { x: scene.scale.width / 2 / scale - 120, y: -460 };
    return new Button({ scene, ...place, texture: 'btn_cancel', buttonCallback: () => void this.close() });
  }

  trackPageTurned() {
    this.scene.game.tracker.flowerpedia.increment('lastTimePagesTurned');
  }

  // ---- opening and closing ----

  private async open(): Promise<void> {
    const { scene } = this;
    const motion = { targets: this.setAlpha(0), alpha: 1, duration: FADE };
    await scene.game.holdWhile('input', this, () => animate(this, motion));
    this.gardenScene?.sys.setVisible(false); // it's covered
    if (this.visits === 1) this.explainBook();
    if (this.visits === 2) this.explainTabs();
  }

  private async close(): Promise<void> {
    if (this.isClosing) return;
    this.isClosing = true;
    this.gardenScene?.sys.setVisible(true);
    const { scene } = this;
    scene.game.tracker.flowerpedia.endSession();
    void animate(scene, { targets: this.book, scaleX: 0.9, alpha: 0, duration: 250 });
    const motion = { targets: this, alpha: 0, duration: FADE, delay: 150 };
    await scene.game.holdWhile('input', this, () => animate(scene, motion));
    this.destroy();
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    const { gardenScene } = this;
    gardenScene?.sys.setVisible(true);
    if (gardenScene?.sys.isPaused()) gardenScene.sys.resume();
    super.destroy(fromScene);
  }

  // ---- the first visits ----

  private get texts() {
    return this.scene.game.localization.garden.flowerpedia;
  }

  private async tell(messageText: string, then: () => void) {
    await untilGone(new PopUpMessage({ scene: this.scene, glowStyle: PopUpMessage.GlowStyle.Flower, messageText }));
    if (!this.isClosing) then();
  }

  private explainBook() {
    void this.tell(this.texts.introduction, () => {
      const { scene } = this;
      const { width, height } = scene.scale;
      const way = { x: width / 1.5, y: height / 2, tweenX: width / 3 };
      new HandPointer({ scene, ...way, animation: HandPointer.Animation.DRAGGING, duration: 2000, softEnd: true });
    });
  }

  private explainTabs() {
    void this.tell(this.texts.newPages, () => {
      const { scene } = this;
      const tooltip = new Tooltip({
        scene,
        objectToPointTo: this.book.shopTab.background,
        messageText: this.texts.tabs,
        ...{ delay: 1000, distanceOffset: 300, pointerDistanceOffset: 220, shouldDarkenTheBackground: true },
        shouldAddToTooltipManager: false,
      });
      void tooltip.initialize();
      scene.input.once(Phaser.Input.Events.POINTER_DOWN, () => void tooltip.hideAndDestroy());
    });
  }
}
