import type { Game } from '../Game';
import { SceneKey } from './SceneKey';

type Hub = Pick<Game, 'resourceManager' | 'playerData' | 'speedrun_is_enabled' | 'god_mode'> & {
  scene: { getScene(key: string): unknown };
};
interface HintButton {
  updateHintText(): void;
}

const HINTS = ['hints', 'flash_hints', 'auto_hints'] as const;

/** Commands for the browser's console, as in `game.updateCoins(500)`. */
export class DevCheats {
  constructor(
    private readonly game: Hub,
    private readonly element_manager?: { showAll(): void },
  ) {
    Object.assign(game, this.commands());
  }

  private commands() {
    const commands = {
      updateStars: (amount = 1000) => this.give('stars', amount),
      updateCoins: (amount = 1000) => this.give('coins', amount),
      updateSuns: (amount = 500) => this.give('suns', amount),

      speedRun: (on = true) => {
        this.game.speedrun_is_enabled = on;
        return `speedrun ${on ? 'ENABLED' : 'DESABLED'}`;
      },

      unlockAll: (speedRun = false) => {
        if (speedRun) commands.speedRun();
        this.game.god_mode = true;
        if (!this.element_manager) return;
        this.element_manager.showAll();
        return 'unlock all!';
      },

      nutterTools: (coins = 10000, hints = 25, stars = 0) => {
        this.give('coins', coins);
        commands.updateHints(hints, hints, hints);
        if (stars) this.give('stars', stars);
        this.game.playerData.save();
        return `updated coins by ${coins}, hints by ${hints} and stars by ${stars}`;
      },

      hintMode: (amount = 99) => {
        commands.updateHints(amount, amount, amount);
        return `updated all hints by ${amount}`;
      },

      updateHints: (hints = 1, flash = 0, auto = 0) => {
        this.give('hints', hints);
        this.give('flash_hints', flash);
        this.give('auto_hints', auto);
        this.refreshHintButtons();
        return `updated hints by ${hints}, flash_hints by ${flash} and auto_hints by ${auto}`;
      },

      takeAll: () => {
        commands.nutterTools(99999, 99999, 99999);
        commands.updateSuns(10000);
        return 'updated resources by 99999';
      },

      giveAll: () => {
        for (const name of ['coins', ...HINTS, 'stars']) this.give(name, -this.held(name));
        this.refreshHintButtons();
        return 'You give up all your resources!';
      },

      showAll: () => {
        const names = ['coins', 'stars', ...HINTS, 'suns'];
        return Object.fromEntries(names.map(name => [name, this.held(name)]));
      },

      GOD_MOD: () => {
        commands.unlockAll();
        commands.takeAll();
        return 'GOD MOD!!!';
      },
    };
    return commands;
  }

  private held(name: string) {
    return this.game.resourceManager.getResource(name)?.value ?? 0;
  }

  private give(name: string, amount: number) {
    this.game.resourceManager.updateResource(name, amount);
    return `updated ${name} by ${amount}`;
  }

  private refreshHintButtons() {
    const gui = this.game.scene.getScene(SceneKey.GUI) as Partial<Record<string, HintButton>> | null;
    for (const name of ['hint', 'flash_hint', 'auto_hint']) gui?.[name]?.updateHintText();
  }
}
