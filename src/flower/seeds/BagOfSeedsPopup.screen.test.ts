import { expect, test } from 'vitest';
import { play, texture } from '../../engine/stage';
import type { GuiScene } from '../../hud/GuiScene';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { ValleyFlower } from '../ValleyFlower';
import { BagOfSeedsPopup } from './BagOfSeedsPopup';
import { SeedBagCard } from './SeedBagCard';

const flower = (id: number, name: string) => ({ id, name, keys: { creature: name } });
const PACKS = [[flower(1, 'Iris'), flower(2, 'Tulip')], [flower(1, 'Poppy')]];

test.each([
  ['in the middle of a pack', 1, 1, 299, ['This Iris is grown to 99%', 'Play more', 'Play more']],
  ['at the end of a pack', 1, 2, 100, ['This Tulip is grown to 33%', 'Play more', 'Play more']],
  ['at the end of all', 2, 1, 300, ['The current flower is fully grown.', 'Play more']],
])('%s', async (_, currentFlowerPack, currentFlower, grow, told) => {
  silenceLog();
  const { scene } = await popupStage({ flowerPackManager: { currentFlowerPack, currentFlower } });
  texture(SpritesheetKey.BAG_OF_SEEDS, 200, 300, ['card_medium_2']);
  for (const [i, flowers] of PACKS.entries()) {
    scene.cache.json.remove(`flower_pack_${i + 1}`);
    scene.cache.json.add(`flower_pack_${i + 1}`, { flowers });
  }
  const record = PACKS[currentFlowerPack - 1]![currentFlower - 1]!;
  const flowerData = { ...record, grow, maxGrow: 300 } as ValleyFlower;
  const popup = new BagOfSeedsPopup({ scene: scene as GuiScene, currentFlower: { flowerData } });
  await play(100);
  const cards = popup.panel.list.filter(part => part instanceof SeedBagCard);
  expect(cards.map(({ explanation }, i) => explanation.startsWith(told[i]!))).toEqual(told.map(() => true));
  popup.destroy();
});
