import { expect, test } from 'vitest';
import { play } from '../../engine/stage';
import { Button } from '../../ui/buttons/Button';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { silenceLog, tapOn } from '../../ui/popups/popupStage';
import { gardenStage } from '../gardenStage';
import { ChooseGardenCard } from './ChooseGardenCard';

test('a garden that is for sale opens for those who can pay it', async () => {
  silenceLog();
  const look = { flowers: [], firstTimeCompleted: false };
  const gardens = [true, false].map((unlocked, id) => ({ ...look, id, background_id: id, unlocked }));
  const { garden, game, global } = await gardenStage({ garden: { gardens } });
  const coins = game.resourceManager.getResource('coins')!;
  const press = async (held: number) => {
    coins.value = held;
    const card = new ChooseGardenCard({ scene: garden.gui, garden: global.gardenData.gardens[1]!, x: 0, y: 0 });
    card.list.find(part => part instanceof Button)!.buttonCallback!();
    await play(100);
    return garden.gui.children.list.find(popup => popup instanceof PopUpConfirm);
  };
  expect(await press(499)).toBeUndefined();
  game.popUpManager.destroyAll();
  const question = await press(600);
  await play(500);
  tapOn(question!.btn_confirm);
  await play(400);
  expect([coins.value, global.gardenData.gardens[1]!.unlocked]).toEqual([100, true]);
});
