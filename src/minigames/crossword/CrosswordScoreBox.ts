/*
 * Adapts the match-3 score box to a small plate, with type 0.42 of its height and text kept to
 * 0.45 of its width.
 */
import type { MiniGameScene } from '../MiniGameScene';
import type { ScoreBoxConfig } from '../MiniGameScoreBox';
import { Match3ScoreBox } from '../match3/Match3ScoreBox';

/** The score on its small plate, above the words. */
export class CrosswordScoreBox extends Match3ScoreBox {
  constructor(scene: MiniGameScene, config: ScoreBoxConfig) {
    super(scene, config);
    this.setFontSize(0.42 * config.height);
  }

  protected override get textRoom() {
    return 0.45 * this.config.width;
  }
}
