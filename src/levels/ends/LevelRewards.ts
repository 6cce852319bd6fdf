import type Phaser from 'phaser';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { offerReward } from '../../ui/popups/offerReward';
import { untilGone } from '../../ui/popups/popupEnds';
import { RewardClaim } from '../../ui/popups/RewardClaim';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndScene } from './EndScene';
import { animateAlpha, animateIncoming } from './motions';
import { levelReward } from './rewardRules';

/** What a won level earns: water, stars, and coins for quick finds. */
export class LevelRewards {
  private levelReward: Reward[] = [];
  private pendingReward?: PendingReward;
  private pendingBonus?: PendingReward;
  private comboBonusGroup?: Phaser.GameObjects.Container;

  constructor(private readonly end: EndScene) {}

  saveLevelReward(chapterLevels: number, comboRewards: readonly number[]) {
    const { end } = this;
    const { hub, level } = end;
    this.levelReward = levelReward(level, chapterLevels);
    this.pendingReward = end.promise(this.levelReward);
    const points = comboRewards.reduce((sum, combo) => sum + combo, 0);
    const bonus = Math.floor(points * hub.constant.comboBarRewardMultiplier);
    if (bonus) this.pendingBonus = end.promise([{ type: 'coins', value: bonus, texture: 'coin' }]);
  }

  /** Each chapter collects its water anew. */
  emptyGlass() {
    const { hub, level } = this.end;
    const { resourceManager } = hub;
    const held = resourceManager.getResource('water')?.value ?? 0;
    if (level === 1) resourceManager.updateResource('water', -held, { isShownElsewhere: true });
  }

  showLevelRewardPopup() {
    const { end, levelReward: rewards, pendingReward: inGlobal } = this;
    const backgroundTexture = 'transparent_placeholder';
    return untilGone(offerReward({ scene: end.gui, rewards, inGlobal, backgroundTexture }));
  }

  /** Quick finds are worth coins. */
  async comboBonus() {
    const { pendingBonus, end } = this;
    if (!pendingBonus) return;
    const { scene, hub } = end;
    const claim = new RewardClaim(hub, pendingBonus.rewards);
    claim.keep(pendingBonus);
    await end.waitForMilliseconds(500);
    const style = TextStyles.SCENES.HIDDEN;
    const coin = scene.add.image(5, 50, 'coin').setOrigin(0, 0.5).setScale(0.5);
    const group = scene.add.container(end.centerX - 600 / hub.aspectRatioModifier, 540, [
      scene.add.image(0, -100, 'comboIcon'),
      scene.add.text(0, 0, hub.localization.levelScene.comboBonus, style).setOrigin(0.5).setFontSize(38),
      scene.add.text(-5, 50, `+${pendingBonus.rewards[0]?.value}`, style).setOrigin(1, 0.5).setFontSize(38),
      coin,
    ]);
    this.comboBonusGroup = group;
    end.add(group);
    claim.pay({ from: coin });
    SoundEffects.swoosh(scene);
    await animateIncoming({ element: group });
  }

  /** Makes room for a greater treasure. */
  hideComboBonus() {
    return animateAlpha(this.comboBonusGroup, false, 300);
  }
}
