import type Phaser from 'phaser';
import { findPicture } from '../src/ui/findPicture';
import { animateResourceToPosition } from '../src/ui/flights/animateResourceToPosition';
import { Glyph } from '../src/ui/texts/Glyph';
import { showFloatingValue } from '../src/ui/texts/showFloatingValue';
import { Tooltip } from '../src/ui/tooltips/Tooltip';
import type { TooltipConfig } from '../src/ui/tooltips/TooltipConfig';

const words: Partial<TooltipConfig>[] = [
  { messageText: 'Water me!' },
  { messageText: 'Collect the suns that your garden made.', button1_label: 'Okay' },
  { messageText: `You earned 5 ${Glyph.STAR} and 3 ${Glyph.SUN}`, shouldUseBitmapFont: true },
  { messageText: 'Tap the flower', pointerType: Tooltip.PointerType.HAND, distanceOffset: 1 },
  { messageText: 'Plant it here?', button1_label: 'Later', button2_label: 'Plant', shouldDarkenTheBackground: true },
];

/** A coin in each ninth of the screen. A tap on one shows the next tooltip there, a value and coins that fly away. */
export default function tooltips(scene: Phaser.Scene) {
  const { width, height } = scene.scale;
  let turn = 0;
  let shown: Tooltip | undefined;
  const coins = Array.from({ length: 9 }, (_, i) => {
    const [x, y] = [width * (0.1 + 0.4 * (i % 3)), height * (0.1 + 0.4 * Math.floor(i / 3))];
    return scene.add.image(x, y, ...findPicture(scene, 'coin')).setInteractive();
  });
  const show = (objectToPointTo: Phaser.GameObjects.Image) => {
    void shown?.hideAndDestroy();
    const look = { shouldAddToTooltipManager: false, distanceOffset: 60, ...words[turn++ % words.length] };
    shown = new Tooltip({ scene, objectToPointTo, ...look });
    void shown.initialize();
  };
  for (const [i, coin] of coins.entries())
    coin.on('pointerdown', () => {
      show(coin);
      void showFloatingValue(scene, 7 * (i - 4), Glyph.COIN, coin);
      const flight = { animationStartingObject: coin, animationDestinationObject: coins[(i + 4) % 9]! };
      void animateResourceToPosition({ icon_texture: 'creature_coin', amount: i + 1, ...flight });
    });
  show(coins[8]!);
}
