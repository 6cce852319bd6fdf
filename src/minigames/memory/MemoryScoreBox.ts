import { Match3ScoreBox } from '../match3/Match3ScoreBox';

/** The same plate; its points have a closer shadow. */
export class MemoryScoreBox extends Match3ScoreBox {
  protected override get pointStyle() {
    const shadow = { offsetX: 1, offsetY: 1, color: '#000', stroke: true, fill: true };
    return { ...super.pointStyle, shadow };
  }
}
