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

/** Gives the player one kind of hint after the other as the levels rise, and knows which buttons a level gets. */
export class HintUnlocker {
  constructor(private readonly game: Hub) {}

  private get global() {
    return this.game.playerData.getGlobal();
  }

  hintIsUnlocked(kind: UnlockedKind) {
    return this.global.unlocked_hints[kind];
  }

  /** Each kind that is due comes with a first stock. Gives back those that are new. */
  unlockHints(): UnlockedKind[] {
    const { hint_unlock_level, auto_hint_unlock_level, flash_hint_unlock_level } = this.game.constant.hints;
    const levels = { hint: hint_unlock_level, auto_hint: auto_hint_unlock_level, flash_hint: flash_hint_unlock_level };
    const due = (Object.keys(levels) as UnlockedKind[]).filter(
      kind => !this.hintIsUnlocked(kind) && this.global.global_level >= levels[kind],
    );
    for (const kind of due) {
      this.global.unlocked_hints[kind] = true;
      this.game.resourceManager.updateResource(`${kind}s`, this.game.economy.getValue(`${kind}_starting_value`));
    }
    return due;
  }

  /** Every few levels, whoever has run out of auto hints gets some: once per level, however often it is replayed. */
  giveAutoHints() {
    const { constant, economy, resourceManager } = this.game;
    const { auto_hint_unlock_level, auto_hint_reward_after_levels } = constant.hints;
    const { global } = this;
    const level = global.global_level;
    const passed = level - auto_hint_unlock_level;
    if (!this.hintIsUnlocked('auto_hint') || global.auto_hint_rewarded_at_level === level) return;
    global.auto_hint_rewarded_at_level = undefined;
    if (passed <= 0 || passed % auto_hint_reward_after_levels || resourceManager.getResource('auto_hints')?.value)
      return;
    global.auto_hint_rewarded_at_level = level;
    resourceManager.updateResource('auto_hints', economy.getValue('auto_hint_reward_value'));
  }

  /** The buttons stand side by side, the newest kind furthest from the edge. */
  hintGuiConfigs(isOneItem: boolean, { strip, screen }: Places): HintConfigs {
    const { economy } = this.game;
    const toDesign = 1920 / screen.width;
    const gap = (290 * screen.height) / screen.width;
    const last = EDGE - (strip.width / 2) * toDesign;
    const hasFlash = this.hintIsUnlocked('flash_hint');
    const configs: HintConfigs = {};
    if (this.hintIsUnlocked('hint'))
      configs.hint = {
        x: hasFlash ? last : (strip.x + strip.width / 2) * toDesign,
        y: Y,
        texture: [SpritesheetKey.GUI, 'hint_icon_default'],
        cost: economy.getValue('normal_hint_vip_price'),
      };
    if (hasFlash && !isOneItem)
      configs.flashHint = {
        x: last - gap,
        y: Y,
        hint_type: 'flash_hint',
        texture: [SpritesheetKey.GUI, 'hint_icon_flash'],
        cost: economy.getValue('flash_hint_vip_price'),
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
