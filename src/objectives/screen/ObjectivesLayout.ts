import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { GuiScene } from '../../hud/GuiScene';
import { liftCounter } from '../../hud/liftCounter';
import { findPicture } from '../../ui/findPicture';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { ObjectiveManager } from '../ObjectiveManager';
import { ObjectiveType } from '../ObjectiveType';
import { rewardOf } from '../TaskManager';
import { BROWN, frame, textStyle, WINDOW } from './look';
import type { ObjectivesHost } from './ObjectivesOpener';
import { type CollectedReward, ObjectivesSignal } from './ObjectivesSignal';
import { ObjectivesSlide } from './ObjectivesSlide';
import { ObjectivesTab } from './ObjectivesTab';

const { REWARD_COLLECTED } = ObjectivesSignal.ACTION;
const PANEL_SCALE = 1.43;
const TABS = { x: -130.9, y: -253.4, step: 261.1 };
const ORNAMENT = { x: 319, y: -249.9 };
const FOOT_Y = 282;
const FADE = 500;

/** The panel with the day's tasks and the achievements. While it's there, its display and its game know of it. */
export class ObjectivesLayout extends Phaser.GameObjects.Container {
  declare scene: GuiScene;
  readonly backdrop: Phaser.GameObjects.Rectangle;
  readonly box: Phaser.GameObjects.Container;
  readonly tabs: ObjectivesTab[];
  /** By their tabs; each is built when it's first asked for. */
  readonly slides: ObjectivesSlide[] = [];
  private readonly lists: ObjectiveManager[];
  private readonly slideLayer: Phaser.GameObjects.Container;
  private readonly borders: Phaser.GameObjects.Image[];
  private readonly pointer: Phaser.GameObjects.Image;
  private readonly info: VerdaText;
  private readonly lowerCounter: () => void;
  /** Time runs on when the player has closed it, not when it has faded. */
  readonly letScreen: () => void;
  private activeTab = -1;

  constructor(
    gui: GuiScene,
    private readonly host: ObjectivesHost,
  ) {
    super(gui);
    gui.add.existing(this);
    const { width, height } = gui.scale;
    const { daily, achievements } = gui.game.tasks;
    this.lists = [daily, achievements];
    this.backdrop = gui.add.rectangle(0, 0, width, height, 0).setOrigin(0).setAlpha(0).setInteractive();
    this.box = gui.add.container(width / 2, height / 2).setScale(PANEL_SCALE * gui.game.responsiveValue);
    this.add([this.backdrop, this.box]);

    const { dailyTasks, achievements: achieved, refresh } = gui.game.localization.mainMenu.objectives;
    this.tabs = [dailyTasks, achieved].map((title, i) => {
      return new ObjectivesTab(gui, TABS.x + i * TABS.step, TABS.y, title, () => this.onTabPressed(i));
    });
    this.slideLayer = gui.add.container();
    this.borders = [this.picture(0, 0, 'border'), this.picture(0, 0, 'border').setFlipY(true)];
    this.pointer = this.picture(0, FOOT_Y, 'pointer');
    this.info = new VerdaText(gui, 0, FOOT_Y, refresh, textStyle(BROWN, 24));
    this.box.add([this.picture(0, 0, 'box'), ...this.tabs, this.slideLayer, ...this.borders, this.pointer, this.info]);
    this.placeBorders();
    this.growOrnaments();
    this.changeTab(0);
    this.showNotifications();
    gui.events.on(REWARD_COLLECTED, this.collect, this);

    this.lowerCounter = liftCounter(gui.coins, this);
    gui.in_objectives_layout = true;
    this.letScreen = gui.game.hold('layer', this);
    host.objectives_layout = this;
  }

  /** They soften the edges of the window while cards slide past them. */
  private placeBorders() {
    const edge = WINDOW.height / 2 - 22;
    for (const [i, border] of this.borders.entries())
      border.setPosition(WINDOW.x, WINDOW.y + (i ? edge : -edge)).setAlpha(0);
  }

