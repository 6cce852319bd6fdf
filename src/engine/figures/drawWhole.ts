import type Phaser from 'phaser';

type Step = Phaser.Types.GameObjects.RenderWebGLStep;

/** Half transparent, the parts of a figure would show through each other. So it is drawn as a whole first, then faded. */
export function drawWhole(figure: Phaser.GameObjects.Mesh2D): void {
  figure.enableFilters().setFiltersFocusContext(true); // it may reach beyond its own size
  const fade = figure.filters!.internal.addColorMatrix();
  let alpha = 1;
  const before: Step = (renderer, _figure, context, parent, step = 0) => {
    alpha = figure.alpha;
    fade.setActive(alpha < 1);
    fade.colorMatrix.set([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, alpha, 0]);
    figure.renderWebGLStep(renderer, figure, context, parent, step + 1);
  };
  const within: Step = (renderer, _figure, context, parent, step = 0) => {
    figure.alpha = 1;
    figure.renderWebGLStep(renderer, figure, context, parent, step + 1);
    figure.alpha = alpha;
  };
  figure.addRenderStep(before, 0).addRenderStep(within, 2);
}
