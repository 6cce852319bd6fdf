import { generateKeyPairSync, sign } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

const APP = { id: '7', secret: 'hush' };

const makeKeys = () => generateKeyPairSync('rsa', { modulusLength: 2048 });
const toText = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

/** Stands in for Facebook on this machine. It knows whose the tokens are that it has given out, and tells only the app. */
export async function startFacebook(owners: Record<string, string>) {
  const keys = makeKeys();
  const published = [makeKeys(), keys].map(({ publicKey }) => publicKey.export({ format: 'jwk' }));
  const tokens: Record<string, object> = { [`${APP.id}|${APP.secret}`]: { is_valid: true, app_id: APP.id } };
  for (const [token, user_id] of Object.entries(owners)) tokens[token] = { is_valid: true, app_id: APP.id, user_id };

  const server = createServer(({ url }, answer) => {
    if (facebook.answers-- <= 0) return void answer.destroy();
    const { pathname, searchParams } = new URL(url!, 'http://facebook');
    const isApp = searchParams.get('access_token') === `${APP.id}|${APP.secret}`;
    const data = isApp && tokens[searchParams.get('input_token')!];
    if (pathname === '/keys') return void answer.end(JSON.stringify({ keys: published }));
    answer.statusCode = data ? 200 : 400;
    answer.end(JSON.stringify(data ? { data } : { error: { code: 190 } }));
  });
  await new Promise<void>(isListening => server.listen(0, '127.0.0.1', isListening));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  const facebook = {
    tokens,
    /** After so many it is away. */
    answers: Number.POSITIVE_INFINITY,
    places: { accessTokens: `${address}/tokens`, signingKeys: `${address}/keys` },
    /** Of a server in the world that asks it. */
    settings: { publicAddress: 'https://game.example', facebookAppId: APP.id, facebookAppSecret: APP.secret },
    /** The token of somebody who doesn't want to be tracked. */
    sign(claims: object, { privateKey } = keys) {
      const exp = Date.now() / 1000 + 3600;
      const text = `${toText({ alg: 'RS256' })}.${toText({ iss: 'https://www.facebook.com', aud: APP.id, exp, ...claims })}`;
      return `${text}.${sign('sha256', Buffer.from(text), privateKey).toString('base64url')}`;
    },
    close: () => server.close(),
  };
  return facebook;
}
