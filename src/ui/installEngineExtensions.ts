import Phaser from 'phaser';
import { randomElement } from '../core/randomElement';
import { ContainerExtensions } from '../engine/ContainerExtensions';
import { getPixelsData } from '../engine/getPixelsData';
import { registerParticleFactories } from '../engine/particleFactories';
import { VerdaText } from './texts/VerdaText';
import { Tooltip } from './tooltips/Tooltip';
import type { TooltipConfig } from './tooltips/TooltipConfig';

type Factory = { scene: Phaser.Scene };
type TextArguments = ConstructorParameters<typeof VerdaText> extends [Phaser.Scene, ...infer Rest] ? Rest : never;

declare global {
  interface Array<T> {
    /** One element at random; nothing of an empty list. */
    getRandom(): T | undefined;
  }

  namespace Phaser.GameObjects {
    interface GameObjectFactory {
      verdaText(...text: TextArguments): VerdaText;
      tooltip(config: Omit<TooltipConfig, 'scene'>): Tooltip;
    }
  }
}

/** Puts the game's own tools where every scene finds the engine's. Runs once, before the first scene. */
export function installEngineExtensions(): void {
  const { Container, GameObjectFactory } = Phaser.GameObjects;
  Object.assign(Container.prototype, ContainerExtensions);
  Object.assign(GameObjectFactory.prototype, { verdaText });
  registerParticleFactories();
  GameObjectFactory.register('tooltip', tooltip);
  Object.assign(Phaser.Textures.TextureManager.prototype, { getPixelsData });
  addGetRandomMethodToArray();
}

function verdaText(this: Factory, ...text: TextArguments) {
  return new VerdaText(this.scene, ...text);
}

function tooltip(this: Factory, config: Omit<TooltipConfig, 'scene'>) {
  return new Tooltip({ ...config, scene: this.scene });
}

/** Not enumerable, or loops over the keys of a list would meet it. */
export function addGetRandomMethodToArray(): void {
  Object.defineProperty(Array.prototype, 'getRandom', {
    configurable: true,
    writable: true,
    value<T>(this: T[]): T | undefined {
      return randomElement(this);
    },
  });
}
