import Phaser from 'phaser';
import { priceOfLevel } from '../content/nextLevel';
import { SoundEffects } from '../core/sound/SoundEffects';
import { translate } from '../core/translate';
import { LIGHT } from '../engine/lightTint';
import { FillBar } from '../ui/bars/FillBar';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { isConfirmed } from '../ui/popups/popupEnds';
import type { GardenGui } from './GardenGui';
import { SunClock } from './SunClock';
import { adviceFor } from './sunAdvice';

const Status = { COLLECT: 'Collect', FULL: 'FULL' } as const;
const Events = { ...Button.Events, SUN_GENERATED: 'sun_generated', SUNS_COLLECTED: 'suns_collected' } as const;

const FADED = 0xdd8800;
const COUNT = { fontFamily: 'boogaloo', fontSize: '40px' };

/** The garden's suns: a bar fills with the next one, and a press takes all that wait. */
export class CollectSunsButton extends Button {
  static readonly Status = Status;
  static override readonly Events = Events;

  declare scene: GardenGui;
  private readonly clock: SunClock;
  private readonly bar: FillBar;
  private readonly icon: Phaser.GameObjects.Image;
  private readonly amount: Phaser.GameObjects.Text;

  constructor(config: ButtonConfig & { scene: GardenGui }) {
    super({
      ...config,
      color: Button.Color.ORANGE,
      buttonWidth: 400,
      labelIsCached: false,
      buttonCallback: () => {
        config.buttonCallback?.();
        void this.press();
      },
    });
    const { scene } = config;
    this.clock = new SunClock(scene.game);
    this.bar = this.createBar();
    this.icon = scene.add.image(85, 3, ...findPicture(scene, 'sun')).setScale(0.45);
    this.amount = scene.add.text(110, 5, '', { ...this.style, ...COUNT }).setOrigin(0, 0.5);
    this.add([this.icon, this.amount]);
    this.refresh();
    scene.events.on(Phaser.Scenes.Events.UPDATE, this.update, this);
  }

  get totalSuns() {
    return this.scene.game.resourceManager.getResource('suns')!.value;
  }

  get sunsToCollect() {
    return this.clock.waiting;
  }

  get atMaxCapacity() {
    return this.clock.isFull;
  }

  /** Below the label. */
  private createBar() {
    const look = { color: FillBar.Color.ORANGE, shouldCreateGlass: false, normalizingValue: 100, maxValue: 100 };
    const bar = new FillBar({ scene: this.scene, width: 310, ...look, hasFrameInVDStyle: false, shouldGlow: false });
    bar.scaleY *= 1.35;
    bar.fillBar.setTint(0x666666).setTintMode(LIGHT);
    this.addAt(bar, this.getIndex(this.button_body) + 1);
    return bar;
  }

  override update() {
    const made = this.clock.look();
    this.bar.setValue(this.atMaxCapacity ? 0 : 100 * Phaser.Math.Clamp(this.clock.progress, 0, 1));
    if (made) this.welcome();
    this.refresh();
  }

  private welcome() {
    const { scene, icon } = this;
    this.emit(Events.SUN_GENERATED, 1);
    if (!scene.game.isFree || !this.alpha) return; // the display is hidden while a flower looks for its place
    const { x, y } = this.getWorldPoint();
    const right = x + (this.width / 2 - 30) * this.scale * scene.game.responsiveValue;
    scene.add.sparkExplosion(right, y);
    SoundEffects.sunGenerated(scene);
    const way = { animationStartX: right, animationStartY: y, animationDestinationObject: icon };
    void animateResourceToPosition({ scene, icon_texture: 'sun', amount: 1, scaleFactor: 0.75, ...way });
  }

  private refresh() {
    const { sunsToCollect: waiting, atMaxCapacity, icon, amount, description_text: label } = this;
    const isFull = atMaxCapacity && waiting === 0;
    const text = translate(this.scene, isFull ? Status.FULL : Status.COLLECT);
    if (label && label.text.trim() !== text) this.setText(text);
    label?.setX(isFull ? 0 : -50);
    icon.setAlpha(isFull ? 0 : 1);
    amount.setAlpha(isFull ? 0 : 1);
    if (amount.text !== `${waiting}`) amount.setText(`${waiting}`);
    this.button_body.setTint(waiting || atMaxCapacity ? this.color.button : FADED);
  }

  private press() {
    const { scene, clock, icon } = this;
    const { playerData, resourceManager } = scene.game;
    const suns = scene.game.getSunsToCollect();
    if (suns <= 0) return void this.advise();
    SoundEffects.sunsCollect(scene);
    playerData.saveTogether(() => resourceManager.updateResource('suns', clock.collect(), { from: icon }));
    this.refresh();
  }

  private async advise() {
    const { scene } = this;
    const { game } = scene;
    const { sunAdvice, play } = game.localization.garden;
    const { amount, leadsTo } = adviceFor(this.totalSuns, priceOfLevel(game), game.constant.suns.max);
    const popup = new PopUpConfirm({
      scene,
      messageText: sunAdvice[amount],
      hasOneOption: true,
      yesLabel: leadsTo === 'shop' ? play.openShop : play.playLevel,
      confirmButtonCustomWidth: 320,
      characterKey: PopUpConfirm.Character.FLORIAN,
    });
    if (!(await isConfirmed(popup))) return;
    (leadsTo === 'shop' ? scene.btn_gardenShop : scene.btn_play_level).buttonCallback?.();
  }

  override destroy(fromScene?: boolean) {
    this.scene?.events.off(Phaser.Scenes.Events.UPDATE, this.update, this);
    super.destroy(fromScene);
  }
}
