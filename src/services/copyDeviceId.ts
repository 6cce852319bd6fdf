import { toldId } from '../core/toldId';
import type { Game } from '../Game';

type Hub = Pick<Game, 'deviceType' | 'api' | 'playerData' | 'clipboard'>;

/** Puts the id that support asks players for on the clipboard. */
export async function copyDeviceId(game: Hub) {
  const { deviceType, clipboard } = game;
  if (deviceType.isDesktop()) {
    copyInPage(toldId(game));
    return;
  }
  try {
    await clipboard.copy(toldId(game));
    console.log(clipboard.TAG, 'copied');
  } catch (error) {
    console.log(clipboard.TAG, error);
    throw error;
  }
}

/** The page's own copy command needs no permission, but a text that is selected. */
function copyInPage(text: string) {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.cssText = 'position: fixed; top: 0; left: 0; opacity: 0';
  document.body.append(field);
  field.select();
  try {
    const isCopied = document.execCommand('copy');
    console.log('Copying text command was', isCopied ? 'successful' : 'unsuccessful');
    if (!isCopied) throw new Error('Oops, unable to copy');
  } finally {
    field.remove();
  }
}
