import Phaser from 'phaser';

/** Shows of an object only what lies in an area of its scene. That costs far less than a mask. */
export function clipTo(object: Phaser.GameObjects.GameObject, area: Phaser.Geom.Rectangle): void {
  const view = new Phaser.GameObjects.Components.TransformMatrix();
  const render: Phaser.Types.GameObjects.RenderWebGLStep = (
    renderer,
    _object,
    context,
    matrix,
    step = 0,
    list,
    index,
  ) => {
    const clipped = context.getClone();
    view.copyFrom(context.camera!.getViewMatrix(!context.useCanvas));
    const { x, y } = view.transformPoint(area.x, area.y);
    clipped.setScissorBox(x, y, area.width * view.scaleX, area.height * view.scaleY);
    clipped.use();
    object.renderWebGLStep(renderer, object, clipped, matrix, step + 1, list, index);
    clipped.release();
  };
  object.addRenderStep(render, 0);
}
