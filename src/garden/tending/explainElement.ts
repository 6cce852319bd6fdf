import type { Placed } from '../../ui/layout/ScreenQuadrant';
import { Tooltip } from '../../ui/tooltips/Tooltip';
import type { GardenScene } from '../GardenScene';

type Lesson = 'caterpillarTooltipShown' | 'cleanDirtTooltipShown';
/** In the language tables. */
type Text = 'flowerTendWalkthrough2' | 'cleanDirt';

/** In words the first time ever; later a hand is enough. */
export function explainElement(object: Placed, lesson: Lesson, text: Text, delay: number): Tooltip {
  const scene = object.scene as GardenScene;
  const known = scene.game.playerData.getGardenWalkthroughs();
  const first = { messageText: scene.game.localization.garden[text], shouldDarkenTheBackground: true, delay: 1500 };
  const hand = { scene, objectToPointTo: object, pointerType: Tooltip.PointerType.HAND };
  const tooltip = new Tooltip({ ...hand, ...(known[lesson] ? { delay } : first) });
  known[lesson] = true;
  return tooltip;
}
