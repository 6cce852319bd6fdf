import type { BaseScene } from '../../core/BaseScene';
import type { GuiScene } from '../../hud/GuiScene';
import type { HookElement } from './copyElement';
import type { HookConfig } from './HookItem';
import type { InstantHook } from './InstantHook';

/** A screen with a heads-up display. */
export type HookedScene = BaseScene & { gui?: GuiScene };

/** Something that can be out of sight. */
type Widget = { scene?: unknown; visible: boolean; alpha: number };

/** What is worth pressing on one screen, in the order in which it is shown. */
export abstract class HookList<Scene extends HookedScene = HookedScene> {
  constructor(protected readonly scene: Scene) {}

  /** As things stand now. */
  abstract createList(): HookConfig[];

  /** Nothing when that isn't introduced here, or isn't there. */
  createInstantHook(_name: InstantHook): HookConfig | undefined {
    return undefined;
  }

  protected get texts() {
    return this.scene.game.localization.hooks;
  }

  /** Leaves out what isn't there. */
  protected hook(name: string, isWanted: unknown, reference?: HookElement, scale_up = 1.1): HookConfig[] {
    const { scene } = this;
    return isWanted && reference ? [{ name, scene: scene.gui ?? scene, reference, scale_up }] : [];
  }
}

export const isShown = <Shown extends Widget>(widget?: Shown): widget is Shown =>
  widget?.scene !== undefined && widget.visible && widget.alpha > 0;
