import Phaser from 'phaser';
import { LevelMode } from '../../core/LevelMode';
import { SceneKey } from '../../core/SceneKey';
import { GardenHookList } from './GardenHookList';
import { HookItem } from './HookItem';
import type { HookedScene, HookList } from './HookList';
import type { InstantHook } from './InstantHook';
import { LevelHookList } from './LevelHookList';
import { MainMenuHookList } from './MainMenuHookList';

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const TAG = '[HookManager] -';
const PAUSE = 500;
const NEXT_LOOK = 1000;
/** After so many lists with nothing to show, it gives up. */
const CHANCES = 3;

const lists: Partial<Record<string, new (scene: HookedScene) => HookList>> = {
  [SceneKey.MAIN_MENU]: MainMenuHookList,
  [SceneKey.GARDEN_SCENE]: GardenHookList,
  ...Object.fromEntries(Object.values(LevelMode).map(({ key }) => [key, LevelHookList])),
};

function listOf(scene: HookedScene): HookList | undefined {
  const List = lists[scene.sys.settings.key];
  return List && new List(scene);
}

/** When the player hesitates, something worth pressing swells and shines, one thing after the other. */
export class HookManager {
  /** Made anew only when it's needed: a display that has just come back is still fading in. */
  private hooks?: HookItem[];
  private current?: HookItem;
  private timeout?: Phaser.Time.TimerEvent;
  private emptyLists = 0;
  /** Features are introduced one after the other. */
  private introductions = Promise.resolve();
  private introduced?: HookItem;
  private isDestroyed = false;

  constructor(
    readonly scene: HookedScene,
    /** How long nobody touches the screen before. */
    readonly delay = 5000,
    private readonly list = listOf(scene),
  ) {
    this.addEvents();
    this.resetTimeout();
  }

  destroy() {
    if (this.isDestroyed) return;
    this.isDestroyed = true;
    this.removeEvents();
    this.stopTimeout();
    this.hideHooks();
    this.introduced?.hide();
  }

  private get game() {
    return this.scene.game;
  }

  /** Something else has the screen, or the player's finger. */
  possibleScreenBlocker(): boolean {
    const { game, scene } = this;
    if (scene.input.activePointer.isDown || scene.gui?.visibilityCounter) return true;
    return !game.isFree || game.hook_blocker || game.walkthroughManager.runningWalkthrough;
  }

  // ---- one after the other ----

  private createHooks(): HookItem[] {
    return this.list?.createList().map(config => new HookItem(config)) ?? [];
  }

  private resetTimeout(delay = this.delay) {
    this.wait(delay, () => this.show());
  }

  private stopTimeout() {
    this.timeout?.remove();
  }

  private wait(delay: number, then: () => unknown) {
    this.stopTimeout();
    if (!this.isDestroyed) this.timeout = this.scene.time.delayedCall(delay, () => void then());
  }

  private show() {
    if (this.possibleScreenBlocker()) return this.screenBlockerCheck();
    this.hooks ??= this.createHooks();
    const [next] = this.hooks;
    return next ? this.play(next, this.hooks) : this.lookForMore();
  }

  private lookForMore() {
    this.emptyLists += 1;
    this.hooks = undefined;
    if (this.emptyLists === CHANCES) this.destroy();
    this.resetTimeout();
  }

  private async play(hook: HookItem, hooks: readonly HookItem[]) {
    this.current = hook;
    const play = this.run(hook);
    const others = hooks.filter(other => other !== hook);
    this.hooks = hook.repeat ? [...others, hook] : others;
    await play;
    if (this.current !== hook) return; // a tap ended it, and has set the clock anew
    this.current = undefined;
    this.resetTimeout(PAUSE);
  }

  /** One that breaks off is never tried again. */
  private async run(hook: HookItem) {
    try {
      await hook.startAnimation();
    } catch (error) {
      console.warn(TAG, 'a hook broke off:', error);
      hook.hide();
      this.hooks = this.hooks?.filter(other => other !== hook);
    }
  }

  private hideHooks() {
    const { current } = this;
    this.current = undefined;
    current?.hide();
  }

  /** Waits until the screen is free, and then for the whole idle time. */
  private screenBlockerCheck() {
    this.hideHooks();
    this.wait(NEXT_LOOK, () => (this.possibleScreenBlocker() ? this.screenBlockerCheck() : this.resetTimeout()));
  }

  // ---- touches, and the display ----

  private addEvents() {
    const { scene } = this;
    scene.events.once(Phaser.Scenes.Events.DESTROY, this.destroy, this);
    scene.gui?.input.on(POINTER_DOWN, this.stopHooks, this).on(POINTER_UP, this.restartHooks, this);
    scene.gui?.emitter.on('hide_gui_elements', this.hideHooks, this);
    scene.gui?.emitter.on('show_gui_elements', this.showGuiElements, this);
  }

  private removeEvents() {
    const { scene } = this;
    scene.events.off(Phaser.Scenes.Events.DESTROY, this.destroy, this);
    scene.gui?.input?.off(POINTER_DOWN, this.stopHooks, this).off(POINTER_UP, this.restartHooks, this);
    scene.gui?.emitter.off('hide_gui_elements', this.hideHooks, this);
    scene.gui?.emitter.off('show_gui_elements', this.showGuiElements, this);
  }

  private stopHooks() {
    if (!this.introduced) this.screenBlockerCheck();
  }

  private restartHooks() {
    if (this.introduced) return;
    this.hideHooks();
    if (this.possibleScreenBlocker()) this.screenBlockerCheck();
    else this.resetTimeout();
  }

  /** Another layer may still lie over the display. */
  private showGuiElements() {
    if (this.scene.gui?.visibilityCounter) return;
    this.hooks = undefined;
    this.restartHooks();
  }

  // ---- something new ----

  /** Introduces a feature at once, whatever else there is on the screen. No tap ends it. */
  showInstant(name: InstantHook): Promise<void> {
    this.introductions = this.introductions.then(() => this.introduce(name));
    return this.introductions;
  }

  private async introduce(name: InstantHook) {
    const config = this.isDestroyed ? undefined : this.list?.createInstantHook(name);
    if (!config) {
      console.warn(TAG, 'No Instant Hook:', name);
      return;
    }
    this.stopTimeout();
    this.hideHooks();
    this.introduced = new HookItem(config);
    await this.run(this.introduced);
    this.introduced = undefined;
    this.resetTimeout();
  }
}
