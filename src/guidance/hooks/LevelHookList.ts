import type { HookConfig } from './HookItem';
import { HookList, isShown } from './HookList';
import { InstantHook } from './InstantHook';

/** Fewer coins than these are worth a word. */
export const FEW_COINS = 50;

/** In a level: how to zoom, and the hints. */
export class LevelHookList extends HookList {
  createList(): HookConfig[] {
    const { coins, objectivesButton, hint, flash_hint } = this.scene.gui ?? {};
    const hasFewCoins = isShown(coins) && coins.config.value <= FEW_COINS;
    const hasNews = isShown(objectivesButton) && objectivesButton.exclamationMark;
    return [
      ...this.zoom(),
      ...this.hook('coins', hasFewCoins, coins?.background, 1.07),
      ...this.hook('objectives', hasNews, objectivesButton?.button_body),
      ...this.hook('hint', isShown(hint), hint?.hint_btn.button_body, 1.4),
      ...this.hook('flash_hint', isShown(flash_hint), flash_hint?.hint_btn.button_body, 1.4),
    ];
  }

  override createInstantHook(name: InstantHook): HookConfig | undefined {
    const { gui } = this.scene;
    if (!gui) return undefined;
    const { timer, flash_hint, auto_hint } = gui;
    const once = { name, scene: gui, repeat: 1 };
    const message = this.texts.newHintUnlocked;
    if (name === InstantHook.INTRODUCE_TIMER && timer) {
      const words = gui.game.localization.gui.findItemsTimeoutMessage.replace(/ *\n */, '\n');
      return { ...once, reference: timer.timer_background, message: words, closesWithTap: true };
    }
    if (name === InstantHook.INTRODUCE_FLASH_HINT && flash_hint)
      return { ...once, reference: flash_hint.hint_btn.button_body, message, scale_up: 1.4 };
    if (name === InstantHook.INTRODUCE_AUTO_HINT && auto_hint) {
      const { width, height } = gui.scale;
      return { ...once, message, x: width - 0.2 * 1.777 * height, y: auto_hint.getWorldPoint().y };
    }
    return undefined;
  }

  /** Two fingers that spread, at the lower edge. */
  private zoom(): HookConfig[] {
    const { gui } = this.scene;
    if (!gui) return [];
    const { width, height } = gui.scale;
    const scale = 0.25 * gui.game.responsiveValue;
    const figure = { texture: 'zoomHandCreature', x: 0.75 * width, y: 1.03 * height, scale };
    return [{ name: 'zoom', scene: gui, figure, duration: 4500, repeat: 1 }];
  }
}
