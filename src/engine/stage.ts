import './bends';
import Phaser from 'phaser';
import { Hub } from '../core/Hub';
import { type HubWishes, testHub } from '../core/testHub';
import { DynamicTextureManager } from './DynamicTextureManager';

const WIDTH = 1280;
const HEIGHT = 720;
const FRAME = 20;

type MouseAction = 'mousedown' | 'mousemove' | 'mouseup';

let game: Hub | undefined;
let now = 0;
let leaveHub = () => {};
/** What the engine's game has by itself. */
const ownMembers = new Set<string>();
const fingers = new Map<number, Touch>();

const channel = new MessageChannel(); // a task without the 4 ms floor of setTimeout
const settle = () =>
  new Promise<void>(ok => {
    channel.port1.onmessage = () => ok();
    channel.port2.postMessage(0);
  });

/**
 * A fresh running scene in the one game that all tests share. `scene.game` is the hub, as in the real thing:
 * `hub` names the members the test cares for, quiet stand-ins fill up the rest.
 */
export async function stage<T extends Phaser.Scene>(Type: new () => T, hub: HubWishes = {}, data: object = {}) {
  game ??= await boot();
  clear(game);
  const { cache: _, ...members } = testHub(hub).game;
  leaveHub = lend(game, { dynamicTextureManager: new DynamicTextureManager(game) }, members);
  const scene = game.scene.add('stage', Type, true, data) as T;
  if (!scene.sys.isActive()) await new Promise(ok => scene.events.once(Phaser.Scenes.Events.CREATE, ok));
  return scene;
}

/** Lets `ms` of game time pass in frames of 20 ms; promises settle after each. */
export async function play(ms: number) {
  for (const end = now + ms; now < end; ) {
    game!.loop.step((now += Math.min(FRAME, end - now)));
    await settle();
  }
}

/** Renders the scene as it is; no time passes. */
export function draw() {
  game!.step(now, (game!.loop.delta = 0));
}

export function tap(x: number, y: number) {
  mouse('mousedown', x, y);
  point('mouseup', x, y);
}

export function mouse(type: MouseAction, x: number, y: number) {
  draw(); // a new object takes input only after a step
  point(type, x, y);
}

function point(type: MouseAction, x: number, y: number) {
  game!.canvas.dispatchEvent(new MouseEvent(type, place(x, y)));
}

export function touch(type: 'touchstart' | 'touchmove' | 'touchend', identifier: number, x: number, y: number) {
  const target = game!.canvas;
  const finger = new Touch({ identifier, target, ...place(x, y) }); // without pageX it lands at 0, 0
  if (type === 'touchend') fingers.delete(identifier);
  else fingers.set(identifier, finger);
  const touches = [...fingers.values()];
  target.dispatchEvent(new TouchEvent(type, { changedTouches: [finger], touches, bubbles: true, cancelable: true }));
}

/** The colour drawn there, as 0xrrggbb. */
export function pixel(x: number, y: number) {
  let colour = 0;
  game!.renderer.snapshotPixel(x, y, found => {
    colour = (found as Phaser.Display.Color).color;
  });
  draw();
  return colour;
}

/** A plain picture under `key`, or an atlas when `frames` are named; every frame has the size and a shade of its own. */
export function texture(key: string, width: number, height: number, frames: readonly string[] = []) {
  const columns = Math.ceil(Math.sqrt(frames.length)) || 1;
  const rows = Math.ceil(frames.length / columns) || 1;
  const made = game!.textures.createCanvas(key, columns * width, rows * height)!;
  const shades = frames.length || 1;
  for (let i = 0; i < shades; i++) {
    const x = (i % columns) * width;
    const y = Math.floor(i / columns) * height;
    made.context.fillStyle = `hsl(${(i * 360) / shades} 60% 60%)`;
    made.context.fillRect(x, y, width, height);
    if (frames[i]) made.add(frames[i]!, 0, x, y, width, height);
  }
  return made.refresh();
}

