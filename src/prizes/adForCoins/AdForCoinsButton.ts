import type { Game } from '../../Game';
import { Button } from '../../ui/buttons/Button';

/** Offers coins for an advert. */
export class AdForCoinsButton extends Button {
  /** Once on each level, and only when there is an advert to be had. */
  static shouldShow({ playerData, constant, admob }: Pick<Game, 'playerData' | 'constant' | 'admob'>): boolean {
    const { global_level, adForCoins } = playerData.getGlobal();
    const isDue = global_level >= constant.adForCoinsShowAfterLevel && adForCoins.viewedAt !== global_level;
    return isDue && Boolean(admob?.isReady);
  }
}
