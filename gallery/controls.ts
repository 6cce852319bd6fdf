import Phaser from 'phaser';
import { ComboBar } from '../src/ui/bars/ComboBar';
import { GlowSlider } from '../src/ui/bars/GlowSlider';
import { SegmentedFillBar } from '../src/ui/bars/SegmentedFillBar';
import { Slider } from '../src/ui/bars/Slider';
import { BlinkingExclamationMark } from '../src/ui/buttons/BlinkingExclamationMark';
import { Button } from '../src/ui/buttons/Button';
import { NightStar } from '../src/ui/panels/NightStar';
import { TwinklingStars } from '../src/ui/panels/TwinklingStars';
import { TextStyles } from '../src/ui/texts/TextStyles';
import { TintedLabel } from '../src/ui/texts/TintedLabel';
import { wall } from './frame/wall';

/** Sliders, badges, stars, labels and bars in parts. */
export default function controls(scene: Phaser.Scene) {
  const layer = wall(scene);
  layer.add(scene.add.rectangle(500, 280, 880, 480, 0xfff5e0));
  const look = { lineTexture: 'settings_line_long', handleTexture: 'settings_slider_handle', lineY: 55, handleY: 55 };
  const value = scene.add.text(500, 470, '0.5', TextStyles.SETTINGS.LABEL).setOrigin(0.5);
  const common = { scene, sliderWidth: 200, isHorizontal: true, textY: -15, ...look, initialValue: 0.5 };
  const callback = (to: number) => value.setText(String(to));
  const font = { bitmapFont: 'boogaloo_bitmap', bitmapSize: 55 };
  for (const [x, y, text, more] of [
    [280, 120, 'Brightness', { snapCenter: true }],
    [720, 120, 'Music', { snapPoints: 10 }],
    [280, 320, 'Free', {}],
  ] as const) {
    const slider = new GlowSlider({ ...common, ...font, ...more, x, y, text, callback });
    slider.text?.setTint(0x402925);
    layer.add(slider);
  }
  layer.add(new Slider({ ...common, x: 720, y: 320, text: 'Plain', style: TextStyles.SETTINGS.LABEL, callback }));
  layer.add(value);

  layer.add(new BlinkingExclamationMark({ scene, x: 1100, y: 120 }));
  layer.add(new TwinklingStars(scene, 1450, 160));
  for (const [i, scale] of [0.7, 1, 1.2].entries()) layer.add(new NightStar(scene, 1100 + i * 120, 225, scale));
  for (const [i, labelBackgroundColor] of Object.values(TintedLabel.Color).entries()) {
    const pictures = { backgroundKey: 'gui_container_blank', frameTextureKey: 'gui_container_frame' };
    layer.add(new TintedLabel({ scene, x: 1100 + i * 210, y: 420, ...pictures, labelBackgroundColor }).setScale(0.5));
  }

  const partsTexts = ['One', 'Two', 'Three', 'Four'];
  const bars = [
    { parts: 4, partsTexts, width: 600, textStyle: TextStyles.VERSION },
    { parts: 4, partsTexts, width: 600, textStyle: TextStyles.VERSION, shouldHideTextPartsOnFill: true },
    { parts: 5, width: 400, scale: 0.8, normalizingValue: 5, shouldFlashWhenFull: true },
  ];
  for (const [i, config] of bars.entries()) {
    const bar = new SegmentedFillBar({ scene, x: 500, y: 640 + i * 130, hasBackground: true, ...config });
    layer.add(bar);
    void bar.animateToValue(config.normalizingValue ?? 70);
  }

  const emitter = new Phaser.Events.EventEmitter();
  const combo = new ComboBar({ scene, emitter }).setPosition(1450, 800) as ComboBar;
  layer.add(combo);
  const find = () => {
    void combo.addCumulativeValue(1);
    emitter.emit('combo', 1);
  };
  layer.add(new Button({ scene, x: 1450, y: 930, label: 'Quick find', scale: 0.7, buttonCallback: find }));
}