  private growOrnaments() {
    for (const [name, side] of [['left', -1] as const, ['right', 1] as const]) {
      const { x, y } = ORNAMENT;
      const ornament = this.picture(side * x, y, `objectives_${name}_title_icon`).setScale(1.2);
      this.box.add(ornament);
      this.scene.tweens.add({ targets: ornament, x: (side * x) / 1.1, scale: 1, duration: 300, ease: 'Back.easeOut' });
    }
  }

  private onTabPressed(index: number) {
    SoundEffects.buttonPress(this.scene);
    SoundEffects.swoosh(this.scene);
    this.changeTab(index);
  }

  changeTab(index: number) {
    if (index === this.activeTab) return;
    this.activeTab = index;
    for (const [i, tab] of this.tabs.entries()) tab.change(i === index);
    this.slides[index] ??= this.createSlide(index);
    for (const [i, slide] of this.slides.entries()) slide?.setVisible(i === index);
    this.info.setVisible(index === 0);
    this.pointer.setVisible(index > 0);
  }

  private createSlide(index: number): ObjectivesSlide {
    const { box } = this;
    const window = new Phaser.Geom.Rectangle(0, 0, WINDOW.width * box.scale, WINDOW.height * box.scale);
    Phaser.Geom.Rectangle.CenterOn(window, box.x + WINDOW.x * box.scale, box.y + WINDOW.y * box.scale);
    const slide = new ObjectivesSlide(this.scene, this.lists[index]?.get.all ?? [], window);
    this.slideLayer.add(slide);
    this.pointer.setAlpha(Number(slide.hasMore));
    slide.zone.on('dragstart', () => this.showScrolling(1, 0));
    slide.zone.on('dragend', () => this.showScrolling(0, Number(slide.hasMore)));
    slide.on(slide.Events.CLICK, (pointer: Phaser.Input.Pointer) => {
      const card = slide.cardCollectedAt(pointer);
      if (card) this.scene.events.emit(REWARD_COLLECTED, { ...card.rewardPlace, card });
    });
    return slide;
  }

  private showScrolling(borders: number, pointer: number) {
    const fade = (targets: object, alpha: number) => {
      this.scene.tweens.killTweensOf(targets);
      this.scene.tweens.add({ targets, alpha, duration: FADE });
    };
    fade(this.borders, borders);
    fade(this.pointer, pointer);
  }

  /** The reward is the player's before the coins begin to fly. */
  private collect({ x, y, card }: CollectedReward) {
    const { scene } = this;
    const { game } = scene;
    const { objective } = card;
    const reward = rewardOf(objective);
    const { daily, achievements } = game.tasks;
    const list = objective.type === ObjectiveType.ACHIEVEMENT ? achievements : daily;
    if (!list.collectReward(objective)) return;
    if (reward) game.resourceManager.updateResource(reward.name, reward.value, { from: { x, y } });
    game.playerData.save();
    if (scene.coins) void scene.showElement(scene.coins);
    SoundEffects.taskCollected(scene);
    card.markCollected();
    if (!objective.rewardCollected) card.refresh(); // it has its next target
    this.showNotifications();
  }

  showNotifications() {
    for (const [i, tab] of this.tabs.entries()) tab.createNotification(this.lists[i]!.get.waiting.length);
  }

  /** However it ends, the screen can be opened again. */
  override destroy(fromScene?: boolean) {
    const { scene, host } = this;
    if (!scene) return;
    scene.events.off(REWARD_COLLECTED, this.collect, this);
    this.lowerCounter();
    scene.in_objectives_layout = false;
    host.objectives_layout = undefined;
    super.destroy(fromScene);
  }

  private picture(x: number, y: number, name: string) {
    return this.scene.add.image(x, y, ...findPicture(this.scene, frame(name)));
  }
}
