import type { MainMenuScene } from '../../menu/MainMenuScene';
import type { Button } from '../../ui/buttons/Button';
import type { HookConfig } from './HookItem';
import { type HookedScene, HookList, isShown } from './HookList';
import { InstantHook } from './InstantHook';
import { FEW_COINS } from './LevelHookList';

/** With its widgets, each from the level on at which it appears. */
type Valley = HookedScene & Partial<Pick<MainMenuScene, 'minigames' | 'challenge' | 'pinata' | 'wheelComponent'>>;

/** In the valley: whatever can be played, opened or collected. */
export class MainMenuHookList extends HookList<Valley> {
  createList(): HookConfig[] {
    const { gui, minigames, challenge, pinata, wheelComponent: wheel, game } = this.scene;
    const { coins, objectivesButton, playButton, seeGarden, collectionsButton } = gui ?? {};
    const isChallengeLocked = game.dailyChallengeManager.isLocked();
    const hasNews = (button?: Button) => isShown(button) && button.exclamationMark;
    return [
      ...this.hook('coins', isShown(coins) && coins.config.value <= FEW_COINS, coins?.icon, 1.4),
      ...this.hook('minigames', isShown(minigames) && minigames.freeToPlay, minigames?.button),
      ...this.hook('gnom', isShown(challenge) && !isChallengeLocked, challenge?.button_body, 1.05),
      ...this.hook('pinata', isShown(pinata) && pinata.isCollectible, pinata?.pinata, 1.05),
      ...this.hook('windmill', isShown(wheel) && wheel.canCollect, wheel?.icon.button_body),
      ...this.hook('garden', isShown(seeGarden) && !seeGarden.isLocked && seeGarden.pad, seeGarden),
      ...this.hook('collections', hasNews(collectionsButton), collectionsButton),
      ...this.hook('objectives', hasNews(objectivesButton), objectivesButton),
      ...this.hook('play_btn', isShown(playButton), playButton, 1.07),
    ];
  }

  override createInstantHook(name: InstantHook): HookConfig | undefined {
    const { minigames, wheelComponent: wheel, gui } = this.scene;
    const { playMinigames, spinTheWheelNow, spinTheWheelTomorrow } = this.texts;
    const once = { name, scene: gui ?? this.scene, repeat: 1 };
    if (name === InstantHook.INTRODUCE_MINI_GAMES && isShown(minigames))
      return { ...once, reference: minigames.button?.button_body, message: playMinigames };
    if (name === InstantHook.INTRODUCE_WINDMILL && isShown(wheel)) {
      const message = wheel.canCollect ? spinTheWheelNow : spinTheWheelTomorrow;
      return { ...once, reference: wheel.icon.button_body, message };
    }
    return undefined;
  }
}
