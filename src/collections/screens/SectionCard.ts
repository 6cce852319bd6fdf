import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { callOut, translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import type { GuiScene } from '../../hud/GuiScene';
import { BlinkingExclamationMark } from '../../ui/buttons/BlinkingExclamationMark';
import type { CollectionSection } from '../CollectionSection';
import { ClaimButton } from './ClaimButton';
import { CollectionSectionScreen } from './CollectionSectionScreen';
import {
  CollectionLayoutEvent,
  CollectionTextStyle,
  CollectionTexture,
  SectionCardLayout,
  SectionCardText,
  SectionGuiEvent,
} from './look';
import { SectionCardBase } from './SectionCardBase';
import { showGain } from './showGain';

const { ITEM, STICKER, PROGRESS_BAR, REWARD_ICON, REWARD_TEXT, CLAIM, DONE, EXCLAMATION_MARK } = SectionCardLayout;
const { EMPTY, DONE: BADGE, STICKER: STICKER_PICTURE } = CollectionTexture.SECTION_CARD;
const { INFO_BAR } = CollectionTextStyle;

/** A set of cards: how far it has come, and what it pays. A tap opens it, or takes the prize. */
export class SectionCard extends SectionCardBase {
  declare scene: GuiScene;
  claim_btn?: ClaimButton;
  /** The open set. */
  screen?: CollectionSectionScreen;
  exclamation_mark?: BlinkingExclamationMark;

  constructor(
    scene: GuiScene,
    readonly section: CollectionSection,
  ) {
    super(scene);
    this.complete();
    this.create();
    this.showNotification();
  }

  get unlocksAt() {
    return this.section.static.unlocksAt;
  }

  private get reward() {
    return this.section.static.rewards[0];
  }

  /** The last card may have come in a way that nobody noticed, as from another device. */
  private complete() {
    const { section } = this;
    if (section.isCompleted() || !section.canComplete()) return;
    console.warn('changing section to COMPLETED', section.key);
    section.complete();
  }

  private create() {
    const { section, scene } = this;
    const { iconKey } = section.static;
    if (this.isLocked) this.showLock();
    else this.card_item = this._createItem(scene.textures.exists(iconKey) ? iconKey : EMPTY, ITEM.x, ITEM.y);
    this.showName(section.static.name);
    if (this.isLocked) return;
    if (section.data.rewardCollected) this.showDone();
    else if (section.isCompleted()) this.showClaimBTN();
    else this.showProgress();
  }

  private showDone() {
    return this._createItem(BADGE, DONE.x, DONE.y).setScale(1.2);
  }

  private showClaimBTN() {
    const { scene, reward } = this;
    if (!reward) return;
    const buttonCallback = () => void this.claimReward();
    this.claim_btn = new ClaimButton({
      scene,
      x: CLAIM.x,
      y: CLAIM.y,
      buttonWidth: CLAIM.WIDTH,
      reward,
      buttonCallback,
    });
    this.add(this.claim_btn);
  }

  private showProgress() {
    const { current, target } = this.section.getProgress();
    const { PROGRESS_BAR: bar, FILL_BAR: fill } = CollectionTexture.RENDERED;
    const { x, y, WIDTH, HEIGHT } = PROGRESS_BAR;
    this._createItem(bar, x, y);
    this._createItem(fill, x, y).setCrop(0, 0, (WIDTH * current) / target, HEIGHT);
    this._createText(`${current}/${target}`, INFO_BAR, x, y);
    const { reward, scene } = this;
    if (!reward) return;
    const iconKey = hubOf(scene).resourceManager.getResource(reward.type)?.iconKey;
    if (iconKey) {
      const icon = this._createItem(iconKey, REWARD_ICON.x, REWARD_ICON.y);
      icon.setScale(REWARD_ICON.HEIGHT / icon.height);
    }
    this._createBitmapText(String(reward.value), INFO_BAR, REWARD_TEXT.x, REWARD_TEXT.y).setOrigin(0, 0.5);
  }

  private showNotification() {
    const { section, scene } = this;
    if (this.isLocked || (section.isAcknowledged() && !this.claim_btn)) return;
    if (section.getProgress().current) {
      this.exclamation_mark = new BlinkingExclamationMark({ scene, ...EXCLAMATION_MARK });
      this.add(this.exclamation_mark);
      return;
    }
    section.acknowledge();
    const sticker = this._createSticker(STICKER_PICTURE, SectionCardText.CRAD_NEW, STICKER);
    void animate(scene, { targets: sticker, alpha: 1, duration: 500, ease: 'Back.easeIn' });
  }

  // ---- a tap ----

  async open() {
    if (this.isLocked) await this.openLockedInfo();
    else if (this.claim_btn) await this.claimReward();
    else await this.openSet();
  }

  async openLockedInfo() {
    const { scene, section } = this;
    this.tell(`${callOut(scene, section.static.name.trim())}\n${translate(scene, SectionCardText.LOCKED_MSG)}`);
    await this.shakeLock();
  }

  /** The prize is the player's before anything moves. */
  private async claimReward() {
    const { claim_btn: button, scene } = this;
    if (!button) return;
    this.claim_btn = undefined;
    button.disable();
    SoundEffects.collectionTransformBTN(scene);
    this.giveReward();
    await hubOf(scene).holdWhile('input', this, () => this.turnIntoDone(button));
    await this.openSet();
  }

  private async turnIntoDone(targets: Phaser.GameObjects.GameObject) {
    const { scene } = this;
    await animate(scene, { targets, scaleX: 0, ...DONE, duration: 500, ease: 'Back.easeIn' });
    targets.destroy();
    const done = this.showDone();
    done.scaleX = 0;
    await animate(scene, { targets: done, scaleX: 1.2, duration: 300, ease: 'Back.easeOut' });
  }

  private giveReward() {
    const { section, reward, scene } = this;
    const game = hubOf(scene);
    const [isLocked, isCompleted] = [section.isLocked(), section.isCompleted()];
    if (isLocked || !isCompleted)
      return console.warn(`can not give reward. Is locked:${isLocked}, Is not completed:${!isCompleted}`);
    if (section.data.rewardCollected) return console.warn('can not give reward. Is collected:true');
    if (!reward) return;
    section.collectReward();
    const { centerX: x, bottom: y } = this.bg.getBounds();
    showGain(scene, reward, x, y, this.parentContainer);
    game.resourceManager.updateResource(reward.type, reward.value, { from: { x, y } });
    game.playerData.save();
  }

  private async openSet() {
    const { scene, section, exclamation_mark } = this;
    exclamation_mark?.hideAndDestroy();
    this.exclamation_mark = undefined;
    const screen = new CollectionSectionScreen(scene, section);
    this.screen = screen;
    screen.once(CollectionLayoutEvent.HIDE, () => void this.closeCollectionCard());
    try {
      await hubOf(scene).holdWhile('input', this, () => Promise.all([this.leave(), screen.show()]));
      section.acknowledge();
    } catch (error) {
      console.error('[COLLECTIONS]', 'a set failed to open', error);
      screen.destroy();
      void this.closeCollectionCard();
    }
  }

  /** The picture comes towards the player, and the set opens out of it. */
  private async leave() {
    const { scene, card_item: targets } = this;
    SoundEffects.swoosh(scene);
    this.parentContainer.emit(SectionGuiEvent.HIDE);
    await animate(scene, { targets, scale: 1.3, alpha: 0, duration: 300, ease: 'Back.easeOut' });
  }

  private async closeCollectionCard() {
    const { scene, card_item: targets } = this;
    this.screen = undefined;
    SoundEffects.swoosh(scene);
    this.parentContainer.emit(SectionGuiEvent.SHOW);
    await animate(scene, { targets, scale: 1, alpha: 1, duration: 600, ease: 'Back.easeIn' });
  }

  override destroy(fromScene?: boolean) {
    this.screen?.destroy(fromScene);
    super.destroy(fromScene);
  }
}
