import { LevelMode } from '../../core/LevelMode';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { signboard } from '../../ui/texts/signboard';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { AnotherTry } from './AnotherTry';
import { EndScene } from './EndScene';
import { LevelThumbnail } from './LevelThumbnail';
import { animateIncoming } from './motions';

const { END_OF_SCENE } = SpritesheetKey;
const BESIDE = 280;

/** The time has run out: try again, win a little more time by an advert, or go home. */
export class NegativeEndScene extends EndScene {
  declare scene: HiddenObjectScene;

  constructor(config: EndOfSceneConfig) {
    super(config);
    this.hub.tracker.level.increment('timesFailed');
    void this.playSequence();
  }

  private async playSequence() {
    const { hub, scene } = this;
    hub.timelineLogger.log('NegativeEnd');
    this.denyPlayGameAvailability();
    await hub.holdWhile('input', this, () =>
      this.playSteps(
        () => this.createAndAnimateBackground(true),
        () => hub.popUpManager.destroyAll(true),
        this.setScenesToSleep,
        () => SoundEffects.fail(scene),
        this.createGui,
        this.showTimeRanOutHeadline,
        this.showLevel,
      ),
    );
    await this.playSteps(this.checkToGiveBonusSunsPopup, this.createButtons, this.setupEvents);
  }

  private async showTimeRanOutHeadline() {
    SoundEffects.swoosh(this.scene);
    const headline = this.scene.add.image(this.centerX, 267, ...signboard(this.scene, 'time_ran_out'));
    this.add(headline);
    await animateIncoming({ element: headline });
  }

  /** The place that still keeps its secrets. */
  private showLevel() {
    const element = new LevelThumbnail({
      scene: this.scene,
      x: this.centerX,
      y: 555,
      backgroundTexture: this.backgroundTexture,
      mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
      frame_texture: [END_OF_SCENE, 'lvl_frame_green'],
      isFailedLevel: true,
      scaleToSet: 1.5,
    });
    this.add(element);
    void animateIncoming({ element });
  }

  private async createButtons() {
    const { scene, hub, corners, exits } = this;
    SoundEffects.swoosh(scene);
    hub.calculateEconomy();
    void corners.createCancelButton(() => {
      scene.measure.discard('timesClosedAfterFailed');
      exits.changeToMainMenuScene();
    });
    const another = new AnotherTry(this);
    if (!(await this.canOfferAd())) return another.createReplayButton();
    await Promise.all([another.createReplayButton(-BESIDE), another.createWatchAdButton(BESIDE)]);
  }

  private async canOfferAd(): Promise<boolean> {
    const { admob } = this.hub;
    if (this.scene.mode === LevelMode.ONE_ITEM.name) return false;
    if (!admob?.isReady) {
      console.log(this.TAG, 'Admob not ready!');
      return false;
    }
    return admob.rewarded.isLoaded().then(
      () => true,
      error => {
        console.log(this.TAG, error);
        return false;
      },
    );
  }
}
