import Phaser from 'phaser';
import { beforeEach, expect, test } from 'vitest';
import { Burst } from './Burst';
import { ParticleUtils } from './ParticleUtils';
import { registerParticleFactories } from './particleFactories';
import { BURSTS, GLOW_MOTES, GLOWS } from './particleLooks';
import { itemSparkleConfig, objectFlashConfig, PARTICLES_ATLAS } from './particlePresets';
import { draw, pixel, play, stage, texture } from './stage';

let scene: Phaser.Scene;
beforeEach(async () => {
  registerParticleFactories();
  scene = await stage(Phaser.Scene);
  const named = [
    ...Object.values(BURSTS).flatMap(({ frames }) => frames),
    ...Object.values(GLOWS).flatMap(({ frame }) => frame),
  ];
  texture(PARTICLES_ATLAS, 16, 16, [...new Set([...named, ...GLOW_MOTES, 'leaf_particle'])]);
});

test('a burst throws everything at once and clears away after itself', async () => {
  const confetti = scene.add.confettiExplosion(100, 100);
  const used = confetti.particles.map(({ frame }) => frame.name);
  const counts = [...new Set(used)].map(name => used.filter(other => other === name).length);
  expect(counts.sort()).toEqual([12, 12, 12, 12, 13, 13, 13, 13]);
  await play(1180);
  expect(confetti.active).toBe(true);
  await play(20);
  expect(confetti.active).toBe(false);
});

test('a burst flies from its point, falls, and scales and fades with what holds it', async () => {
  texture('petal', 10, 20, ['petal']);
  scene.add.rectangle(640, 360, 1280, 720, 0);
  const look = {
    frames: ['petal'],
    lifespan: [1000, 1000],
    velocity: () => ({ x: 100, y: -50 }),
    gravity: 100,
    scale: () => 2,
    alpha: () => 1,
  } as const;
  const burst = new Burst(scene, 'petal', look, { x: 100, y: 100 }, 1);
  scene.add.container(200, 50, burst.setScale(2));
  await play(500); // now at its highest point, flying to the right: (50, -12.5) of its own space
  const [x, y] = [300 + 2 * 50, 150 - 2 * 12.5];
  const seen = [pixel(x, y), pixel(x + 38, y), pixel(x + 42, y), pixel(x, y - 18), pixel(x, y - 22)];
  expect(seen.map(colour => colour > 0)).toEqual([true, true, false, true, false]);
  burst.parentContainer.setAlpha(0.5);
  expect(pixel(x, y) & 0xff).toBeLessThan((seen[0]! & 0xff) * 0.6);
});

test('every effect runs and can be drawn', async () => {
  const panel = scene.add.zone(640, 360, 600, 400);
  const picture = scene.add.image(640, 360, texture('picture', 200, 200));
  const emitters = [
    ...Object.keys(GLOWS).map(name => scene.add[name as keyof typeof GLOWS](0, 0, panel)),
    scene.add.waterTapWaterParticles(0, 0),
    scene.add.sceneGlowParticles(0, 0, picture),
    scene.add.sceneFlowerParticles(0, 0, picture),
    scene.add.glowParticles(0, 0),
    scene.add.trailParticles(0, 0),
    scene.add.fallingLeaves(0, 0),
  ];
  await play(2600);
  draw();
  for (const emitter of emitters) expect(emitter.getAliveParticleCount()).toBeGreaterThan(0);
});

test('a glitter has as many stars as its object has room for', async () => {
  const emitted: unknown[] = [];
  const glitter = scene.add.starsGlitterParticles(0, 0, { width: 200, height: 150 });
  const { emitCallback } = glitter;
  glitter.onParticleEmit((star: Phaser.GameObjects.Particles.Particle) => {
    emitCallback?.(star, glitter);
    emitted.push(star);
  });
  await play(4000);
  expect(emitted).toHaveLength(44);
  expect(glitter.emitting).toBe(false);
});

test.each([
  [50, 60, 8],
  [50, 200, 18],
  [200, 200, 25],
])('an item of %i × %i sparkles with %i at a time', (width, height, quantity) => {
  const item = scene.add.zone(0, 0, (width * 2) / 3, (height * 2) / 3); // the stage is 720 high
  expect(itemSparkleConfig(item)).toMatchObject({ quantity });
});

test('a flash over a new object is done once its last light has faded', async () => {
  texture('highlight', 16, 16);
  const flash = scene.add.particles(100, 100, 'highlight', objectFlashConfig(scene.add.zone(0, 0, 50, 50)));
  let done = false;
  flash.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => {
    done = true;
  });
  flash.explode(50);
  await play(3000);
  expect([flash.getAliveParticleCount() > 0, done]).toEqual([true, false]);
  await play(1000);
  expect([flash.getAliveParticleCount(), done]).toEqual([0, true]);
});

test('particles fly with their lower end ahead', () => {
  const angle = (velocityX: number, velocityY: number) =>
    ParticleUtils.updateParticleRotation({ velocityX, velocityY });
  expect([angle(0, 1), angle(1, 0)]).toEqual([0, -90]);
});

test('glowing motes rise from the opaque part of a picture', () => {
  const picture = scene.textures.createCanvas('window', 100, 100)!;
  picture.context.fillRect(50, 0, 50, 100);
  const image = scene.add.image(300, 200, 'window').setScale(2);
  for (let i = 0; i < 20; i++)
    expect(ParticleUtils.getRandomImagePoint({ x: 0, y: 0 }, image).x).toBeGreaterThanOrEqual(300);
});

test('a picture without any opaque pixel does not hold up the game', () => {
  const picture = scene.textures.createCanvas('mist', 100, 100)!;
  picture.context.fillStyle = 'rgb(0 0 0 / 0.9)';
  picture.context.fillRect(0, 0, 100, 100);
  const point = ParticleUtils.getRandomImagePoint({ x: 0, y: 0 }, scene.add.image(300, 200, 'mist'));
  expect(point.x).toBeGreaterThanOrEqual(250);
});

test.each([
  [1000, false, 1000],
  [8000, false, 5000],
  [{ min: 100, max: 200 }, false, 5000],
  [1000, true, 0],
])('an emitter whose particles live %o goes when they have', async (lifespan, shouldDestroyAtOnce, wait) => {
  const emitter = Object.assign(scene.add.particles(0, 0, 'picture', { lifespan }), { shouldDestroyAtOnce });
  ParticleUtils.destroy(emitter);
  if (wait) await play(wait - 20);
  expect(emitter.active).toBe(wait > 0);
  await play(20);
  expect(emitter.active).toBe(false);
});
