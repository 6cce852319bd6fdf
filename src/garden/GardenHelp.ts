import Phaser from 'phaser';
import { priceOfLevel } from '../content/nextLevel';
import { unlessGone } from '../engine/unlessGone';
import { wait } from '../engine/wait';
import type { Walkthrough } from '../guidance/walkthrough/Walkthrough';
import { WalkthroughConfig } from '../guidance/walkthrough/WalkthroughConfig';
import { statusEnum } from '../guidance/walkthrough/WalkthroughEvents';
import { GlobalEvents } from '../ui/GlobalEvents';
import { untilGone } from '../ui/popups/popupEnds';
import { Tooltip } from '../ui/tooltips/Tooltip';
import type { TooltipConfig } from '../ui/tooltips/TooltipConfig';
import type { GardenFlower } from './flowers/GardenFlower';
import type { GardenScene } from './GardenScene';
import { playPointerDelay } from './helpRules';
import { PointerTooltip } from './PointerTooltip';

const { POINTER_DOWN } = Phaser.Input.Events;
const LOOK_AGAIN = 2000;

/** Leads on whoever lingers in the garden: to the shop, to the suns, and at last to the next level. */
export class GardenHelp {
  private sunsTooltip?: Tooltip;
  private flowerTooltip?: Tooltip;
  private firstFlowerWasExplained = false;
  private look?: Phaser.Time.TimerEvent;
  private lesson?: Walkthrough;

  constructor(private readonly scene: GardenScene) {}

  private get game() {
    return this.scene.game;
  }

  private get texts() {
    return this.game.localization.garden.help;
  }

  private get global() {
    return this.scene.playerData;
  }

  /** Clocks of the garden before have stopped. */
  reset() {
    this.look = undefined;
  }

  /** Not at the very first visit: there a flower comes first. */
  async start(): Promise<void> {
    await unlessGone(this.scene, this.teachAboutSuns());
    this.offerShop();
    await this.pointAtSuns();
    this.checkToPointAtPlay();
    this.scene.startHookManager();
  }

  /** Once: where the suns come from. */
  private teachAboutSuns(): Promise<void> | undefined {
    const { walkthroughManager } = this.game;
    const config = new WalkthroughConfig(this.scene.gui, WalkthroughConfig.names.GARDEN);
    if (walkthroughManager.isFinished(config.id)) return undefined;
    const lesson = walkthroughManager.addWalkthrough(config);
    this.lesson = lesson;
    walkthroughManager.startWalkthrough(config.id);
    return untilGone(lesson);
  }

  /** A lesson that was cut off comes again at the next visit. */
  end() {
    if (this.lesson?.isActive()) this.lesson.changeStatus(statusEnum.INACTIVE);
    this.lesson = undefined;
  }

  private tell(config: Omit<TooltipConfig, 'scene'>) {
    return new Tooltip({ scene: this.scene.gui, ...config });
  }

  private offerShop() {
    const { scene, game, global } = this;
    const suns = scene.sunsToCollect + global.resources.suns;
    if (global.walkthroughPopups.garden.flowerShopTooltipShown || suns >= priceOfLevel(game)) return;
    this.tell({
      objectToPointTo: scene.gui.btn_gardenShop,
      messageText: this.texts.buyFlowers,
      ...{ delay: 300, distanceOffset: 50, pointerDistanceOffset: 50, shouldUseBitmapFont: true },
      button1_label: this.texts.noThanks,
      button2_label: this.texts.enterShop,
      button2_callback: () => scene.emitter.emit(GlobalEvents.FLOWER_SHOP_REQUESTED),
    });
  }

  // ---- suns that wait ----

  private get sunsNeedNoWord() {
    return this.sunsTooltip !== undefined || this.scene.sunsAreFull;
  }

  private async pointAtSuns(): Promise<void> {
    if (this.sunsNeedNoWord || this.game.getSunsToCollect() <= 0) return;
    const { gui } = this.scene;
    const delay = 1800 + this.global.global_level ** 2;
    await this.untilClosed(new PointerTooltip({ scene: gui, objectToPointTo: gui.btn_collectSuns, delay }));
  }

  private async explainSuns(): Promise<void> {
    if (this.sunsNeedNoWord) return;
    const { collectSuns: messageText } = this.texts;
    const place = { objectToPointTo: this.scene.gui.btn_collectSuns, distanceOffset: 60 };
    await this.untilClosed(this.tell({ messageText, ...place, delay: 0, isPriority: true }));
  }

  private untilClosed(tooltip: Tooltip): Promise<void> {
    this.sunsTooltip = tooltip;
    return new Promise(resolve => tooltip.once(Tooltip.Events.CLOSED_BY_PLAYER, () => resolve()));
  }

  closeSunsTooltip() {
    if (this.sunsTooltip?.isActive) void this.sunsTooltip.hideAndDestroy();
  }

  // ---- the way on ----

  checkToPointAtPlay() {
    const { scene } = this;
    if (this.look) return;
    const callback = () => {
      if (!scene.thereIsNothingToDoInGarden) return;
      this.look?.remove();
      this.look = undefined;
      this.pointAtPlay();
    };
    this.look = scene.time.addEvent({ delay: LOOK_AGAIN, loop: true, callback });
  }

  private pointAtPlay() {
    const { scene, global } = this;
    const suns = global.resources.suns + scene.sunsToCollect;
    const { gui, emitter } = scene;
    const delay = playPointerDelay(global.global_level, suns);
    const tooltip = new PointerTooltip({ scene: gui, objectToPointTo: gui.btn_play_level, delay });
    tooltip.once(Tooltip.Events.INITIALIZED, () => {
      tooltip.pointer?.setInteractive().once(POINTER_DOWN, () => emitter.emit(GlobalEvents.PLAY_GAME_REQUESTED, true));
    });
    scene.input.once(POINTER_DOWN, () => {
      this.game.tooltipManager.hideAndRemoveAll();
      this.checkToPointAtPlay();
    });
  }

  // ---- the first flower of all ----

  async explainFirstFlower(flower: GardenFlower): Promise<void> {
    const { scene, game } = this;
    if (scene.firstFlowerPlanted || this.firstFlowerWasExplained) return;
    this.firstFlowerWasExplained = true;
    const canPlay = scene.hasEnoughSuns;
    await game.holdWhile('input', scene, () => wait(scene, 2000));
    this.flowerTooltip = this.praise(flower, canPlay);
    this.flowerTooltip.once(Tooltip.Events.CLOSED_BY_PLAYER, () => void this.explainSuns());
    this.global.firstFlowerPlanted = true;
    game.playerData.save();
  }

  private praise({ x, y }: GardenFlower, canPlay: boolean) {
    const { scene } = this;
    const { PLAY_GAME_REQUESTED, FLOWER_SHOP_REQUESTED } = GlobalEvents;
    return new Tooltip({
      ...{ scene, xToPointTo: x, yToPointTo: y, delay: 300, distanceOffset: 300, pointerDistanceOffset: 160 },
      messageText: this.texts.firstFlower,
      standsBeside: true,
      button1_label: this.texts.noThanks,
      button2_label: canPlay ? this.game.localization.garden.play.playLevel : this.texts.plantMore,
      button2_callback: () =>
        canPlay ? scene.emitter.emit(PLAY_GAME_REQUESTED, true) : scene.emitter.emit(FLOWER_SHOP_REQUESTED),
    });
  }

  closeFirstFlowerTooltip() {
    this.flowerTooltip?.destroy();
    this.flowerTooltip = undefined;
  }
}
