/*
 * Points a tooltip at a garden element, with text on a darkened background the first time and with
 * just a hand after that. The lesson is marked as known as soon as the tooltip has been created.
 */
import type { Placed } from '../../ui/layout/ScreenQuadrant';
import { Tooltip } from '../../ui/tooltips/Tooltip';
import type { TooltipConfig } from '../../ui/tooltips/TooltipConfig';
import type { GardenScene } from '../GardenScene';

type Lesson = 'caterpillarTooltipShown' | 'cleanDirtTooltipShown' | 'wateringFlowerTooltipShown';
/** In the language tables. */
type Text = 'flowerTendWalkthrough' | 'flowerTendWalkthrough2' | 'cleanDirt';

/** In words the first time ever; later a hand is enough. */
export function explainElement(
  object: Placed,
  lesson: Lesson,
  text: Text,
  delay: number,
  wording: Partial<TooltipConfig> = { delay: 1500 },
): Tooltip {
  const scene = object.scene as GardenScene;
  const known = scene.game.playerData.getGardenWalkthroughs();
  // A wording passed in replaces the default one entirely, so the 1500 ms apply only if it names
  // them again.
  const first = { messageText: scene.game.localization.garden[text], shouldDarkenTheBackground: true, ...wording };
  const hand = { scene, objectToPointTo: object, pointerType: Tooltip.PointerType.HAND };
  const tooltip = new Tooltip({ ...hand, ...(known[lesson] ? { delay } : first) });
  known[lesson] = true;
  return tooltip;
}
