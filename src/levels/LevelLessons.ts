import type Phaser from 'phaser';
import { WalkthroughConfig } from '../guidance/walkthrough/WalkthroughConfig';
import type { WalkthroughStep } from '../guidance/walkthrough/WalkthroughStep';
import { HandPointer } from '../ui/HandPointer';
import { ScrollableCamera } from '../ui/layout/ScrollableCamera';
import type { HiddenObjectScene } from './HiddenObjectScene';

const { LEVEL_ONE, LEVEL_TWO, STD_SCROLL } = WalkthroughConfig.names;
/** The item that the first lesson points at: low enough for the words above it. */
const SHOWN_ITEM = 3;
const ABOVE_ITEM = { arrow: 150, message: 550 };
/** A wider screen shows the whole picture. */
const WIDEST_TO_SCROLL = 2;

/** Teaches a new player to find things and to move the picture, each once. */
export class LevelLessons {
  constructor(private readonly level: HiddenObjectScene) {}

  private get manager() {
    return this.level.game.walkthroughManager;
  }

  private get isFirstLevel() {
    return this.level.globalLevel === 1 && !this.level.fromDaily && !this.level.game.speedrun_is_enabled;
  }

  /** Who moves the picture without being told needs no lesson in it. */
  watchForScrolling() {
    const { hiddenScene } = this.level;
    hiddenScene.scrollableCamera.on(ScrollableCamera.Events.PAN_END, (x: number, y: number) => {
      if (x || y) hiddenScene.sceneScrolled = true;
    });
  }

  teachToFind() {
    const { hiddenScene } = this.level;
    const item = hiddenScene.stagedItems[SHOWN_ITEM];
    const place = item && hiddenScene.itemOnScreen(item.item_id);
    const config = new WalkthroughConfig(hiddenScene, LEVEL_ONE);
    if (!this.isFirstLevel || !place || this.manager.isFinished(config.id)) return;
    const { width, height } = hiddenScene.scale;
    const x = (place.x * 1920) / width;
    const y = (place.y * 1080) / height;
    const [{ point, arrow, message }] = config.steps as [Required<(typeof config.steps)[0]>];
    Object.assign(point, { x, y });
    Object.assign(arrow, { x, y: y - ABOVE_ITEM.arrow });
    Object.assign(message, { x, y: y - ABOVE_ITEM.message });
    this.start(config);
    item.createBodyGlow();
    item.addBodyGlowTween('walkthrough');
  }

  /** In the first level, after the second find. */
  remindOfScrolling() {
    const { scale, hiddenScene, hiddenService } = this.level;
    const { length } = hiddenService.collected_items;
    const isWide = scale.width / scale.height > WIDEST_TO_SCROLL;
    if (!this.isFirstLevel || length !== 2 || hiddenScene.sceneScrolled || isWide) return;
    this.teachToScroll(LEVEL_TWO);
  }

  /** A hand drags across the screen. The player can go on meanwhile; the next tap ends it. */
  teachToScroll(name: typeof LEVEL_TWO | typeof STD_SCROLL = STD_SCROLL) {
    const { gui, game } = this.level;
    const config = new WalkthroughConfig(gui, name);
    if (this.manager.isFinished(config.id) || game.speedrun_is_enabled) return;
    if (name === LEVEL_TWO) this.writeOverPicture(config);
    const step = this.start(config);
    step.letTapsThrough();
    const hand = this.dragAcross(gui, step);
    hand.once(HandPointer.Events.DESTROY, () => step.finish());
  }

  /** Neither over the list beside it nor over the level's name. */
  private writeOverPicture({ steps }: WalkthroughConfig) {
    const { scale, hiddenScene } = this.level;
    const width = (1920 * hiddenScene.scrollableCamera.width) / scale.width;
    Object.assign(steps[0]!.message!, { x: width / 2, width: 0.7 * width });
  }

  private start(config: WalkthroughConfig): WalkthroughStep {
    const walkthrough = this.manager.addWalkthrough(config);
    this.manager.startWalkthrough(config.id);
    return walkthrough.list[0] as WalkthroughStep;
  }

  private dragAcross(scene: Phaser.Scene, step: WalkthroughStep) {
    const { DRAGGING_LEFT_RIGHT } = HandPointer.Animation;
    return new HandPointer({
      scene,
      animation: DRAGGING_LEFT_RIGHT,
      x: 1280, // two thirds of the screen, which the step spreads; the end of the way isn't spread
      y: 540,
      tweenX: scene.scale.width / step.scale / 3,
      tweenY: 540,
      duration: 2000,
      glowColor: 0x553300,
      scale: 2.35 / step.scale,
      containerToAddTo: step,
      ignore_delay_interaction: 900,
    });
  }
}
