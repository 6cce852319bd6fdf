import { expect, test } from 'vitest';
import { draw, play } from '../../engine/stage';
import { Button } from '../../ui/buttons/Button';
import { silenceLog } from '../../ui/popups/popupStage';
import { gardenStage, standing } from '../gardenStage';

test.each([0, 5, 17])('the garden slides until flower %i and what can be done with it are in sight', async place => {
  silenceLog();
  const { garden } = await gardenStage({
    garden: {
      gardens: [
        { ...{ id: 0, background_id: 0, firstTimeCompleted: true, unlocked: true }, flowers: [standing(place)] },
      ],
    },
  });
  const { main } = garden.cameras;
  main.setZoom(1.3); // as on a screen that shows only a part of it
  draw();
  const flower = garden.growPoints[place]!.child!;
  expect(main.worldView.contains(flower.x, flower.y)).toBe(false);
  flower.select();
  await play(1100);
  draw();
  const buttons = garden.children.list.filter(child => child instanceof Button);
  const [left, right] = buttons.map(({ x, y }) => ({ x, y })) as [{ x: number; y: number }, { x: number; y: number }];
  expect(Math.abs((left.x + right.x) / 2 - flower.x)).toBeLessThan(60);
  for (const { x, y } of [flower, left, right]) expect(main.worldView.contains(x, y)).toBe(true);
});
