import type { GardenGui } from '../../garden/GardenGui';
import type { HookConfig } from './HookItem';
import { HookList, isShown } from './HookList';

/** In the garden: where flowers come from, and the suns. */
export class GardenHookList extends HookList {
  createList(): HookConfig[] {
    const { suns, btn_gardenShop: shop } = (this.scene.gui ?? {}) as Partial<GardenGui>;
    return [
      ...this.hook('shop', isShown(shop), shop?.button_body),
      ...this.hook('suns', isShown(suns), suns?.icon, 1.4),
    ];
  }
}
