import { AnimatedNineslice, type NinesliceConfig } from './AnimatedNineslice';
import { NinesliceBlueprint } from './NinesliceBlueprint';

export type BlueprintNinesliceConfig = Omit<NinesliceConfig, 'texture'> & {
  texture?: string;
  /** Gives texture, corners and margin. */
  nineslice?: NinesliceBlueprint;
};

/** An animated panel picture in one of the game's named designs. */
export class BlueprintNineslice extends AnimatedNineslice {
  static readonly NinesliceBlueprint = NinesliceBlueprint;

  constructor({ nineslice, texture = '', ...config }: BlueprintNinesliceConfig) {
    super({ texture, ...config, ...nineslice });
  }
}
