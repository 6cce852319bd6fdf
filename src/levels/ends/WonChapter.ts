import type Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { Button } from '../../ui/buttons/Button';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { signboard } from '../../ui/texts/signboard';
import { TextStyles } from '../../ui/texts/TextStyles';
import { addAmount } from './addAmount';
import { addFireworks } from './addFireworks';
import { addBigButton } from './ButtonsOn';
import { ChapterLevels } from './ChapterLevels';
import type { EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';
import { RewardChest } from './RewardChest';

/** The chapter of a won level: its name, its levels side by side, and the chest that is opened after the last one. */
export class WonChapter {
  thumbs?: ChapterLevels;
  private headline?: Phaser.GameObjects.Container;
  private chest!: RewardChest;

  constructor(
    private readonly end: EndScene,
    /** In this chapter. */
    readonly levels: number,
  ) {}

  createChapterChest() {
    const { end } = this;
    const value = end.hub.economy.getValue('chapter_completed_coin_reward');
    const reward = { type: 'coins', value, texture: 'coin' };
    const entry = end.isFinalLevel ? end.promise([reward]) : undefined;
    this.chest = new RewardChest({ scene: end.scene, x: end.centerX, y: 510, scale: 0.55, reward, entry });
    end.add(this.chest);
  }

  createThumbnails() {
    const { scene, centerX, chapter, level } = this.end;
    this.thumbs = new ChapterLevels(scene, centerX, 750, chapter, level, this.levels);
    this.end.add(this.thumbs.setAlpha(0));
  }

  showLevelClearHeadline() {
    this.showHeadline('level_clear', 290, 0.75, 100, 42);
  }

  private showHeadline(frame: string, y: number, scale: number, textY: number, fontSize: number) {
    const { scene, chapter, centerX, hub } = this.end;
    const words = `${hub.localization.system.chapter} ${chapter}`;
    this.headline = scene.add.container(centerX, y, [
      scene.add.image(0, 0, ...signboard(scene, [SpritesheetKey.END_OF_SCENE, frame])).setScale(scale),
      scene.add.text(0, textY, words, TextStyles.SCENES.HIDDEN).setOrigin(0.5).setFontSize(fontSize),
    ]);
    this.end.add(this.headline);
    SoundEffects.swoosh(scene);
    void animateIncoming({ element: this.headline });
  }

  hideHeadline() {
    return animateOutgoing(this.headline);
  }

  async showThumbnails() {
    const { thumbs, end } = this;
    if (!thumbs) return;
    end.bringToTop(thumbs.setAlpha(1));
    await Promise.all(thumbs.list.map(element => animateIncoming({ element })));
  }

  showChest() {
    const { end, chest } = this;
    end.bringToTop(chest);
    chest.initialize();
    void animateIncoming({ element: chest });
    SoundEffects.swoosh(end.scene);
  }

  // ---- after the last level ----

  /** The chest has the stage for itself. */
  async makeRoom() {
    const { end } = this;
    SoundEffects.swoosh(end.scene);
    await this.hideHeadline();
    SoundEffects.swoosh(end.scene);
    await Promise.all((this.thumbs?.list ?? []).map(animateOutgoing));
    await end.waitForFlyingResources();
  }

  async openChapterChest() {
    const { end, chest } = this;
    const { scene, gui, hub } = end;
    await gui.hideAllElements(true, [], false, true);
    await chest.openChest();
    addFireworks(end, 1000);
    await chest.showReward(gui);
    void gui.showAllElements();
    await this.createClaimButton();
    void hub.music.stop();
    SoundEffects.chapterEnd(scene);
    this.showHeadline('chapter_clear', 540, 1.25, 180, 52);
  }

  /** Ends when the treasure is collected. */
  private async createClaimButton() {
    const { chest, end } = this;
    const label = end.hub.localization.system.claim;
    const button = await new Promise<Button>(resolve => {
      const buttonCallback = () => resolve(claim.disable());
      const claim = addBigButton(end, { buttonWidth: 350, label, buttonCallback });
      addAmount(claim, 'coin', chest.reward.value).initializeGlow();
      void animateIncoming({ element: claim });
    });
    await chest.collectReward(end.gui);
    for (const element of [button, chest]) void animateOutgoing(element).then(() => element.destroy());
  }
}
