import Phaser from 'phaser';

type Emitter = Phaser.GameObjects.Particles.ParticleEmitter;
type Particle = Phaser.GameObjects.Particles.Particle;
type Point = Phaser.Types.Math.Vector2Like;

declare global {
  namespace Phaser.GameObjects.Particles {
    interface ParticleEmitter {
      /** Set by an owner whose particles may not outlive it. */
      shouldDestroyAtOnce?: boolean;
    }
  }
}

const MOST_DRAWS = 100;
const LONGEST_WAIT = 5000;
const { Between, DEG_TO_RAD, FloatBetween, RAD_TO_DEG } = Phaser.Math;

/** Sizes and speeds of particles grow with the screen. */
export function baseFactor({ scale }: Phaser.Scene): number {
  return (scale.baseSize.height / 1080) * (scale.baseSize.aspectRatio / 1.7777);
}

export function heightFactor({ game }: Phaser.Scene): number {
  return Number(game.config.height) / 1080;
}

export const ParticleUtils = {
  /** The angle at which the lower end of the picture leads the flight. */
  updateParticleRotation({ velocityX, velocityY }: Pick<Particle, 'velocityX' | 'velocityY'>): number {
    return Math.atan2(velocityY, velocityX) * RAD_TO_DEG - 90;
  },

  /** Lets the living particles fade before the emitter goes. */
  destroy(emitter: Emitter): void {
    emitter.stop();
    if (!emitter.scene) return;
    const lifespan = emitter.ops.lifespan.propertyValue;
    const wait = typeof lifespan === 'number' && lifespan < LONGEST_WAIT ? lifespan : LONGEST_WAIT;
    if (emitter.shouldDestroyAtOnce) emitter.destroy();
    else emitter.scene.time.delayedCall(wait, () => emitter.destroy());
  },

  /** Moves the point onto a random opaque pixel of the image. */
  getRandomImagePoint<T extends Point>(point: T, image?: Phaser.GameObjects.GameObject): T {
    if (!image) console.warn('[Particles] - an image to glow onto must be given');
    if (!(image instanceof Phaser.GameObjects.Image)) return point;
    let [x, y] = [0, 0];
    for (let draws = 0; draws < MOST_DRAWS; draws++) {
      x = Between(0, image.width - 1);
      y = Between(0, image.height - 1);
      if (isOpaque(image, x, y)) break;
    }
    point.x = image.x + (x - image.displayOriginX) * image.scaleX;
    point.y = image.y + (y - image.displayOriginY) * image.scaleY;
    return point;
  },

  /** Moves the point near the edge of a rectangle in the middle of the screen, so that particles frame a panel. */
  getRandomPoint<T extends Point>(point: T, { scale }: Phaser.Scene, width: number, height: number): T {
    const { width: screenWidth, height: screenHeight, aspectRatio } = scale.baseSize;
    const reach = (aspectRatio / 1.7777) * 0.9;
    const unit = screenHeight / 1080;
    const inset = Math.trunc(FloatBetween(-3 * 2 ** (7 * Math.random()) * unit, 20 * unit));
    const band = new Phaser.Geom.Rectangle(
      (screenWidth - width * reach) / 2 + inset,
      (screenHeight - height * reach) / 2 + inset,
      width * reach - 2 * inset,
      height * reach - 2 * inset,
    );
    const first = Math.random() < 0.5;
    if (Math.random() < band.width / (band.width + band.height)) {
      point.x = band.x + Math.random() * band.width;
      point.y = first ? band.y : band.y + band.height - 1;
    } else {
      point.x = first ? band.x : band.x + band.width - 1;
      point.y = band.y + Math.random() * band.height;
    }
    return point;
  },
};

/** Turns particles into their flight, from the first frame on: the engine asks for the rotation before the speed. */
export function alongFlight(offset = 0) {
  const heading = (particle: Particle) => ParticleUtils.updateParticleRotation(particle) + offset;
  return {
    rotate: { onUpdate: heading },
    emitCallback: (particle: Particle) => {
      particle.rotation = heading(particle) * DEG_TO_RAD;
    },
  };
}

interface OpacityMap {
  scale: number;
  width: number;
  pixels: Uint8ClampedArray;
}

/** Longer side of a map; reading the pixels of a whole level picture again and again would cost frames. */
const MAP_SIZE = 128;
const opacityMaps = new WeakMap<Phaser.Textures.Frame, OpacityMap>();

/** Where its pixels cannot be read, any point of a picture will do. */
function isOpaque({ texture, frame }: Phaser.GameObjects.Image, x: number, y: number) {
  if (texture instanceof Phaser.Textures.DynamicTexture) return true;
  const map = opacityMaps.get(frame) ?? drawMap(frame);
  opacityMaps.set(frame, map);
  const { pixels, width, scale } = map;
  return pixels[4 * (Math.floor(x * scale) + Math.floor(y * scale) * width) + 3] === 255;
}

function drawMap({ source, realWidth, realHeight, cutX, cutY, cutWidth, cutHeight, x, y }: Phaser.Textures.Frame) {
  const scale = Math.min(1, MAP_SIZE / Math.max(realWidth, realHeight));
  const [width, height] = [Math.ceil(realWidth * scale), Math.ceil(realHeight * scale)];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.scale(scale, scale);
  context.drawImage(source.image as CanvasImageSource, cutX, cutY, cutWidth, cutHeight, x, y, cutWidth, cutHeight);
  return { scale, width, pixels: context.getImageData(0, 0, width, height).data };
}
