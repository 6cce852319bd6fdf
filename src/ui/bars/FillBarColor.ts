/**
 * Holds the sets of colours a bar is tinted with and offers some ready-made ones by name. FillBar
 * takes only instances of the class, so a new set has to go through the constructor, directly or
 * by way of `of`.
 */
interface Colors {
  fillColor: number;
  frameColor: number;
  backgroundColor: number;
  glassBallFillColor?: number;
  glassBallFrameColor?: number;
}

/** The colours of a fill bar. */
export class FillBarColor {
  readonly fillColor: number;
  readonly frameColor: number;
  readonly backgroundColor: number;
  readonly glassBallFillColor: number;
  readonly glassBallFrameColor: number;

  constructor({ fillColor, frameColor, backgroundColor, glassBallFillColor, glassBallFrameColor }: Colors) {
    this.fillColor = fillColor;
    this.frameColor = frameColor;
    this.backgroundColor = backgroundColor;
    // A test for null or undefined, so black, which is 0, counts as given.
    this.glassBallFillColor = glassBallFillColor ?? fillColor;
    this.glassBallFrameColor = glassBallFrameColor ?? frameColor;
  }
}

const of = (fillColor: number, frameColor: number, backgroundColor: number) =>
  new FillBarColor({ fillColor, frameColor, backgroundColor });

export const fillBarColors = {
  PANEL: of(0x41fe15, 0x8f5d54, 0x8f5d54),
  RED: of(0xff2200, 0x885500, 0x57272c),
  ORANGE: of(0xffaa00, 0x887700, 0x57272c),
  YELLOW: of(0xffec00, 0x888800, 0x57272c),
  GREEN: of(0x41fe15, 0x558800, 0x321511),
  BLUE: of(0x00aaff, 0x0055aa, 0x57272c),
  CYAN: of(0x71f0f2, 0x558800, 0x57272c),
};
