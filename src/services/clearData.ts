import type { Game } from '../Game';
import { isMessage } from './api/ApiErrorCode';

type Phone = Pick<Game, 'notificationManager' | 'admob' | 'firebase' | 'apple' | 'facebook'>;
type Hub = Phone & Pick<Game, 'deviceType' | 'api' | 'isPartlyForgotten' | 'dataWasDeleted' | 'playerData'>;

/** Deletes all that is known about the player, first on the server and then here. A refusal changes nothing here. */
export async function clearData(game: Hub) {
  await game.api?.device.delete().catch(allowForgotten);
  game.isPartlyForgotten = true;
  if (!game.api?.sync) await game.api?.user.delete();
  if (!game.deviceType.isDesktop()) await clearPhone(game);
  game.dataWasDeleted = true; // from here on nothing may write the old save again
  game.playerData.clearStorage();
}

/** What a phone keeps of its player beside the save. */
async function clearPhone({ notificationManager, admob, firebase, apple, facebook }: Phone) {
  notificationManager.cancelAll();
  admob?.consent?.reset();
  firebase.reset();
  await apple.signOut();
  try {
    if (await facebook.isLoggedIn().catch(() => false)) await facebook.logout();
  } catch (error) {
    console.warn('Signing out failed, deleting all the same:', error);
  }
}

/** An earlier attempt may have come this far and then lost the connection. */
function allowForgotten(reason: unknown) {
  if (!isMessage(reason, 'Device not found')) throw reason;
}
