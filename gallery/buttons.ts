import type Phaser from 'phaser';
import { Button } from '../src/ui/buttons/Button';
import { ScalingContainer } from '../src/ui/layout/ScalingContainer';

const { Color, Light } = Button;

export default function buttons(scene: Phaser.Scene) {
  const layer = new ScalingContainer(scene);
  const buttonCallback = () => {};
  const add = (x: number, y: number, config: Partial<ConstructorParameters<typeof Button>[0]>) => {
    const button = new Button({ scene, x, y, buttonCallback, ...config });
    layer.add(button);
    return button;
  };

  for (const [i, [name, color]] of Object.entries(Color).entries())
    add(200 + (i % 5) * 380, 80 + Math.floor(i / 5) * 120, { label: name.replace('_', ' '), color });

  add(1080, 320, {
    label: 'A long label that has to fit',
    buttonWidth: 470,
    shouldCreateStroke: true,
    color: Color.BLUE,
  });
  add(1600, 320, { label: 'On', buttonWidth: 200, scale: 0.6, shouldCreateStroke: true });

  add(200, 490, { label: 'Outline', shouldCreateStroke: true });
  add(580, 490, { label: 'Claim', shouldCreateStroke: true, hasSilverBorder: true, shouldGlow: true });
  add(960, 490, { label: 'Card', shouldCreateStroke: true, ninesliceStrokeFrame: 'buttonStroke_card_nineslice' });
  add(1340, 490, { label: 'Pressed', shouldCreateStroke: true }).setScale(0.91).button_stroke?.setScale(0.94);
  add(1720, 490, { label: 'Hit area', debugInput: true });

  add(200, 660, { texture: 'btn_cancel' });
  add(580, 660, { texture: 'btn_cancel', light: Light.OVER.MEDIUM });
  add(960, 660, { texture: 'btn_cancel', light: Light.UNDER.MEDIUM });
  add(1340, 660, { texture: 'btn_cancel', light: Light.UNDER.BIG, lightColor: 0x00ff00 });
  add(1720, 660, { texture: 'btn_cancel' }).createExclamationMark(35, -35);

  add(200, 830, { label: 'Glow' }).initializeGlow(2000);
  add(580, 830, { label: 'Pulse', color: Color.PURPLE }).initializeGlowAndPulse(2000);
  add(960, 830, { label: 'Badge' }).createExclamationMark(115, -35, true);
  add(1340, 830, { label: 'Off', color: Color.GRAY, isActive: false });
  const counter = add(1720, 830, { label: '0 taps', labelIsCached: false });
  let taps = 0;
  counter.buttonCallback = () => counter.setText(`${++taps} taps`);
}