/** The game's own picture or atlas under `key`; one that isn't built gives way to a plain stand-in. */
export async function asset(key: string, width: number, height: number, frames: readonly string[] = []) {
  const file = (await builtFiles()).get(key);
  if (!file) return texture(key, width, height, frames);
  const { load, textures } = game!.scene.getScene('stage');
  load.addPack({ wanted: { files: [file] } });
  await new Promise(ok => load.once(Phaser.Loader.Events.COMPLETE, ok).start());
  return textures.get(key);
}

async function boot() {
  const started = new Hub({
    type: Phaser.WEBGL,
    width: WIDTH,
    height: HEIGHT,
    banner: false,
    autoFocus: false,
    seed: ['test'],
    audio: { noAudio: true },
    input: { touch: true, activePointers: 3 },
    fps: { smoothStep: false },
    render: { antialiasGL: false },
  });
  await new Promise(ok => started.events.once(Phaser.Core.Events.READY, ok));
  const { renderNodes } = started.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  renderNodes.setMaxParallelTextureUnits(1); // else a program is compiled for each number of textures that meet
  started.loop.stop(); // no requestAnimationFrame from here on
  started.loop.resetDelta = () => {}; // a focus change would bring real time back
  started.loop.time = started.loop.lastTime = 0;
  started.loop.callback = started.headlessStep.bind(started); // updates without rendering
  for (const member of Object.keys(started)) ownMembers.add(member);
  return started;
}

function clear(game: Hub) {
  const { scene, textures } = game;
  Object.assign(scene, { isProcessing: false, _pending: [], _queue: [] }); // left behind when a test threw
  for (const { sys } of scene.getScenes(false)) scene.remove(sys.settings.key);
  for (const key of textures.getTextureKeys()) if (!key.startsWith('__')) textures.remove(key);
  leaveHub();
  for (const member of Object.keys(game)) if (!ownMembers.has(member)) Reflect.deleteProperty(game, member);
  fingers.clear();
  game.resetPointers(); // a finger that is still down would take the next press
  for (const holds of Object.values(game.holds)) for (const release of [...holds.keys()]) release();
}

/** Puts members onto the game and gives back the way to take them off again. */
function lend(target: Phaser.Game, ...members: object[]) {
  const given: PropertyDescriptorMap = Object.assign({}, ...members.map(Object.getOwnPropertyDescriptors));
  const before = Object.keys(given).map(key => [key, Object.getOwnPropertyDescriptor(target, key)] as const);
  for (const descriptor of Object.values(given)) descriptor.configurable = true;
  Object.defineProperties(target, given);
  return () => {
    for (const [key, old] of before) {
      Reflect.deleteProperty(target, key);
      if (old) Object.defineProperty(target, key, old);
    }
  };
}

type ListedFile = Phaser.Types.Loader.FileConfig;
const LISTS = ['splashAssets', 'bootAssets', 'staticAssets'].flatMap(name =>
  ['', '_daySpecific', '_nightSpecific'].map(time => name + time),
);
let listed: Promise<Map<string, ListedFile>> | undefined;

/** Pictures by key, from the asset lists of the last build. */
function builtFiles() {
  listed ??= Promise.all(LISTS.map(readList)).then(lists => new Map(lists.flat().map(file => [file.key, file])));
  return listed;
}

async function readList(name: string): Promise<ListedFile[]> {
  const answer = await fetch(`/assets/${name}.json`);
  if (!answer.ok) return [];
  const sections: Record<string, { files?: ListedFile[] }> = await answer.json();
  const files = Object.values(sections).flatMap(section => section.files ?? []);
  return files.filter(({ type }) => type === 'image' || type === 'atlas');
}

function place(x: number, y: number) {
  const { canvas, scale } = game!;
  const box = canvas.getBoundingClientRect();
  const clientX = box.left + (x * box.width) / scale.width;
  const clientY = box.top + (y * box.height) / scale.height;
  return { clientX, clientY, pageX: clientX + scrollX, pageY: clientY + scrollY, bubbles: true };
}
