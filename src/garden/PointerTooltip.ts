import { Tooltip, type TooltipConfig } from '../ui/tooltips/Tooltip';

/** Points without a word. */
export class PointerTooltip extends Tooltip {
  constructor(config: Pick<TooltipConfig, 'scene' | 'objectToPointTo' | 'delay'>) {
    super({ ...config, pointerType: Tooltip.PointerType.HAND, showPointerOnly: true });
  }
}
