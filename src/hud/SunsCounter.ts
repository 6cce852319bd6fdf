import { SceneKey } from '../core/SceneKey';
import { SoundEffects } from '../core/sound/SoundEffects';
import { LIGHT } from '../engine/lightTint';
import { findPicture } from '../ui/findPicture';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { NumberCounter, type NumberCounterConfig } from './NumberCounter';

/** From here on the sun hides behind a cloud. */
const FEW = 50;
const PALE = 0xffaaaa;

/** The suns, with which levels are paid. */
export class SunsCounter extends NumberCounter {
  private readonly gardenIsOpen: boolean;

  constructor(config: NumberCounterConfig) {
    super({ animation_icon_texture: 'creature_suns', ...config });
    const { game } = this.scene;
    this.gardenIsOpen = game.playerData.getGlobal().unlocked_elements.seeGarden;
    if (game.isNight) this.addMoonlight();
    this.showWeather(config.value);
    this.on(NumberCounter.Events.VALUE_CHANGED, this.showWeather, this);
  }

  private addMoonlight() {
    const { scene, icon } = this;
    const light = scene.add.image(icon.x, icon.y, ...findPicture(scene, 'glow_light'));
    this.add(light.setScale(2).setTint(0x555500).setTintMode(LIGHT));
  }

  private showWeather(suns: number) {
    const isCloudy = suns <= FEW;
    if (isCloudy !== this.shouldRotateIcon) return;
    this.shouldRotateIcon = !isCloudy;
    this.icon.setTexture(...findPicture(this.scene, isCloudy ? 'clouded_sun' : this.config.icon_texture));
    this.icon.setTint(isCloudy ? PALE : 0xffffff);
    this.value.setTint(isCloudy ? PALE : 0xffffff);
  }

  protected showInfo() {
    const { scene } = this;
    const popup = this.explain({ topImageIcon: 'sun', glowStyle: GlowStyle.Stars, messageText: this.advice });
    if (popup) SoundEffects.openPopUp(scene);
  }

  private get advice(): string {
    const { game } = this.scene;
    const { full, tendGarden, beforeUnlock } = game.localization.gui.sunsComponentInfo;
    if (this.updateValue >= game.constant.suns.max) return full;
    return this.gardenIsOpen && !game.scene.getScene(SceneKey.GARDEN_SCENE) ? tendGarden : beforeUnlock;
  }
}
