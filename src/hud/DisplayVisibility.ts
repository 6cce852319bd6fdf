import type Phaser from 'phaser';
import { findPicture } from '../ui/findPicture';
import type { GuiScene } from './GuiScene';

/** Anything of the display that can fade, with the marks by which widgets and callers steer it. */
export type GuiWidget = Phaser.GameObjects.GameObject & {
  alpha: number;
  setAlpha(alpha: number): unknown;
  getBounds(): Phaser.Geom.Rectangle;
  /** What "shown" means for it. */
  initialAlpha?: number;
  /** It is never faded. */
  shouldBeExcludedFromFading?: boolean;
  /** A shop shows it over its own layer. */
  isCalledFromShop?: boolean;
  /** It stays while the rest is hidden. */
  isInExclusionList?: boolean;
  /** Icons are on their way to it. */
  hasIncomingFlyingResources?: boolean;
  /** The player watches it run up. */
  isCounting?: boolean;
};

const FADE = 500;

/** Fades the display out and in. Hides add up: the display comes back with the show that balances the last of them. */
export class DisplayVisibility {
  private readonly fades = new WeakMap<GuiWidget, Phaser.Tweens.Tween>();
  private vintageFilter?: Phaser.GameObjects.Image;

  constructor(private readonly gui: GuiScene) {}

  async hide(animate: boolean, exclusion: GuiWidget[], hasVintage: boolean, includeIncoming: boolean): Promise<void> {
    const { gui } = this;
    gui.emitter.emit('hide_gui_elements');
    gui.visibilityCounter += 1;
    if (gui.visibilityCounter > 1) return;
    if (!animate) {
      this.setAll(0);
      return;
    }
    if (hasVintage) this.layVintage();
    for (const widget of exclusion) widget.isInExclusionList = true;
    const hidden = this.fadeList.filter(widget => {
      if (exclusion.includes(widget) || widget.isCalledFromShop) return false;
      return includeIncoming || !(widget.hasIncomingFlyingResources || widget.isCounting);
    });
    await this.fadeAll([...exclusion.map(shown), ...hidden.map(widget => [widget, 0] as const)]);
  }

  async show(animate: boolean, force: boolean): Promise<void> {
    const { gui } = this;
    gui.visibilityCounter = force ? 0 : Math.max(0, gui.visibilityCounter - 1);
    gui.emitter.emit('show_gui_elements');
    if (gui.visibilityCounter > 0) return;
    for (const widget of this.fadeList) widget.isInExclusionList = false;
    if (!animate) {
      this.setAll(1);
      return;
    }
    this.liftVintage();
    await this.fadeAll(this.fadeList.map(shown));
  }

  /** Ends when the widget is there, or when another fade took over. */
  fade(widget: GuiWidget, alpha: number): Promise<void> {
    this.stop(widget);
    if (!widget.scene) return Promise.resolve();
    return new Promise(resolve => {
      const done = () => resolve();
      const { tweens } = widget.scene;
      this.fades.set(widget, tweens.add({ targets: widget, alpha, duration: FADE, onComplete: done, onStop: done }));
    });
  }

  private async fadeAll(fades: (readonly [GuiWidget, number])[]) {
    await Promise.all(fades.map(([widget, alpha]) => this.fade(widget, alpha)));
  }

  private stop(widget: GuiWidget) {
    this.fades.get(widget)?.stop();
  }

  private get fadeList(): GuiWidget[] {
    const { elements, hiddenGUI } = this.gui;
    const widgets: GuiWidget[] = hiddenGUI ? [...elements, hiddenGUI.items] : elements;
    return widgets.filter(widget => widget.scene && !widget.shouldBeExcludedFromFading);
  }

  private setAll(alpha: number) {
    for (const widget of this.fadeList) {
      this.stop(widget);
      widget.setAlpha(alpha);
    }
  }

  private layVintage() {
    this.vintageFilter?.destroy();
    const { width, height } = this.gui.scale;
    this.vintageFilter = this.gui.add.image(0, 0, ...findPicture(this.gui, 'vintage')).setOrigin(0);
    this.vintageFilter.setDisplaySize(width, height).setAlpha(0);
    void this.fade(this.vintageFilter, 0.5);
  }

  private liftVintage() {
    const { vintageFilter } = this;
    if (!vintageFilter) return;
    this.vintageFilter = undefined;
    void this.fade(vintageFilter, 0).then(() => vintageFilter.destroy());
  }
}

const shown = (widget: GuiWidget) => [widget, widget.initialAlpha ?? 1] as const;
