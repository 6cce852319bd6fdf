import { Tooltip } from '../ui/tooltips/Tooltip';
import type { TooltipConfig } from '../ui/tooltips/TooltipConfig';

/** Points without a word. */
export class PointerTooltip extends Tooltip {
  constructor(config: Pick<TooltipConfig, 'scene' | 'objectToPointTo' | 'delay'>) {
    super({ ...config, pointerType: Tooltip.PointerType.HAND, showPointerOnly: true });
  }
}
