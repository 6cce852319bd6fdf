import { expect, test } from 'vitest';
import { texture } from '../../engine/stage';
import { popupStage } from '../popups/popupStage';
import { signboard } from './signboard';

test.each(['PREMIO', 'BELOHNUNG FÜR ALLES, WAS GEFUNDEN WURDE'])(
  '"%s" stands in the middle of the ribbon, between its stars',
  async reward => {
    const { scene } = await popupStage({ localization: { system: { reward } } });
    texture('ribbon', 540, 180);
    texture('reward_curved', 540, 180);
    const [plain, painted] = ['ribbon', 'reward_curved'].map(name => {
      const [key] = signboard(scene, name);
      const picture = scene.textures.get(key).getSourceImage() as HTMLCanvasElement;
      return picture.getContext('2d')!.getImageData(0, 0, 540, 180).data;
    });
    const columns = [...painted!.keys()].filter(i => painted![i] !== plain![i]).map(i => Math.floor(i / 4) % 540);
    const [left, right] = [Math.min(...columns), Math.max(...columns)];
    expect(left).toBeGreaterThan(115);
    expect(right - left).toBeGreaterThan(150);
    expect(Math.abs((left + right) / 2 - 270)).toBeLessThan(8);
  },
);
