/*
 * Finds the painted words by comparing a ribbon that has them with a plain one, then checks that
 * they are centred and keep clear of the edges. Both start from textures of the same size, so a
 * differing pixel belongs to the words.
 */
import { expect, test } from 'vitest';
import { texture } from '../../engine/stage';
import { popupStage } from '../popups/popupStage';
import { signboard } from './signboard';

/** Where the ribbon differs from one that says nothing. */
async function paintedOnRibbon(reward: string) {
  const { scene } = await popupStage({ localization: { system: { reward } } });
  texture('ribbon', 540, 180);
  texture('reward_curved', 540, 180);
  const [plain, painted] = ['ribbon', 'reward_curved'].map(name => {
    const [key] = signboard(scene, name);
    const picture = scene.textures.get(key).getSourceImage() as HTMLCanvasElement;
    return picture.getContext('2d')!.getImageData(0, 0, 540, 180).data;
  });
  // Four values make one pixel, hence the division. Pixels come row by row, so the first one lies
  // in the topmost painted row.
  const pixels = [...painted!.keys()].filter(i => painted![i] !== plain![i]).map(i => Math.floor(i / 4));
  const columns = pixels.map(pixel => pixel % 540);
  return { left: Math.min(...columns), right: Math.max(...columns), top: Math.floor(pixels[0]! / 540) };
}

test.each(['PREMIO', 'BELOHNUNG FÜR ALLES, WAS GEFUNDEN WURDE'])(
  '"%s" stands in the middle of the ribbon, between its stars',
  async reward => {
    const { left, right } = await paintedOnRibbon(reward);
    expect(left).toBeGreaterThan(115);
    expect(right - left).toBeGreaterThan(150);
    // 270 is the middle of a ribbon 540 wide.
    expect(Math.abs((left + right) / 2 - 270)).toBeLessThan(8);
  },
);

test.each(['PRÊMIO', '奖励'])('"%s" is higher than capitals, and stays on the ribbon', async reward => {
  // If nothing was painted, top is NaN and this fails as well.
  expect((await paintedOnRibbon(reward)).top).toBeGreaterThan(22);
});
