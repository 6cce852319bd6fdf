import type { HintKind } from '../core/HiddenSceneEvents';
import type { Game } from '../Game';
import { SpritesheetKey } from '../ui/SpritesheetKey';

/** What the display needs to build one hint button. */
export interface HintConfig {
  x: number;
  y: number;
  /** The plain hint has none. */
  hint_type?: 'flash_hint' | 'auto_hint';
  texture: readonly [string, string];
  /** Coins for one more, once none is left. */
  cost?: number;
}

export interface HintConfigs {
  hint?: HintConfig;
  flashHint?: HintConfig;
  autoHint?: HintConfig;
}

type UnlockedKind = Exclude<HintKind, 'walkthrough'>;
type Hub = Pick<Game, 'playerData' | 'economy' | 'resourceManager' | 'constant'>;

/** The strip beside the picture and the screen, both in pixels. */
interface Places {
  strip: { x: number; width: number };
  screen: { width: number; height: number };
}

const Y = 963;
/** Where the last button would stand if the strip had no width. */
const EDGE = 1970;

const KINDS: readonly UnlockedKind[] = ['hint', 'auto_hint', 'flash_hint'];

/** Gives the player one kind of hint after the other as the levels rise, and knows which buttons a level gets. */
export class HintUnlocker {
  /** Names of the prices. Auto hints can't be bought. */
  static readonly ECONOMY_PRICE = { hint: 'normal_hint_vip_price', flash_hint: 'flash_hint_vip_price' } as const;

  constructor(
    private readonly game: Hub,
    /** Tells the player of a new kind. */
    private readonly greet: (kind: UnlockedKind) => unknown = () => {},
  ) {}

  private get global() {
    return this.game.playerData.getGlobal();
  }

  get global_level() {
    return this.global.global_level;
  }

  get unlocked_hints() {
    return this.global.unlocked_hints;
  }

  get all_hints_are_unlocked() {
    return KINDS.every(kind => this.hintIsUnlocked(kind));
  }

  /** The level at which auto hints were given last. */
  get auto_hint_rewarded_lvl() {
    return this.global.auto_hint_rewarded_at_level ?? 0;
  }

  set auto_hint_rewarded_lvl(level: number | undefined) {
    this.global.auto_hint_rewarded_at_level = level;
  }

  /** From which level on there is which kind. */
  get available(): Record<UnlockedKind, { at_level: number }> {
    const { hint_unlock_level, auto_hint_unlock_level, flash_hint_unlock_level } = this.game.constant.hints;
    return {
      hint: { at_level: hint_unlock_level },
      auto_hint: { at_level: auto_hint_unlock_level },
      flash_hint: { at_level: flash_hint_unlock_level },
    };
  }

  hintIsUnlocked(kind: UnlockedKind) {
    return this.unlocked_hints[kind];
  }

  permissionToUnlock(kind: UnlockedKind = 'hint', criterion = 'at_level') {
    if (this.hintIsUnlocked(kind) || criterion !== 'at_level') return false;
    return this.global_level >= this.available[kind].at_level;
  }

  unlockHints() {
    for (const kind of KINDS) if (this.permissionToUnlock(kind)) this.unlockSingleHint(kind);
  }

  /** It comes with a first stock. */
  unlockSingleHint(kind: UnlockedKind) {
    this.unlocked_hints[kind] = true;
    this.game.resourceManager.updateResource(`${kind}s`, this.game.economy.getValue(`${kind}_starting_value`));
    this.greet(kind);
  }

  /** Every few levels, whoever has run out of auto hints gets some: once per level, however often it is replayed. */
  giveAutoHints() {
    const { constant, economy, resourceManager } = this.game;
    const { auto_hint_unlock_level, auto_hint_reward_after_levels } = constant.hints;
    const { global_level: level } = this;
    const passed = level - auto_hint_unlock_level;
    if (!this.hintIsUnlocked('auto_hint') || this.auto_hint_rewarded_lvl === level) return;
    this.auto_hint_rewarded_lvl = undefined;
    if (passed <= 0 || passed % auto_hint_reward_after_levels || resourceManager.getResource('auto_hints')?.value)
      return;
    this.auto_hint_rewarded_lvl = level;
    resourceManager.updateResource('auto_hints', economy.getValue('auto_hint_reward_value'));
  }

  /** The buttons stand side by side, the newest kind furthest from the edge. */
  hintGuiConfigs(isOneItem: boolean, { strip, screen }: Places): HintConfigs {
    const { economy } = this.game;
    const toDesign = 1920 / screen.width;
    const gap = (290 * screen.height) / screen.width;
    const last = EDGE - (strip.width / 2) * toDesign;
    const hasFlash = this.hintIsUnlocked('flash_hint') && !isOneItem;
    const configs: HintConfigs = {};
    if (this.hintIsUnlocked('hint'))
      configs.hint = {
        x: hasFlash ? last : (strip.x + strip.width / 2) * toDesign,
        y: Y,
        texture: [SpritesheetKey.GUI, 'hint_icon_default'],
        cost: economy.getValue(HintUnlocker.ECONOMY_PRICE.hint),
      };
    if (hasFlash)
      configs.flashHint = {
        x: last - gap,
        y: Y,
        hint_type: 'flash_hint',
        texture: [SpritesheetKey.GUI, 'hint_icon_flash'],
        cost: economy.getValue(HintUnlocker.ECONOMY_PRICE.flash_hint),
      };
    if (this.hintIsUnlocked('auto_hint'))
      configs.autoHint = {
        x: last - 2 * gap,
        y: Y,
        hint_type: 'auto_hint',
        texture: [SpritesheetKey.GUI, 'hint_icon_auto'],
      };
    return configs;
  }
}
