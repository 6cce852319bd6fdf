import { Figure, type FigureConfig, NATURAL_SPEED } from './Figure';

/** A looping figure that joins its scene at once: flowers, caterpillars, coins on their way to the counter. */
export class CreatureObject extends Figure {
  static readonly Config = { speed: NATURAL_SPEED, scaleX: 1, scaleY: 1 };

  constructor(config: FigureConfig) {
    super({ ...CreatureObject.Config, ...config });
    config.scene.add.existing(this);
  }
}
