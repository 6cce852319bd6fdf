import { EventEmitter } from 'eventemitter3';
import { PopupEvents } from './PopupEvents';

/** What the queue needs of a popup. */
export interface QueuedPopup {
  /** Empty once the popup is destroyed. */
  readonly scene?: object | undefined;
  /** False when its scene is going or gone. */
  readonly canOpen: boolean;
  initialize(): unknown;
  once(event: string, handler: () => void): unknown;
  removeAllListeners(): unknown;
  onCancel(): unknown;
  destroy(): void;
}

const TAG = ['%c[PPMNG]', 'color: #aaff00'];

/** Shows the queued popups one at a time, in the order in which they came. */
export class PopUpManager {
  static readonly Events = {
    /** The last queued popup is gone. */
    ALL_POPUPS_CLEARED: 'allPopupsCleared',
    ALL_POPUPS_DESTROYED: 'allPopupsDestroyed',
    ALL_POPUPS_CANCELLED: 'allPopupsCanceled',
    /** The next popup is about to open. */
    POPUP_CYCLED: 'popupCycled',
  } as const;

  readonly events = PopUpManager.Events;
  readonly emitter = new EventEmitter();
  /** The open popup first, behind it those that wait. */
  activePopups: QueuedPopup[] = [];
  private opened?: QueuedPopup;

  /** Whether the first popup is on screen. A popup that went down unheard doesn't hold up the others. */
  get popupIsOpened(): boolean {
    return this.opened?.scene !== undefined && this.activePopups.includes(this.opened);
  }

  addToQueue(popup: QueuedPopup): void {
    this.activePopups = [...this.activePopups, popup];
    this._cyclePopup();
  }

  /** Destroys every queued popup; those that wait never open. */
  destroyAll(removeListeners = false): void {
    this.clear(removeListeners, popup => popup.destroy());
    this.emitter.emit(this.events.ALL_POPUPS_DESTROYED);
  }

  /** Closes every queued popup as if the player had done it. */
  cancelAll(removeListeners = false): void {
    this.clear(removeListeners, popup => popup.onCancel());
    this.emitter.emit(this.events.ALL_POPUPS_CANCELLED);
  }

  /** Ends when no popup is open or waits any more, however they went. */
  untilEmpty(): Promise<void> {
    const { ALL_POPUPS_CLEARED, ALL_POPUPS_DESTROYED, ALL_POPUPS_CANCELLED } = this.events;
    const ends = [ALL_POPUPS_CLEARED, ALL_POPUPS_DESTROYED, ALL_POPUPS_CANCELLED];
    return new Promise(resolve => {
      const end = () => {
        for (const event of ends) this.emitter.off(event, end);
        resolve();
      };
      for (const event of ends) this.emitter.on(event, end);
    });
  }

  private clear(removeListeners: boolean, end: (popup: QueuedPopup) => unknown): void {
    const popups = this.activePopups;
    this.activePopups = []; // first, so that no popup's end opens the next one
    for (const popup of popups) {
      if (!popup.scene) continue;
      if (removeListeners) popup.removeAllListeners();
      attempt(() => end(popup));
    }
  }

  private _cyclePopup(): void {
    if (this.popupIsOpened) return;
    this.activePopups = this.activePopups.filter(popup => popup.scene && popup.canOpen);
    const next = this.activePopups[0];
    if (!next) {
      this.emitter.emit(this.events.ALL_POPUPS_CLEARED);
      return;
    }
    this.opened = next;
    console.log(...TAG, 'popup cycled');
    this.emitter.emit(this.events.POPUP_CYCLED);
    void this.open(next);
  }

  private async open(popup: QueuedPopup): Promise<void> {
    let isShown = false;
    popup.once(PopupEvents.OPENED, () => {
      isShown = true;
    });
    popup.once(PopupEvents.DESTROY, () => this._shiftElement(popup));
    await undefined; // a new popup's constructor has to end first, with all its subclasses add
    if (!popup.scene) return;
    try {
      const opening = popup.initialize();
      if (!popup.scene) this._shiftElement(popup); // it declined to open
      await opening;
    } catch (error) {
      console.error(...TAG, 'a popup failed to open', error);
      if (isShown) return;
      attempt(() => popup.destroy());
      this._shiftElement(popup);
    }
  }

  private _shiftElement(popup: QueuedPopup): void {
    if (!this.activePopups.includes(popup)) return;
    console.log(...TAG, 'panel was cleared and shifted');
    this.activePopups = this.activePopups.filter(other => other !== popup);
    if (this.opened === popup) this.opened = undefined;
    this._cyclePopup();
  }
}

/** One popup's broken end must not keep the others from theirs. */
function attempt(end: () => unknown): void {
  try {
    end();
  } catch (error) {
    console.error(...TAG, 'a popup failed to close', error);
  }
}
