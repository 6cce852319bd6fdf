import { Browser } from '@capacitor/browser';
import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import type { LanguageTable } from '../core/Localization';
import type { Game } from '../Game';
import { PopUpLoading } from '../ui/popups/PopUpLoading';
import { untilGone } from '../ui/popups/popupEnds';

/** Shows a web page over the game, and is done when the player has come back from it. */
export async function openBrowser(
  game: Pick<Game, 'disableInput' | 'enableInput' | 'localization'>,
  address: string,
  scene: Phaser.Scene,
) {
  if (!Capacitor.isNativePlatform()) {
    window.open(address, '_blank', 'noopener');
    return;
  }
  game.disableInput();
  const popup = new PopUpLoading(scene, false);
  const closePopup = () => {
    popup.closeable = true;
    popup.onCancel();
  };
  let close = () => {};
  const closed = new Promise<void>(resolve => {
    close = resolve;
  });
  const listeners: PluginListenerHandle[] = [];
  try {
    listeners.push(await Browser.addListener('browserPageLoaded', closePopup));
    listeners.push(await Browser.addListener('browserFinished', () => close()));
    await Browser.open({ url: address, toolbarColor: '#444e78' });
    await closed;
    closePopup();
  } catch {
    game.enableInput();
    await showFailure(popup, game.localization.system);
  } finally {
    for (const listener of listeners) void listener.remove();
    game.enableInput();
  }
}

function showFailure(popup: PopUpLoading, { error, tryAgainLater }: LanguageTable['system']) {
  popup.addIcon('fail');
  popup.removeLoader();
  popup.changeText(error, tryAgainLater);
  popup.makeCloseable();
  return untilGone(popup);
}
