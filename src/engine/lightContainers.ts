import Phaser from 'phaser';

type Container = Phaser.GameObjects.Container;
type DrawingContext = Phaser.Renderer.WebGL.DrawingContext;
type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Draw = (
  renderer: Renderer,
  container: Container,
  context: DrawingContext,
  parent?: Phaser.GameObjects.Components.TransformMatrix,
  ...rest: unknown[]
) => void;

const { NORMAL, SKIP_CHECK } = Phaser.BlendModes;
const containers = Phaser.GameObjects.Container.prototype as Container & { renderWebGL: Draw };
const drawHandingDown = containers.renderWebGL;

/** Alpha, scroll factor and blend mode of its own are handed down to the children. */
const handsDown = ({ alpha, scrollFactorX, scrollFactorY, blendMode }: Container) =>
  alpha !== 1 || scrollFactorX !== 1 || scrollFactorY !== 1 || blendMode !== SKIP_CHECK;

/**
 * The engine gives every child of a container another alpha and scroll factor while it is drawn, and the old ones back.
 * That is a fifth of a level's script time. A container that has none of these to hand down only moves its children.
 */
containers.renderWebGL = (renderer, container, context, parent, ...rest) => {
  if (handsDown(container)) {
    // Under a filter or mask, the engine would wipe out what is drawn when it comes back from another blend mode.
    const lasting = context.autoClear ? context.getClone() : context;
    drawHandingDown(renderer, container, lasting, parent, ...rest);
    return;
  }
  const { x, y, rotation, scaleX, scaleY, list } = container;
  const camera = context.camera!;
  camera.addToRenderList(container);
  const matrix = container.localTransform.applyITRS(x, y, rotation, scaleX, scaleY);
  parent?.multiply(matrix, matrix);
  let current = context;
  for (let i = 0; i < list.length; i++) {
    const child = list[i] as Phaser.GameObjects.Image;
    if (!child.willRender(camera)) continue;
    const blendMode = child.blendMode === SKIP_CHECK ? NORMAL : (child.blendMode as Phaser.BlendModes);
    if (blendMode !== current.blendMode) current = changeBlendMode(current, context, blendMode);
    child.renderWebGLStep(renderer, child, current, matrix, undefined, list, i);
  }
  if (current !== context) current.release();
};

function changeBlendMode(current: DrawingContext, base: DrawingContext, blendMode: Phaser.BlendModes) {
  if (current !== base) current.release();
  if (blendMode === base.blendMode) return base;
  const context = base.getClone();
  context.setBlendMode(blendMode);
  context.use();
  return context;
}
