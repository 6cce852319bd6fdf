import { SceneKey } from '../../core/SceneKey';
import type { Game } from '../../Game';

/** What the queue needs of a tooltip. */
export interface QueuedTooltip {
  /** Empty once the tooltip is destroyed. */
  readonly scene?: { readonly time: { delayedCall(delay: number, callback: () => void): { remove(): void } } };
  /** True until the tooltip starts to hide. */
  readonly isActive: boolean;
  readonly isInitialized: boolean;
  readonly delay: number;
  initialize(): Promise<void>;
  hideAndDestroy(): Promise<void>;
  destroy(): void;
}

type Hub = Pick<Game, 'isFree'> & {
  scene: { getScene(key: string): unknown };
  walkthroughManager?: Pick<Game['walkthroughManager'], 'runningWalkthrough'>;
};

const TAG = '[TOOLTIP-MNG] - ';
const RETRY_DELAY = 1000;
const POSTPONEMENT = 4000;

/** Shows tooltips one at a time, each after its delay, and never over a popup or a lesson. */
export class TooltipManager {
  /** The next one to be shown first; the one on screen stays in until it hides. */
  tooltips: QueuedTooltip[] = [];
  /** A tooltip is on screen or about to be. */
  tooltipIsActive = false;
  nextTooltipActivating = false;
  showingNextCall?: { remove(): void };
  private upcoming?: QueuedTooltip;

  constructor(readonly game: Hub) {}

  addToQueue(tooltips: QueuedTooltip | QueuedTooltip[], isPriority = false): void {
    if (!this.tooltips.length) {
      this.cancelShow();
      this.tooltipIsActive = false;
    }
    const added = [tooltips].flat();
    this.tooltips = isPriority ? [...added, ...this.tooltips] : [...this.tooltips, ...added];
  }

  remove(tooltips: QueuedTooltip | QueuedTooltip[]): void {
    const removed = [tooltips].flat();
    this.tooltips = this.tooltips.filter(tooltip => !removed.includes(tooltip));
    if (this.upcoming && removed.includes(this.upcoming)) this.cancelShow(); // its clock may have stopped with its scene
    if (!this.tooltips.some(({ isActive, isInitialized }) => isActive && isInitialized)) this.showNext();
  }

  removeAll(): void {
    this.remove(this.tooltips);
  }

  hideAndRemoveAll(): void {
    for (const tooltip of this.tooltips) void tooltip.hideAndDestroy();
    this.removeAll();
  }

  /** Arranges the show of the first tooltip, unless it is on screen already. */
  showNext(extraDelay = 0): void {
    const next = this.tooltips.find(({ isActive }) => isActive);
    if (!next?.scene || next.isInitialized || this.nextTooltipActivating) return;
    this.nextTooltipActivating = true;
    this.upcoming = next;
    this.showingNextCall = next.scene.time.delayedCall(next.delay + extraDelay, () => this.show(next));
  }

  /** The player is busy: the next tooltip waits a little longer. */
  postpone(): void {
    this.cancelShow();
    console.log(TAG, 'postponing');
    this.showNext(POSTPONEMENT);
  }

  private show(tooltip: QueuedTooltip): void {
    this.cancelShow();
    if (tooltip.isInitialized || !tooltip.isActive)
      this.showNext(); // its owner was faster
    else if (this.isScreenTaken()) this.showNext(RETRY_DELAY);
    else this.open(tooltip);
  }

  private open(tooltip: QueuedTooltip): void {
    console.log(TAG, 'Tooltip cycled');
    this.tooltipIsActive = true;
    tooltip.initialize().catch(error => {
      console.error(TAG, 'a tooltip failed to show', error);
      tooltip.destroy();
      this.showNext();
    });
  }

  private isScreenTaken(): boolean {
    const { isFree, scene, walkthroughManager } = this.game;
    const display = scene.getScene(SceneKey.GUI) as { visibilityCounter?: number } | null;
    return !isFree || Boolean(walkthroughManager?.runningWalkthrough || display?.visibilityCounter);
  }

  private cancelShow(): void {
    this.showingNextCall?.remove();
    this.showingNextCall = undefined;
    this.upcoming = undefined;
    this.nextTooltipActivating = false;
  }
}
