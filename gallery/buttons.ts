import type Phaser from 'phaser';
import { Button } from '../src/ui/Button';
import { ScalingContainer } from '../src/ui/ScalingContainer';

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
    add(200 + (i % 6) * 300, 90 + Math.floor(i / 6) * 130, { label: name.replace('_', ' '), color });

  add(200, 390, { label: 'Outline', shouldCreateStroke: true });
  add(500, 390, { label: 'Silver', shouldCreateStroke: true, hasSilverBorder: true });
  add(800, 390, { label: 'Card', shouldCreateStroke: true, ninesliceStrokeFrame: 'buttonStroke_card_nineslice' });
  add(1250, 390, {
    label: 'A long label that has to fit',
    buttonWidth: 470,
    shouldCreateStroke: true,
    color: Color.BLUE,
  });
  add(1650, 390, { label: 'On', buttonWidth: 200, scale: 0.6, shouldCreateStroke: true });

  add(200, 560, { texture: 'btn_cancel' });
  add(400, 560, { texture: 'btn_cancel', light: Light.OVER.MEDIUM });
  add(600, 560, { texture: 'btn_cancel', light: Light.UNDER.MEDIUM });
  add(800, 560, { texture: 'btn_cancel', light: Light.UNDER.BIG, lightColor: 0x00ff00 });
  add(1000, 560, { texture: 'btn_cancel' }).createExclamationMark(35, -35);
  add(1250, 560, { label: 'Glow' }).initializeGlow(2000);
  add(1600, 560, { label: 'Pulse', color: Color.PURPLE }).initializeGlowAndPulse(2000);

  add(200, 740, { label: 'Hit area', debugInput: true });
  add(550, 740, { label: 'Off', color: Color.GRAY, isActive: false });
  add(900, 740, { label: 'Badge' }).createExclamationMark(115, -35, true);
  add(1250, 740, { label: 'Pressed', shouldCreateStroke: true }).setScale(0.91).button_stroke?.setScale(0.94);
  const counter = add(1600, 740, { label: '0 taps', labelIsCached: false });
  let taps = 0;
  counter.buttonCallback = () => counter.setText(`${++taps} taps`);
}
