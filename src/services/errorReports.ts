import type { Game } from '../Game';
import { ApiErrorCode, isApiError } from './api/ApiErrorCode';

type Reporter = Pick<
  Game,
  'api' | 'dataWasDeleted' | 'versionNumber' | 'scale' | 'scene' | 'playerData' | 'timelineLogger'
>;

const TAG = '[Error reports] -';

/** Sends the server what went wrong. Until it can be reached, and once it has forgotten the player, the console has it. */
export async function report(game: Reporter, text: string) {
  if (!game.api?.isReady() || game.dataWasDeleted) return;
  try {
    console.log(TAG, await game.api.error.create(`v${game.versionNumber} - ${text}`, buildErrorSummary(game)));
  } catch (refusal) {
    console.log(TAG, refusal);
  }
}

export function describeError({ message, filename, lineno, colno, error }: ErrorEvent) {
  if (error && !describeRejection(error)) return;
  const stack = error?.stack ? `Stack trace: ${error.stack}` : '';
  return `${message} url: ${filename}; line: ${lineno}; col: ${colno} - ${stack}`;
}

/** Nothing for what is no error: a call that found no connection. */
export function describeRejection(reason: unknown) {
  if (!reason) return;
  if (isApiError(reason) && reason.code === ApiErrorCode.NO_CONNECTION && reason.data === null) return;
  if (typeof reason !== 'object') return `${reason} `;
  const { message, stack } = reason as Partial<Error>;
  return message ? `${message} - ${stack} ` : `${JSON.stringify(reason)} `;
}

/** Where the player was. */
export function buildErrorSummary({ scale, playerData, scene, timelineLogger }: Reporter) {
  const { current_chapter, current_level } = playerData.getGlobal();
  const keys = Object.keys(scene.keys);
  return [
    `Resolution: ${scale.width}x${scale.height}`,
    `Chapter: ${current_chapter}, Level: ${current_level}`,
    `Active scenes: ${keys.length}`,
    keys.join(','),
    `Timeline: ${timelineLogger.getLogs()}`,
  ].join(' - ');
}
