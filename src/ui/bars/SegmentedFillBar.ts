/*
 * Adds lines and words to a FillBar and lets them answer to its part events. The parent's
 * constructor comes first, because the places of lines and words derive from the width of the fill
 * and the number of parts. Afterwards the animations of the parent emit AT_PART_TRESHOLD, and
 * crossBorder picks the line and the word concerned.
 */
import { AnimatedVerdaText } from '../texts/AnimatedText';
import { FillBar, type FillBarConfig } from './FillBar';
import { PartMarker } from './PartMarker';

export interface SegmentedFillBarConfig extends FillBarConfig {
  hasPartsMarkers?: boolean;
}

const BLACK = 0;

/** A fill bar in parts, with a line at each border and perhaps a word in each part. */
export class SegmentedFillBar extends FillBar {
  readonly partsMarkersColor = BLACK;
  readonly partsMarkersAlpha = 0.75;
  readonly partsMarkerThickness = 3;
  readonly events = FillBar.Events;
  readonly partMarkers: PartMarker[];
  readonly partsCenters: number[];
  readonly textObjectsArray: AnimatedVerdaText[];

  constructor(config: SegmentedFillBarConfig) {
    super(config);
    this.partsCenters = this.getPartsCentersPositions();
    this.partMarkers = (config.hasPartsMarkers ?? true) ? this.createMarkers() : [];
    this.textObjectsArray = this.createTexts();
    this.on(FillBar.Events.AT_PART_TRESHOLD, this.crossBorder, this);
  }

  /** The flash must not cover the words. */
  override flash(onStart: () => void = () => {}): void {
    // The parent's constructor can already call this for a bar that starts full. The words don't
    // exist then, but the callback reads them only when the tween starts.
    super.flash(() => {
      for (const text of this.textObjectsArray) this.bringToTop(text);
      onStart();
    });
  }

  private get leftEnd(): number {
    return -this.fillBar.displayWidth / 2;
  }

  private createMarkers(): PartMarker[] {
    const { scene, partsMarkersColor: color, partsMarkersAlpha: alpha, partsMarkerThickness: width } = this;
    const height = 0.88 * this.fillBar.displayHeight;
    // Only inner borders get a line: 4 parts have 3, a single part has none.
    const markers = Array.from({ length: this.parts - 1 }, (_, i) => {
      const x = this.leftEnd + this.getPartWidth() * (i + 1);
      return new PartMarker({ scene, x, y: 0, width, height, alpha, color });
    });
    this.add(markers);
    return markers;
  }

  private createTexts(): AnimatedVerdaText[] {
    if (!this.partsTexts.length) return [];
    const { textStyle: style, shouldHideTextPartsOnFill } = this.config;
    const texts = this.partsCenters.map((center, i) => {
      const look = { style, maxWidth: 0.75 * this.getPartWidth(), initiallyVisible: !shouldHideTextPartsOnFill };
      const text = this.partsTexts[i] ?? ' ';
      return new AnimatedVerdaText({ scene: this.scene, x: this.leftEnd + center, y: 0, text, ...look });
    });
    this.add(texts);
    return texts;
  }

  private crossBorder(part: number, isAscending: boolean) {
    // Rising into part 2 and falling back into part 1 cross the same line, index 0. Rising from
    // empty into part 1 gives index -1, where there is none.
    this.partMarkers[isAscending ? part - 2 : part - 1]?.flash(isAscending);
    if (!this.config.shouldHideTextPartsOnFill) return;
    // Rising shows the word of the part reached; falling hides that of the part just left, which
    // is one further.
    if (isAscending) this.textObjectsArray[part - 1]?.show();
    else this.textObjectsArray[part]?.hide();
  }
}
