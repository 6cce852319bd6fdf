import type Phaser from 'phaser';
import type { BaseScene } from '../core/BaseScene';
import { animate } from '../engine/animate';
import {
  HIGHLIGHT_PARTICLE_TEXTURE,
  objectFlashConfig,
  objectSparkConfig,
  PARTICLES_ATLAS,
  ParticleFrame,
} from '../engine/particlePresets';
import { InstantHook } from '../guidance/hooks/InstantHook';
import type { GuiScene } from '../hud/GuiScene';
import type { MenuPinata } from '../prizes/pinata/MenuPinata';
import type { WheelComponent } from '../prizes/wheel/WheelComponent';
import type { SceneEmitter } from '../ui/SceneEmitter';

/** Whatever stands in the valley. */
type Thing = Phaser.GameObjects.Container | Phaser.GameObjects.Image;

/** The valley, with the things that appear in it as the player goes on. */
export interface ValleyWithElements extends BaseScene {
  gui?: GuiScene;
  emitter: SceneEmitter;
  hook_manager?: { showInstant(name: InstantHook): unknown };
  pinata?: MenuPinata;
  wheelComponent?: WheelComponent;
  minigames?: Phaser.GameObjects.Container;
  challenge?: Phaser.GameObjects.Container;
}

/** When several wait, the first of these appears first. */
export const ELEMENTS = ['pinata', 'minigames', 'challenge', 'wheelComponent'] as const;
export type MenuElement = (typeof ELEMENTS)[number];

interface Appearance {
  /** What springs up, and from which share of its height. */
  part: Thing;
  from: number;
  /** Where it sparkles, in the part's parent. */
  x: number;
  y: number;
  introduction?: InstantHook;
}

const FADE = { duration: 750, ease: 'Sine.easeIn' };
const POP = { duration: 1000, ease: 'Elastic.easeOut', easeParams: [1.5, 0.5] };

/** Lets something new pop up in the valley, with sparks. Ends when it stands there, with what then introduces it. */
export async function revealElement(
  valley: ValleyWithElements,
  name: MenuElement,
  hasParticles: boolean,
): Promise<InstantHook | undefined> {
  const element = valley[name];
  const appearance = appearanceOf(valley, name);
  if (!element || !appearance) return undefined;
  const { part, from, x, y, introduction } = appearance;
  const { scaleY } = part;
  part.scaleY = 0;
  await animate(valley, { targets: element.setAlpha(0), alpha: 1, ...FADE });
  part.scaleY = from * scaleY;
  if (hasParticles) sparkle(part, x, y);
  await animate(valley, { targets: part, scaleY, ...POP });
  if (name === 'pinata') valley.pinata?.checkToPlayAnimation();
  if (name === 'wheelComponent') valley.wheelComponent?.startWindmillRolling();
  return introduction;
}

function appearanceOf(valley: ValleyWithElements, name: MenuElement): Appearance | undefined {
  const { pinata, wheelComponent, minigames, challenge } = valley;
  if (name === 'pinata' && pinata) {
    pinata.stopHangingAnimation(true);
    return { part: pinata.pinata, from: 0.6, x: 0, y: pinata.pinata.height / 4 };
  }
  if (name === 'wheelComponent' && wheelComponent) {
    const part = wheelComponent.stopWindmillRolling().setAngle(0);
    return { part, from: 0.2, x: part.x, y: part.y, introduction: InstantHook.INTRODUCE_WINDMILL };
  }
  if (name === 'minigames' && minigames) {
    const { x, y, width, scaleY } = minigames;
    const introduction = InstantHook.INTRODUCE_MINI_GAMES;
    return { part: minigames, from: 0.6, x: x - (width * scaleY) / 7, y, introduction };
  }
  if (name === 'challenge' && challenge) {
    return { part: challenge, from: 0.7, x: challenge.x - challenge.width / 6, y: challenge.y };
  }
  return undefined;
}

/** A flash behind it and sparks before it. */
function sparkle(part: Thing, x: number, y: number) {
  const { scene, parentContainer } = part;
  const flash = scene.add.particles(x, y, HIGHLIGHT_PARTICLE_TEXTURE, objectFlashConfig(part));
  const sparks = scene.add.particles(x, y, PARTICLES_ATLAS, objectSparkConfig(part, ParticleFrame.SPARK));
  parentContainer?.addAt(flash, parentContainer.getIndex(part));
  parentContainer?.addAt(sparks, parentContainer.getIndex(part) + 1);
  for (const emitter of [flash, sparks]) emitter.once('complete', () => emitter.destroy());
  flash.explode(50);
  sparks.explode(300);
}
