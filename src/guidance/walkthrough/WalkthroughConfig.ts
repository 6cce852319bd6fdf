import { hubOf } from '../../core/hubOf';
import type { LanguageTable } from '../../core/Localization';
import { WalkthroughConfigs, type WalkthroughRecord, type WalkthroughStepConfig } from './WalkthroughConfigs';

export type WalkthroughName = keyof typeof WalkthroughConfigs;

/** A lesson in the player's language, ready to be placed and shown: a copy, which a screen may change. */
export class WalkthroughConfig implements WalkthroughRecord {
  static readonly names = {
    GARDEN: 'gardenWalkthrough',
    LEVEL_ONE: 'levelWalkthroughOne',
    LEVEL_TWO: 'levelWalkthroughTwo',
    /** There are words for it, but no lesson yet. */
    LEVEL_THREE: 'levelWalkthroughThree',
    MENU_GARDEN: 'menuGardenWalkthrough',
    MENU: 'menuWalkthrough',
    STD_SCROLL: 'spotTheDifferenceScrollWalkthrough',
  } as const satisfies Record<string, keyof LanguageTable['walkthroughs']>;

  /** As it stands in the list of lessons. */
  static getConfig(name: WalkthroughName): WalkthroughRecord {
    return { name, ...WalkthroughConfigs[name] };
  }

  readonly id: number;
  readonly steps: WalkthroughStepConfig[];

  constructor(
    /** Where it will be shown; another scene may take its place. */
    public scene: Phaser.Scene,
    readonly name: WalkthroughName,
  ) {
    const { id, steps } = WalkthroughConfigs[name];
    this.id = id;
    this.steps = structuredClone(steps);
    this.steps[0]!.message!.text = hubOf(scene).localization.walkthroughs[name] ?? '';
  }
}
