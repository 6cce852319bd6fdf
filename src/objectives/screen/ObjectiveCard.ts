import Phaser from 'phaser';
import { ObjectiveProgressBar } from '../../ui/bars/ObjectiveProgressBar';
import type { Picture } from '../../ui/findPicture';
import { fitText } from '../../ui/texts/fitText';
import { signboard } from '../../ui/texts/signboard';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { Objective } from '../Objective';
import { type ObjectiveReward, rewardOf } from '../TaskManager';
import { titleOf } from '../titleOf';
import { BROWN, frame, textStyle } from './look';

const FONT_SIZE = 26.6;
const COLLECT_X = 322;
const FOLD = 300;
const MARGIN = 15;
/** Of the card's height. */
const TITLE = 0.37;

/** A row of the goals: what to do, how far it is, what it pays, and in the end a button that pays it. */
export class ObjectiveCard extends Phaser.GameObjects.Container {
  /** There while a reward waits. */
  collect_btn?: Phaser.GameObjects.Image;
  /** What lies on the card, built anew with each new target. */
  private readonly content: Phaser.GameObjects.Container;
  private rewardIcon?: Phaser.GameObjects.Image;
  private readonly infoX: number;
  private readonly infoWidth: number;

  constructor(
    scene: Phaser.Scene,
    y: number,
    readonly objective: Objective,
  ) {
    super(scene, 0, y);
    const bg = this.picture(0, 0, frame('panel'));
    this.setSize(bg.width, bg.height);
    bg.setScale(1, 1.04).setY(2); // its lower rim keeps clear of the reward
    this.infoX = 1.2 * this.height - this.width / 2;
    this.infoWidth = this.width - 1.2 * this.height;
    this.content = scene.add.container();
    this.add([bg, this.content]);
    this.build();
  }

  private build() {
    const { height, objective } = this;
    const icon = this.picture((height - this.width) / 2, 0, objective.iconKey);
    this.content.add(icon.setScale((0.7 * height) / icon.height));
    const isLong = this.addTitle();
    this.addProgressBar(isLong ? height / 12 : 0);
    this.addReward(rewardOf(objective));
    if (objective.rewardCollected) this.markCollected(1.75);
    else if (objective.isCompleted()) this.collect_btn = this.addOnRight('collect', 1.75);
  }

  /** Whether it takes two lines. */
  private addTitle(): boolean {
    const { height, infoX, infoWidth, objective } = this;
    const title = this.text(infoX, (-17 * height) / 60, titleOf(objective, this.scene));
    const room = infoWidth - MARGIN;
    const isLong = title.width > room;
    if (isLong) fitText(title.setY(title.y + height / 16), TITLE * height, room);
    return isLong;
  }

  private addProgressBar(y: number) {
    const { current, target } = this.objective.getProgress();
    const length = 1.82 * this.infoWidth;
    const bar = new ObjectiveProgressBar({
      scene: this.scene,
      x: this.infoX + length / 4.1,
      y,
      width: length / 0.84,
      scale: 0.3696,
      resolution: 1.5,
      value: current,
      achievmentValue: current,
      milestoneValue: target,
      normalizingValue: target,
      textStyle: { ...TextStyles.SCENES.HIDDEN, fontSize: '66px' },
    });
    this.content.add(bar);
  }

  private addReward(reward: ObjectiveReward | null) {
    if (!reward) return;
    const { height, infoX } = this;
    const y = (17 * height) / 60;
    this.rewardIcon = this.picture(infoX, y, reward.iconKey).setOrigin(0, 0.5);
    this.rewardIcon.setScale((0.7 * height) / 3 / this.rewardIcon.height);
    this.content.add(this.rewardIcon);
    this.text(infoX + this.rewardIcon.displayWidth + 8, y, `+${reward.value}`);
  }

  private addOnRight(name: string, size: number) {
    const { height } = this;
    const picture = this.picture(this.infoX + COLLECT_X, (17 * height) / 60, frame(name));
    this.content.add(picture.setScale((size * 0.7 * height) / 3 / picture.height));
    return picture;
  }

  /** Whether a tap there asks for the reward. */
  isCollectedAt({ x, y }: { x: number; y: number }): boolean {
    return Boolean(this.collect_btn?.getBounds().contains(x, y));
  }

  /** Where the reward sets off. */
  get rewardPlace(): { x: number; y: number } {
    const { width, height } = this.scene.scale;
    return this.rewardIcon?.getCenter(undefined, true) ?? { x: width / 2, y: height / 2 };
  }

  /** The mark takes the button's place. */
  markCollected(size = 1.55) {
    this.collect_btn?.destroy();
    this.collect_btn = undefined;
    this.addOnRight('task_completed_icon', size);
  }

  /** Folds up and comes back with what the objective asks for now. */
  refresh() {
    const rebuild = () => {
      this.content.removeAll(true);
      this.build();
    };
    const { tweens } = this.scene;
    tweens.killTweensOf(this);
    tweens.chain({
      targets: this,
      tweens: [
        { scaleY: 0, duration: FOLD, ease: 'Back.easeIn', onComplete: rebuild },
        { scaleY: 1, duration: FOLD, ease: 'Back.easeOut' },
      ],
    });
  }

  private text(x: number, y: number, words: string) {
    const text = new VerdaText(this.scene, x, y, words, textStyle(BROWN, FONT_SIZE)).setOrigin(0, 0.5);
    this.content.add(text);
    return text;
  }

  private picture(x: number, y: number, picture: Picture) {
    return this.scene.add.image(x, y, ...signboard(this.scene, picture));
  }
}
