import Phaser from 'phaser';
import { animate } from '../../engine/animate';
import { Button } from '../../ui/buttons/Button';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FramedLevelImage, type FramedLevelImageConfig } from './FramedLevelImage';

export interface LevelThumbnailConfig extends FramedLevelImageConfig {
  /** It can be played again from here. */
  isReplayable?: boolean;
  previouslyPlayed?: boolean;
  /** Share of its items that were found; 1 is finished. */
  progress?: number;
  /** Its time ran out. */
  isFailedLevel?: boolean;
  hasCheckMark?: boolean;
  callback?: () => unknown;
  context?: unknown;
  scaleToSet?: number;
}

/** The sign on a level's frame. */
type Sign = 'check' | 'replay' | 'clock';
type SignWidget = Phaser.GameObjects.Image | Button;

const SIGNS = { check: 'lvl_frame_check_mark', replay: 'lvl_frame_replay', clock: 'lvl_frame_clock' } as const;
const SIGN_Y = -67;
const COLOUR = 2000;

/** A level as a small framed picture; a sign on the frame tells how it went. */
export class LevelThumbnail extends Phaser.GameObjects.Container {
  readonly levelProgress?: number;
  readonly hasCheckMark: boolean;
  readonly hasReplayButton: boolean;
  readonly framedLevel: FramedLevelImage;
  /** Marks the place of the sign, also while there is none. */
  readonly topPlaceholder: Phaser.GameObjects.Image;
  colorizedFramedLevel?: FramedLevelImage;
  /** The screen's mark for the level to be played next. */
  isNextLevel = false;
  private readonly size: number;
  private readonly signs: Partial<Record<Sign, SignWidget>> = {};

  constructor(private readonly config: LevelThumbnailConfig) {
    super(config.scene, config.x, config.y);
    const { isReplayable = false, previouslyPlayed = false, progress, scaleToSet = 1 } = config;
    const isFinished = progress === 1;
    this.levelProgress = progress;
    this.hasReplayButton = isReplayable && previouslyPlayed && !isFinished;
    this.hasCheckMark = isReplayable ? previouslyPlayed && isFinished : (config.hasCheckMark ?? previouslyPlayed);
    this.size = scaleToSet;
    this.framedLevel = this.addPicture(config.grayscale);
    this.topPlaceholder = config.scene.add.image(0, SIGN_Y * scaleToSet, '__WHITE').setAlpha(0);
    this.add(this.topPlaceholder);
    const sign = this.firstSign;
    if (sign) this.showSign(sign);
    config.scene.add.existing(this);
  }

  get checkMark() {
    return this.signs.check;
  }

  get replayButton() {
    return this.signs.replay;
  }

  get clockIcon() {
    return this.signs.clock;
  }

  private get firstSign(): Sign | undefined {
    if (this.config.isFailedLevel) return 'clock';
    if (this.hasReplayButton) return 'replay';
    return this.hasCheckMark ? 'check' : undefined;
  }

  private addPicture(grayscale = false) {
    const { scaleFactor = 1 } = this.config;
    const baked = { ...this.config, x: 0, y: 0, grayscale, scaleFactor: scaleFactor * this.size };
    const picture = new FramedLevelImage(baked).setScale(1 / scaleFactor);
    this.add(picture);
    return picture;
  }

  private showSign(sign: Sign): SignWidget {
    const widget = this.signs[sign] ?? this.makeSign(sign);
    this.signs[sign] = widget;
    return widget;
  }

  private makeSign(sign: Sign): SignWidget {
    const { scene, size, topPlaceholder } = this;
    const { callback: buttonCallback, context: referenceClass } = this.config;
    const { y } = topPlaceholder;
    const texture = [SpritesheetKey.END_OF_SCENE, SIGNS[sign]] as const;
    const widget =
      sign === 'replay'
        ? new Button({ scene, x: 0, y, scale: size, texture, buttonCallback, referenceClass })
        : scene.add
            .image(sign === 'check' ? 9 * size : 0, sign === 'check' ? y - 12 * size : y, ...texture)
            .setScale(size);
    this.add(widget);
    if (widget instanceof Button) this.letPicturePress(widget);
    return widget;
  }

  /** The sign alone is small for a finger. */
  private letPicturePress(button: Button) {
    const { framedLevel } = this;
    button.addInput(framedLevel);
    (framedLevel.input!.hitArea as Phaser.Geom.Rectangle).setTo(0, 0, framedLevel.width, framedLevel.height);
  }

  /** For as long as nothing else leads on. */
  callForReplay() {
    const { replay: targets } = this.signs;
    const pulse = { duration: 500, ease: 'Sine.easeInOut', yoyo: true, repeat: -1, repeatDelay: 500 };
    if (targets) this.scene.tweens.add({ targets, scale: 1.6 * targets.scale, ...pulse });
  }

  /** The sign pops in, or pops once more. */
  animateUpperIcon(): Promise<void> {
    const { isFailedLevel, isReplayable } = this.config;
    const sign = isFailedLevel ? 'clock' : isReplayable && this.levelProgress !== 1 ? 'replay' : 'check';
    const isNew = !this.signs[sign];
    const widget = this.showSign(sign);
    if (isNew) widget.setAlpha(0);
    const { scale } = widget;
    const landing = { scale, alpha: 1, duration: 600, ease: 'Expo.easeOut' };
    return animate(this.scene, { targets: widget.setScale(1.25 * scale), ...landing });
  }

  /** A grey level comes into its colours. */
  async colorize() {
    if (!this.config.grayscale) {
      console.warn('Thumbnail is already colorized');
      return;
    }
    this.colorizedFramedLevel = this.addPicture().setAlpha(0);
    await animate(this.scene, { targets: this.colorizedFramedLevel, alpha: 1, duration: COLOUR });
  }
}
