import type Phaser from 'phaser';
import type { ListedChapter } from '../../content/ChapterManager';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { DragScroller } from '../../ui/lists/DragScroller';
import { PanelDecor } from '../../ui/panels/PanelDecor';
import { PanelSize } from '../../ui/panels/PanelSize';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { GuiScene } from '../GuiScene';
import { ChapterEntry } from './ChapterEntry';

const WINDOW = { x: 0, y: 5, width: 896, height: 665 };
const TOP = -255;
const PITCH = 151;
const SLIDE = 1700;

/** Every chapter with its levels, the player's own one opened. Its play button asks for the next level. */
export class LevelListPopup extends PopupAbstract {
  declare scene: GuiScene;
  readonly chapters: ChapterEntry[];
  slider!: DragScroller;
  private isSliding = false;

  constructor(scene: GuiScene, chapters: ListedChapter[]) {
    super({
      scene,
      panelSize: PanelSize.LEVEL_LIST,
      panelDecor: PanelDecor.LEVEL_LIST_DECOR_PRESET,
      hasCancelButton: true,
    });
    this.chapters = chapters.map(chapter => new ChapterEntry(scene, chapter));
    this.enter(false);
  }

  override initialize(): void {
    super.initialize();
    const { headline } = this.hub.localization.mainMenu.levelList;
    this.panel.add(new VerdaText(this.scene, 0, -400, headline, TextStyles.POPUP.LEVEL_LIST));
    this.createSlider();
    this.arrange();
    const current = this.chapters.findLast(({ info }) => !info.locked);
    if (!current) return;
    this.showFromTop(current);
    this.scene.time.delayedCall(230, () => this.toggleLevels(current));
  }

  private createSlider() {
    const { scene, panel } = this;
    const { scaleX, scaleY } = panel.getWorldTransformMatrix();
    const mask = {
      x: scene.scale.width / 2,
      y: scene.scale.height / 2 + WINDOW.y * scaleY,
      width: WINDOW.width * scaleX,
      height: WINDOW.height * scaleY,
    };
    this.slider = new DragScroller({
      scene,
      ...WINDOW,
      horizontal: false,
      zone: { ...WINDOW, y: 0 },
      mask,
      cull: true,
    });
    this.slider.container.add(this.chapters);
    this.slider.on(this.slider.Events.CLICK, this.onClick, this);
    panel.add(this.slider);
  }

  /** Each chapter lies below what shows of the levels before it. */
  private arrange() {
    let y = TOP;
    for (const chapter of this.chapters) {
      chapter.y = y;
      y += PITCH + chapter.open * chapter.fullDrop;
    }
    this.slider.maxY = y - TOP - WINDOW.height;
    this.slider.cullGameObjects();
  }

  /** A chapter far down comes up, so that there is room for its levels. */
  private showFromTop(chapter: ChapterEntry) {
    if (chapter.y <= 0) return;
    this.slider.container.y = -Math.min(chapter.y - TOP, this.slider.maxY + chapter.fullDrop);
    this.slider.cullGameObjects();
  }

  /** What is dragged lies over the rows, so taps reach them only this way. */
  private onClick({ x, y }: Phaser.Input.Pointer) {
    const isHit = (picture?: Phaser.GameObjects.Image) => picture?.getBounds().contains(x, y);
    const chapter = this.chapters.find(({ background }) => isHit(background));
    if (chapter) this.toggleLevels(chapter);
    else if (this.chapters.some(({ levels }) => levels.some(({ playButton }) => isHit(playButton)))) this.play();
  }

  private play() {
    SoundEffects.buttonPress(this.scene);
    this.scene.emitter.emit(GlobalEvents.PLAY_GAME_REQUESTED);
  }

  /** Opens or closes a chapter; one at a time. */
  toggleLevels(chapter: ChapterEntry) {
    if (!this.scene || this.isSliding || chapter.info.locked) return;
    this.isSliding = true;
    const { container, maxY } = this.slider;
    const isClosing = chapter.open === 1;
    const lowest = isClosing ? -Math.max(0, maxY - chapter.fullDrop) : container.y;
    const motion = { duration: SLIDE, ease: 'Cubic.easeInOut' };
    this.scene.tweens.add({
      ...motion,
      targets: chapter,
      open: isClosing ? 0 : 1,
      onUpdate: () => this.arrange(),
      onComplete: () => {
        this.isSliding = false;
      },
    });
    if (container.y < lowest) this.scene.tweens.add({ ...motion, targets: container, y: lowest });
  }

  override destroy(fromScene?: boolean): void {
    this.scene?.tweens.killTweensOf([...this.chapters, this.slider?.container].filter(part => part !== undefined));
    super.destroy(fromScene);
  }
}
