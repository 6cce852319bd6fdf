import Phaser from 'phaser';

type DrawingContext = Phaser.Renderer.WebGL.DrawingContext;
type TransformMatrix = Phaser.GameObjects.Components.TransformMatrix;
type QuadBatch = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad;
type Vector = { x: number; y: number };

/** How the particles of a burst look and fly. `life` runs from 0 to 1. */
export interface BurstLook {
  frames: readonly string[];
  /** Gives out the frames one after the other instead of at random. */
  inTurn?: boolean;
  /** Shortest and longest, in milliseconds. */
  lifespan: readonly [number, number];
  /** In pixels per second, at the start. */
  velocity(index: number): Vector;
  gravity: number;
  scale(life: number): number;
  alpha(life: number): number;
  /** Where its lower end points for as long as it lives; otherwise that flies ahead. */
  down?(): Vector;
  tintMode?: Phaser.TintModes;
  /** For those that don't all start at once and from one point. */
  start?(index: number): Start;
  tint?(life: number): number;
  /** In milliseconds, until the last one is gone. */
  duration?: number;
}

/** How far from the common point, and how many milliseconds later. */
interface Start extends Vector {
  delay: number;
}

interface BurstParticle {
  start: Start;
  frame: Phaser.Textures.Frame;
  velocity: Vector;
  lifespan: number;
  down?: Vector;
}

const DURATION = 1200;
const AT_ONCE: Start = { x: 0, y: 0, delay: 0 };
const { getTintAppendFloatAlpha: getTint } = Phaser.Renderer.WebGL.Utils;

// Used anew for every particle that is drawn.
const matrix = new Phaser.GameObjects.Components.TransformMatrix();
const ownMatrix = new Phaser.GameObjects.Components.TransformMatrix();
const corners = new Float32Array(8);
const tints = new Uint32Array(8);
const options = { multiTexturing: true };

/**
 * Particles that are thrown at once and gone after a moment. Where one is follows from its age alone: a frame costs a
 * fraction of what the engine's emitter takes, so that quick finds can throw hundreds.
 */
export class Burst extends Phaser.GameObjects.Image {
  readonly particles: BurstParticle[];
  private readonly life: Phaser.Time.TimerEvent;

  constructor(
    scene: Phaser.Scene,
    atlas: string,
    private readonly look: BurstLook,
    { x, y }: Vector,
    count: number,
  ) {
    super(scene, x, y, atlas);
    if (look.tintMode) this.setTintMode(look.tintMode);
    this.particles = Array.from({ length: count }, (_, index) => this.createParticle(index));
    this.life = scene.time.delayedCall(look.duration ?? DURATION, () => this.destroy());
    scene.add.existing(this);
  }

  private createParticle(index: number): BurstParticle {
    const { frames, inTurn, lifespan } = this.look;
    const frame = frames[inTurn ? index % frames.length : Math.floor(Math.random() * frames.length)];
    return {
      start: this.look.start?.(index) ?? AT_ONCE,
      frame: this.texture.get(frame),
      velocity: this.look.velocity(index),
      lifespan: Phaser.Math.FloatBetween(...lifespan),
      down: this.look.down?.(),
    };
  }

  /** The engine calls this in every frame, and not as a method. */
  renderWebGL(_renderer: unknown, burst: Burst, context: DrawingContext, parent?: TransformMatrix) {
    burst.draw(context, parent);
  }

  private draw(context: DrawingContext, parent?: TransformMatrix) {
    const camera = context.camera!;
    camera.addToRenderList(this);
    const { scrollX, scrollY } = camera;
    const view = camera.getViewMatrix(!context.useCanvas);
    matrix.copyWithScrollFactorFrom(view, scrollX, scrollY, this.scrollFactorX, this.scrollFactorY);
    if (parent) matrix.multiply(parent);
    matrix.multiply(ownMatrix.applyITRS(this.x, this.y, this.rotation, this.scaleX, this.scaleY));
    for (const particle of this.particles) {
      const age = this.life.elapsed - particle.start.delay;
      if (age >= 0 && age < particle.lifespan) this.drawParticle(particle, age, context);
    }
  }

  /** Nothing is created here: it runs for hundreds of particles in every frame. */
  private drawParticle(
    { frame, start, velocity, lifespan, down }: BurstParticle,
    age: number,
    context: DrawingContext,
  ) {
    const { look } = this;
    const seconds = age / 1000;
    const life = age / lifespan;
    const fall = look.gravity * seconds;
    const x = start.x + velocity.x * seconds;
    const y = start.y + (velocity.y + fall / 2) * seconds;
    const aheadX = down ? down.x : velocity.x;
    const aheadY = down ? down.y : velocity.y + fall;
    const size = look.scale(life) / (2 * Math.sqrt(aheadX * aheadX + aheadY * aheadY) || 1);
    placeCorners(x, y, aheadX * size, aheadY * size, frame);
    tints[4] = tints[5] = tints[6] = tints[7] = this.tintMode << 24;
    // A container hands its alpha down to the corners only.
    tints[0] =
      tints[1] =
      tints[2] =
      tints[3] =
        getTint(look.tint?.(life) ?? 0xffffff, look.alpha(life) * this.alphaTopLeft);
    const { BatchHandler } = this.defaultRenderNodes as { BatchHandler: QuadBatch };
    BatchHandler.batchQuad(context, frame.source.glTexture!, corners, frame, tints, options);
  }
}

/** `downX` and `downY` lead half a pixel of the picture towards its lower end. */
function placeCorners(x: number, y: number, downX: number, downY: number, { width, height }: Phaser.Textures.Frame) {
  const { a, b, c, d, e, f } = matrix;
  const middleX = a * x + c * y + e;
  const middleY = b * x + d * y + f;
  const lowX = (a * downX + c * downY) * height;
  const lowY = (b * downX + d * downY) * height;
  const rightX = (a * downY - c * downX) * width;
  const rightY = (b * downY - d * downX) * width;
  corners[0] = middleX - lowX - rightX;
  corners[1] = middleY - lowY - rightY;
  corners[2] = middleX + lowX - rightX;
  corners[3] = middleY + lowY - rightY;
  corners[4] = middleX + lowX + rightX;
  corners[5] = middleY + lowY + rightY;
  corners[6] = middleX - lowX + rightX;
  corners[7] = middleY - lowY + rightY;
}
