import { SCREEN_LEFT } from '../../device/DeviceScreen';
import type { Game } from '../../Game';
import { SceneKey } from '../SceneKey';
import { TransitionScene } from './TransitionScene';

/** Ways to change the screen that callers may name; the leaves are the one way drawn. */
export const TransitionAnimation = {
  CONNECT_HORIZONTALLY_DISCONNECT_VERTICALLY: 1,
  CONNECT_VERTICALLY_DISCONNECT_HORIZONTALLY: 2,
  BLOCK_FROM_SIDE_AND_CONTIONUE: 3,
  BLOCK_FROM_SIDE_AND_RETURNS: 4,
  ALPHA_SCALE_DOWN_UP: 5,
  ALPHA_SCALE_UP_DOWN: 6,
  SQUARES_SCALE_IN_OUT_V5H8: 7,
  BOUNDS_IN_HORIZONTALLY_BOUNDS_OFF_VERTICALLY: 8,
  SQUARES_MOVES_UP_SCALE_IN_OUT_V10H16: 9,
  CONNECT_BOUNCING_HORIZONTALLY_DISCONNECT_HORIZONTALLY: 10,
  RISING_CIRCLE_IN_OUT: 11,
  BOUNDS_IN_VERTICALLY_BOUNDS_OFF_HORIZONTALLY: 12,
  BOUNDS_IN_HORIZONTALLY_BOUNDS_OFF_90DEG: 13,
  BOUNDS_IN_VERTICALLY_BOUNDS_OFF_90DEG: 14,
  BOUNDS_IN_HORIZONTALLY_BOUNDS_OFF_45DEG: 15,
  BOUNDS_IN_VERTICALLY_BOUNDS_OFF_45DEG: 16,
  BLOCK_FROM_ZOOM_IN: 17,
  HORIZONTAL_EASE_BLOCKS: 20,
  VERTICAL_EASE_BLOCKS: 21,
} as const;

export interface TransitionOptions {
  animation?: number;
  duration?: number;
  texture?: string;
  sound?: string;
  autoStop?: boolean;
}

type Callback = (() => unknown) | undefined;

/** Hides every change of scene: `in` covers the screen and lets the caller change what lies below, `out` shows it. */
export class TransitionManager {
  readonly enum = TransitionAnimation;
  /** From the start of `in` to the end of `out`. */
  transitioning = false;
  transitionManager: TransitionScene;
  private letTaps?: () => void;
  private letScreen?: () => void;
  /** Another one whenever the game has changed it. */
  private screen = {};

  constructor(
    readonly game: Game,
    readonly animation: number = TransitionAnimation.VERTICAL_EASE_BLOCKS,
    public duration = 800,
    readonly texture = 'transition_leaves',
    readonly sound = 'leaves_sound',
  ) {
    const key = SceneKey.TRANSITION_MANAGER;
    this.transitionManager = new TransitionScene({ game, key });
    game.scene.add(key, this.transitionManager, true);
    game.events.on(SCREEN_LEFT, () => {
      this.screen = {};
    });
  }

  /** Ignored while another change is under way. */
  in(callback?: Callback, context?: unknown, _options?: TransitionOptions): Promise<void> {
    return this.transitioning ? Promise.resolve() : this.unlessLeft(this.cover(callback, context));
  }

  /** Every `in` needs one, or the screen stays covered. Where nothing covers it, there is nothing to wait for. */
  out(callback?: Callback, context?: unknown, _options?: TransitionOptions): Promise<void> {
    return this.unlessLeft(this.uncover(callback, context));
  }

  /** Like every wait, a change doesn't end for who is gone by then: the screen that asked for it. */
  private unlessLeft(change: Promise<void>): Promise<void> {
    const { screen } = this;
    return new Promise((resolve, reject) => change.then(() => screen === this.screen && resolve(), reject));
  }

  private async cover(callback: Callback, context: unknown) {
    const { game } = this;
    this.transitioning = true;
    game.scene.start(SceneKey.TRANSITION_MANAGER);
    this.bringToTop();
    this.holdScreen(); // what can still be seen under the first leaves would lead somewhere else
    game.popUpManager.destroyAll();
    game.timelineLogger.log('Transition');
    await this.transitionManager.in();
    game.tracker.transition.startSession();
    callback?.call(context);
    this.bringToTop();
  }

  private async uncover(callback: Callback, context: unknown) {
    const { game } = this;
    if (!this.transitioning) {
      callback?.call(context);
      return;
    }
    this.holdScreen();
    this.bringToTop();
    await this.transitionManager.out();
    game.tracker.transition.endSession();
    this.letAnswer();
    this.letScreen?.();
    this.letScreen = undefined;
    game.scene.stop(SceneKey.TRANSITION_MANAGER);
    try {
      callback?.call(context);
    } finally {
      this.transitioning = false; // else no later change would be let through
    }
  }

  /** The scenes below change meanwhile, so the game itself stands for it. */
  private holdScreen() {
    const { game } = this;
    this.letTaps ??= game.hold('input', game);
    this.letScreen ??= game.hold('layer', game);
  }

  /** For what is shown over the leaves and waits for the player. */
  letAnswer() {
    this.letTaps?.();
    this.letTaps = undefined;
  }

  private bringToTop() {
    this.game.scene.bringToTop(SceneKey.TRANSITION_MANAGER);
  }
}
