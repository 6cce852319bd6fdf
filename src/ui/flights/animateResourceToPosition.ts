/*
 * Turns a change in a resource into a small swarm of icons that sway from a start to a
 * destination. A flight first settles its two points and its scene, then counts itself in at the
 * game, and only then launches its icons. The count is shared by all flights, so overlapping ones
 * send a single start event and a single finish event. Destroying the last icon of the row counts
 * the flight out and resolves the promise, whether it landed or was removed early.
 */
import Phaser from 'phaser';
import { hubOf, unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { CreatureObject } from '../../engine/figures/CreatureObject';
import { isAlive } from '../../engine/isAlive';
import { findPicture, type Picture } from '../findPicture';
import { GlobalEvents } from '../GlobalEvents';
import type { Placed } from '../layout/ScreenQuadrant';
import type { SceneEmitter } from '../SceneEmitter';
import { Glyph } from '../texts/Glyph';
import { showFloatingValue } from '../texts/showFloatingValue';
import { countIcons, pointOnFlight } from './flightPath';

type Emitter = Pick<SceneEmitter, 'emit'>;

/** What receives the icons, such as a counter of the heads-up display. */
export type FlightDestination = Placed & { emitter?: Emitter; hasIncomingFlyingResources?: boolean };

export interface ResourceFlight {
  icon_texture: Picture;
  /** Gained or spent. */
  amount: number;
  /** Null: nothing flies. */
  animationStartingObject?: Placed | null;
  /**
   * Used only as a pair: with just one of the two, the object decides.
   */
  animationStartX?: number;
  animationStartY?: number;
  animationDestinationObject?: FlightDestination;
  animationDestinationX?: number;
  animationDestinationY?: number;
  /** The destination's scene when left out. */
  scene?: Phaser.Scene;
  /** The icons fly inside it. */
  container?: Phaser.GameObjects.Container;
  scaleFactor?: number;
  showFlyingValue?: boolean;
}

type FlightScene = Phaser.Scene & { emitter?: Emitter; animatedResourcesContainer?: Phaser.GameObjects.Container };
type Icon = CreatureObject | Phaser.GameObjects.Image;
type Point = { x: number; y: number };

/** Longer side of an icon on a screen 1080 high. */
const ICON_SIZE = 90;
/**
 * In milliseconds for each icon, without the delay before its start.
 */
const FLIGHT_DURATION = 1000;

const glyphs = { coin: Glyph.COIN, star: Glyph.STAR, water: Glyph.WATER, sun: Glyph.SUN, hint: Glyph.HINT };

/** Flies icons of a resource from where it was earned to where it is counted; resolves when they have arrived. */
export async function animateResourceToPosition(flight: ResourceFlight): Promise<void> {
  const { animationStartingObject, animationDestinationObject: receiver, amount } = flight;
  // Null is a deliberate "no flight" and stays silent; a start left out, without coordinates,
  // leads to the warning below.
  if (animationStartingObject === null) return;
  const start = findPoint(animationStartingObject, flight.animationStartX, flight.animationStartY);
  const end = findPoint(receiver, flight.animationDestinationX, flight.animationDestinationY);
  const scene: FlightScene | undefined = flight.scene ?? receiver?.scene;
  if (!start || !end || !scene) {
    console.warn('Resources need a start and a destination to fly. Ignore this when they flew as they should', flight);
    return;
  }
  // Comes before the flight is counted in: without icons nothing would ever count it out.
  if (!amount) return;

  const landed = announce(scene, receiver);
  playSound(scene, nameOf(flight.icon_texture));
  if (flight.showFlyingValue) {
    void showFloatingValue(scene, amount, glyphOf(nameOf(flight.icon_texture)), start.x, start.y);
  }
  const icons = Array.from({ length: countIcons(amount) }, (_, i) => launch(scene, flight, start, end, i));
  for (const icon of icons) scene.children.bringToTop(icon);
  await new Promise<void>(resolve => {
    // Whatever ends the last icon ends the flight: others wait for the count.
    icons.at(-1)!.once(Phaser.GameObjects.Events.DESTROY, () => {
      landed();
      // On a scene that is gone the promise stays pending, so that code waiting for it doesn't go
      // on there. The count has been given back by then.
      if (isAlive(scene)) resolve();
    });
  });
}

/** Counts the flight in, and gives back the way to count it out again. */
function announce(scene: FlightScene, receiver?: FlightDestination): () => void {
  const game = hubOf(scene);
  const emitter = scene.emitter ?? receiver?.emitter;
  // Must be read before the count goes up: the first flight finds 0 or nothing and tells the
  // listeners, while a second one finds 1 and stays silent.
  if (!game.resourcesCurrentlyFlying) emitter?.emit(GlobalEvents.RESOURCES_BEGIN_TO_FLY_TO_GUI, receiver);
  if (receiver) receiver.hasIncomingFlyingResources = true;
  if (scene.animatedResourcesContainer) scene.children.bringToTop(scene.animatedResourcesContainer);
  game.resourcesCurrentlyFlying = (game.resourcesCurrentlyFlying ?? 0) + 1;
  return () => {
    // Read before the count goes down. Of two flights the first to end finds 2 and stays silent,
    // the second finds 1 and reports.
    const isLast = game.resourcesCurrentlyFlying === 1;
    game.resourcesCurrentlyFlying = Math.max(0, game.resourcesCurrentlyFlying - 1);
    // Sent after the count is lowered, so a listener already reads 0.
    if (isLast && isAlive(scene)) emitter?.emit(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, receiver);
  };
}

function launch(scene: FlightScene, flight: ResourceFlight, start: Point, end: Point, index: number): Icon {
  const { container, icon_texture, scaleFactor = 1 } = flight;
  const origin = container ?? { x: 0, y: 0 };
  // Children of a container are placed relative to it: with the container at 50, 50 a start at
  // 100, 600 becomes 50, 550.
  const from = { x: start.x - origin.x, y: start.y - origin.y };
  const to = { x: end.x - origin.x, y: end.y - origin.y };
  const icon = makeIcon(scene, icon_texture, scaleFactor).setPosition(from.x, from.y);
  // The flight's own container wins over the scene's; with neither, the icon stays directly on the
  // scene.
  (container ?? scene.animatedResourcesContainer)?.add(icon);

  const screen = unitOf(scene);
  const random = () => Phaser.Math.Between(0, 74);
  const amplitude = random();
  const sway = { x: amplitude * Phaser.Math.RND.sign() * screen, y: random() * Phaser.Math.RND.sign() * screen };
  // Spreads the icons out. With an amplitude of 40 the third icon, index 2, waits 2 * 70 = 140 ms;
  // the first one never waits.
  const delay = index * (amplitude + 30);
  // Has to be read before the next line sets the scale to 0, or the icon would grow to nothing.
  const scale = 0.85 * icon.scale;
  scene.tweens.add({ targets: icon.setScale(0), scale, duration: 300, delay });
  scene.tweens.addCounter({
    duration: FLIGHT_DURATION,
    delay,
    // The counter moves no object itself; its progress from 0 to 1 is turned into a place on the
    // swaying path.
    onUpdate: ({ progress }) => icon.copyPosition(pointOnFlight(from, to, sway, progress)),
    // Sets off the DESTROY event that the flight waits for.
    onComplete: () => icon.destroy(),
  });
  return icon;
}

function makeIcon(scene: Phaser.Scene, picture: Picture, scaleFactor: number): Icon {
  const key = nameOf(picture);
  const size = unitOf(scene) * scaleFactor;
  // A binary loaded under the picture's name makes the icon an animated creature; otherwise it is
  // a plain image.
  if (scene.cache.binary.has(key)) {
    const speed = 0.25 * Math.random() + 0.1;
    return new CreatureObject({ scene, binary: key, texture: key, speed }).setScale(0.01 * size);
  }
  const icon = scene.add.image(0, 0, ...findPicture(scene, picture));
  // Fits the longer side and keeps the proportions: at size 1 an image of 180 by 120 gets scale
  // 0.5 and measures 90 by 60.
  return icon.setScale((ICON_SIZE * size) / Math.max(icon.width, icon.height));
}

/** Coordinates win over the object; without either there is no point. */
function findPoint(object?: Placed, x?: number, y?: number): Point | undefined {
  if (x !== undefined && y !== undefined) return { x, y };
  // An object without a scene has been destroyed and gives no point.
  return object?.scene ? object.getWorldPoint() : undefined;
}

/**
 * For an atlas the frame counts, since it names the resource: ['icons', 'coin'] gives 'coin'.
 */
const nameOf = (picture: Picture): string => (typeof picture === 'string' ? picture : picture[1]);

function glyphOf(name: string): string {
  const found = Object.entries(glyphs).filter(([resource]) => name.includes(resource));
  // When several names match, the later entry of glyphs wins: 'coin_star' gets the star.
  return found.at(-1)?.[1] ?? '';
}

function playSound(scene: Phaser.Scene, name: string): void {
  // Not exclusive: a name with both words plays both sounds.
  if (name.includes('coin')) SoundEffects.coinsCollect(scene);
  if (name.includes('star')) SoundEffects.starsCollect(scene);
}
