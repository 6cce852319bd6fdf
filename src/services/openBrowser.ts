import { Browser } from '@capacitor/browser';
import { Capacitor } from '@capacitor/core';
import type { LanguageTable } from '../core/Localization';
import type { Game } from '../Game';
import { PopUpLoading } from '../ui/popups/PopUpLoading';
import { untilGone } from '../ui/popups/popupEnds';

/** Shows a web page over the game. It ends when the player has come back from it. */
export async function openBrowser(
  game: Pick<Game, 'holdWhile' | 'localization'>,
  address: string,
  scene: Phaser.Scene,
) {
  if (!Capacitor.isNativePlatform()) {
    window.open(address, '_blank', 'noopener');
    return;
  }
  const popup = new PopUpLoading(scene, false);
  const closePopup = () => {
    popup.closeable = true;
    popup.onCancel();
  };
  try {
    await game.holdWhile('input', scene, () => showPage(address, closePopup));
    closePopup();
  } catch {
    await showFailure(popup, game.localization.system);
  }
}

/**
 * Ends when the player is back. Whoever comes by the game's own icon ends the page as well: Android says no word of that,
 * but the game is taken up.
 */
async function showPage(url: string, onLoaded: () => void) {
  let comeBack = () => {};
  const isBack = new Promise<void>(resolve => {
    comeBack = resolve;
  });
  const listeners = [
    await Browser.addListener('browserPageLoaded', onLoaded),
    await Browser.addListener('browserFinished', comeBack),
  ];
  document.addEventListener('resume', comeBack);
  try {
    await Promise.race([isBack, Browser.open({ url, toolbarColor: '#444e78' }).then(() => isBack)]);
  } finally {
    document.removeEventListener('resume', comeBack);
    for (const listener of listeners) void listener.remove();
  }
}

function showFailure(popup: PopUpLoading, { error, tryAgainLater }: LanguageTable['system']) {
  popup.showFailure(error, tryAgainLater);
  popup.makeCloseable();
  return untilGone(popup);
}
