import Phaser from 'phaser';
import type { LevelSceneConfig } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { drawLasting } from '../engine/drawLasting';
import { GrayscalePipeline } from '../engine/GrayscalePipeline';
import { HiddenObjectScene } from './HiddenObjectScene';
import { introduceMode } from './Introduction';

const GRAY = '-grayscale';

/** The whole hunt without colours. */
export class BlackAndWhiteScene extends HiddenObjectScene {
  readonly timelineName = 'BlackAndWhite';
  /** Gray copies, kept for a replay. */
  private readonly grayKeys = new Set<string>();

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.BLACK_AND_WHITE);
  }

  protected override get introduction() {
    return introduceMode(this.game, 'blackAndWhite', 'explanationBlackAndWhite');
  }

  protected override dress() {
    const { background, flippedImage, stagedItems } = this.hiddenScene;
    for (const picture of [background, flippedImage, ...stagedItems])
      picture?.setTexture(this.grayCopy(picture.texture.key));
    this.gui.hiddenGUI?.items.replaceTextures(key => this.grayCopy(key));
    this.events.once(Phaser.Scenes.Events.DESTROY, this.freeGrayCopies, this);
  }

  private grayCopy(key: string): string {
    const gray = key + GRAY;
    if (key.endsWith(GRAY)) return key;
    if (this.textures.exists(gray)) return gray;
    const { width, height } = this.textures.getFrame(key)!;
    const copy = this.textures.addDynamicTexture(gray, width, height)!;
    drawLasting(this, this.events, () => {
      const picture = this.make.image({ key }, false);
      GrayscalePipeline.create({ item: picture, name: 'grayscale-scene' });
      copy.draw(picture, width / 2, height / 2).render();
      picture.destroy();
    });
    this.grayKeys.add(gray);
    return gray;
  }

  private freeGrayCopies() {
    for (const key of this.grayKeys) this.game.textures.remove(key);
    this.grayKeys.clear(); // each replay asks for this again
  }
}
