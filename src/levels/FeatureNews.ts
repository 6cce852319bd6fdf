import type { HintKind } from '../core/HiddenSceneEvents';
import { InstantHook } from '../guidance/hooks/InstantHook';
import type { HiddenObjectScene } from './HiddenObjectScene';

const { INTRODUCE_TIMER, INTRODUCE_FLASH_HINT, INTRODUCE_AUTO_HINT } = InstantHook;

/** The clock and new hints say what they are for when they first appear, once the level has begun. */
export class FeatureNews {
  private readonly waiting: InstantHook[] = [];

  constructor(private readonly scene: HiddenObjectScene) {}

  introduceTimer() {
    this.add(INTRODUCE_TIMER);
  }

  /** The plain hint needs no words. */
  introduceHint(kind: HintKind = 'flash_hint') {
    if (kind === 'flash_hint') this.add(INTRODUCE_FLASH_HINT);
    if (kind === 'auto_hint') this.add(INTRODUCE_AUTO_HINT);
  }

  private add(hook: InstantHook) {
    this.waiting.push(hook);
    this.tell();
  }

  /** Where the way to play has just been explained, hints have to speak for themselves. */
  tell() {
    const { hook_manager, introShowed } = this.scene;
    if (!hook_manager) return;
    for (const hook of this.waiting.splice(0))
      if (!introShowed || hook === INTRODUCE_TIMER) void hook_manager.showInstant(hook);
  }
}
