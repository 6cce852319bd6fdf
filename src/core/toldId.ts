import type { Game } from '../Game';

/** The id that players read, and that support asks them for. A phone's own id stays hidden behind it. */
export const toldId = ({ deviceType, api, playerData }: Pick<Game, 'deviceType' | 'api' | 'playerData'>): string =>
  deviceType.isDesktop() ? (api?.device_id ?? '') : `vd@${playerData.getGlobal().device.uuid}`;
