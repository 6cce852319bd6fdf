import type Phaser from 'phaser';
import { AnimatedText, AnimatedVerdaText } from '../src/ui/texts/AnimatedText';
import { FontFamily } from '../src/ui/texts/FontFamily';
import { type TextStyle, TextStyles } from '../src/ui/texts/TextStyles';
import { VerdaText } from '../src/ui/texts/VerdaText';
import { wall } from './frame/wall';

const { STAR, SUN, WATER, COIN, HINT, COMBO } = VerdaText.Glyph;
const ICONS = [STAR, SUN, WATER, COIN, HINT, COMBO].join(' ');

/** Every style by its name, in both kinds of text. The coloured sheets have no ordinary twin. */
function* styles(): Iterable<[string, TextStyle]> {
  for (const [group, entry] of Object.entries(TextStyles)) {
    if ('fontSize' in entry) yield [group, entry as TextStyle];
    else for (const [name, style] of Object.entries(entry)) yield [`${group}.${name}`, style as TextStyle];
  }
}

export default function texts(scene: Phaser.Scene) {
  const layer = wall(scene);
  const paper = scene.add.rectangle(960, 540, 1880, 1040, 0xfff5e0);
  layer.add(paper);
  for (const [i, [name, style]] of [...styles()].entries()) {
    const x = 180 + (i % 5) * 390;
    const y = 60 + Math.floor(i / 5) * 92;
    const look = { ...style, wordWrap: undefined };
    const isPale = style.fontFamily === FontFamily.TEAL || /fff|fee6ca/i.test(String(style.color));
    if (isPale && style.fontFamily !== FontFamily.DARK) layer.add(scene.add.rectangle(x, y, 380, 86, 0x8f5d54));
    const plain = style.fontFamily === FontFamily.DEFAULT && scene.add.text(x, y - 22, name, look);
    if (plain) layer.add(plain.setOrigin(0.5).setScale(0.5));
    layer.add(new VerdaText(scene, x, y + 18, `${name} 7${SUN}`, look).setScale(0.5));
  }
  const dark = (x: number, text: string) => {
    const style = { ...TextStyles.POPUP.INFO_DARK, fontSize: '50px', wordWrap: { width: 520 } };
    layer.add(new VerdaText(scene, x, 780, text, style));
  };
  dark(330, `Find them all and win 50 ${COIN} and 3 ${STAR}! ${ICONS}`);
  dark(960, `Größe, façade, ¿niño?, coração, où es-tu? 12 ${SUN}`);
  dark(1590, `找到所有物品，赢得 50 ${COIN} 和 3 ${STAR}！花园里的花正在等你浇水。`);
  const animated = { scene, y: 980, style: TextStyles.POPUP.HEADLINE, shouldAnimateThreeDots: true };
  layer.add(new AnimatedText({ ...animated, x: 500, text: 'Loading' }));
  layer.add(new AnimatedVerdaText({ ...animated, x: 1400, text: 'Loading' }));
}
