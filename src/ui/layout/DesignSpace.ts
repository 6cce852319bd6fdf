const DESIGN_WIDTH = 1920;
const DESIGN_HEIGHT = 1080;

/** A thing laid out in the design space. The two marks, its position on the canvas, say that it was placed. */
export interface PlacedChild {
  x: number;
  y: number;
  scaledX?: number;
  scaledY?: number;
}

/** How the 1920 × 1080 space in which every screen is designed lies on the real canvas. */
export class DesignSpace {
  readonly gameWidth: number;
  readonly gameHeight: number;
  readonly scaleFactorHeight: number;
  readonly scaleFactorWidth: number;
  readonly isLandscape: boolean;

  constructor(canvas: { width: number; height: number }) {
    this.gameWidth = canvas.width;
    this.gameHeight = canvas.height;
    this.scaleFactorHeight = DESIGN_HEIGHT / canvas.height;
    this.scaleFactorWidth = DESIGN_WIDTH / canvas.width;
    this.isLandscape = canvas.width > canvas.height;
  }

  /** The scale at which the short side of the design fills the canvas. */
  get scale(): number {
    return 1 / (this.isLandscape ? this.scaleFactorHeight : this.scaleFactorWidth);
  }

  /** Spreads a child of a container scaled by `scale` over the long side of the canvas, once. */
  place(child: PlacedChild): void {
    if (child.scaledX !== undefined && child.scaledY !== undefined) return;
    const along = this.isLandscape ? 'x' : 'y';
    if (child[along] === 0) return; // the middle of a centred layer stays where it is
    Object.assign(child, { scaledX: child.x / this.scaleFactorWidth, scaledY: child.y / this.scaleFactorHeight });
    const stretch = this.scaleFactorHeight / this.scaleFactorWidth;
    child[along] *= this.isLandscape ? stretch : 1 / stretch;
  }

  /** A design position on the canvas; a coordinate that isn't given stays out. */
  getScaledPosition(x?: number, y?: number): { x?: number; y?: number } {
    return {
      x: x === undefined ? undefined : x / this.scaleFactorWidth,
      y: y === undefined ? undefined : y / this.scaleFactorHeight,
    };
  }
}
