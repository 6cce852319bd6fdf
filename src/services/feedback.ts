import type { Game } from '../Game';

/** Who gives the feedback. Only a token that the server has issued may stand in an address; the first one holds a secret. */
export function getFeedbackParameters({ api, deviceType }: Pick<Game, 'api' | 'deviceType'>) {
  return `?${new URLSearchParams({
    device_uid: api?.device_id ?? '',
    facebook_id: api?.facebook_id ?? '',
    token: api?.issuedToken ?? '',
    platform: deviceType.getDeviceString(),
  })}`;
}
