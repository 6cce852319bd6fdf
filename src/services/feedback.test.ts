import { expect, test } from 'vitest';
import type { Game } from '../Game';
import { getFeedbackParameters } from './feedback';

test('the address of the feedback form holds a token only when the server issued it', () => {
  const parameters = (issuedToken?: string) =>
    getFeedbackParameters({
      api: { device_id: 'a&b', facebook_id: null, token: 'Verdalune c2VjcmV0', issuedToken },
      deviceType: { getDeviceString: () => 'android' },
    } as unknown as Game);
  expect(parameters()).toBe('?device_uid=a%26b&facebook_id=&token=&platform=android');
  expect(parameters('abc.def')).toContain('&token=abc.def&');
});
