import { createPublicKey, type JsonWebKey, verify } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { forbidden, Refusal } from './Refusal';
import type { ServerSettings } from './settings';

/** Where Facebook says whose a token is. Only tests know another place. */
export const FACEBOOK = {
  accessTokens: 'https://graph.facebook.com/debug_token',
  signingKeys: 'https://limited.facebook.com/.well-known/oauth/openid/jwks/',
};

const ISSUERS = ['https://www.facebook.com', 'https://limited.facebook.com'];
/** A phone never has more. */
const MOST_TOKENS = 2;
/** In milliseconds. Games wait twice as long for their own answer. */
const PATIENCE = 4000;

/** Games go on without an answer. A 503 would make them ask again and again, until they took this server for away. */
const noAnswer = (why: string) => new Refusal(502, why);

type App = Pick<ServerSettings, 'publicAddress' | 'facebookAppId' | 'facebookAppSecret'>;

/** Refuses whoever names a Facebook id that isn't theirs. */
export type CheckSignIn = (request: Pick<FastifyRequest, 'headers'>, facebookId: string | null) => Promise<void>;

/**
 * Is it really them? Whoever names a Facebook id sends along the tokens that their phone got when they signed in, and
 * Facebook says whose they are; one that is theirs is enough. None is kept or logged: only a device that joins others has
 * to show them.
 */
export function createSignInCheck(settings: App, facebook = FACEBOOK): CheckSignIn {
  const { publicAddress, facebookAppId: id, facebookAppSecret: secret } = settings;
  if (!publicAddress) return async () => {}; // only games on this machine get here
  return async ({ headers }, facebookId) => {
    if (!id || !secret) throw forbidden();
    const tokens = String(headers['facebook-token'] ?? '').split(' ', MOST_TOKENS);
    const findOwner = (token: string) =>
      token.includes('.')
        ? readSigned(token, id, facebook.signingKeys)
        : askForOwner(token, id, secret, facebook.accessTokens);
    const owners = await Promise.all(tokens.map(token => findOwner(token).catch((silence: Error) => silence)));
    if (owners.some(owner => owner === facebookId)) return;
    throw owners.find(owner => owner instanceof Error) ?? new Refusal(403, 'Not signed in');
  };
}

/** The usual token says nothing by itself. */
async function askForOwner(token: string, app: string, secret: string, place: string): Promise<string | undefined> {
  if (!token) return undefined;
  const own = `${app}|${secret}`;
  const inspect = (input_token: string) => ask(`${place}?${new URLSearchParams({ input_token, access_token: own })}`);
  const { data } = await inspect(token);
  if (data) return data.is_valid && String(data.app_id) === app ? data.user_id : undefined;
  const { error } = await inspect(own); // a mere error may be about either of the two
  if (error) throw noAnswer(`Facebook refuses this app (${error.code}): is FACEBOOK_APP_SECRET right?`);
}

/** Who doesn't want to be tracked gets a signed one on iOS. Until the signature is checked, nothing in it counts. */
async function readSigned(token: string, app: string, place: string): Promise<string | undefined> {
  const [head, claims = '', signature = ''] = token.split('.');
  const { keys } = await ask(place);
  const isGenuine = keys.some((key: JsonWebKey) => {
    const signed = Buffer.from(`${head}.${claims}`);
    return verify('sha256', signed, createPublicKey({ key, format: 'jwk' }), Buffer.from(signature, 'base64url'));
  });
  if (!isGenuine) return undefined;
  const { iss, aud, exp, sub } = JSON.parse(Buffer.from(claims, 'base64url').toString());
  return ISSUERS.includes(iss) && aud === app && exp * 1000 > Date.now() ? sub : undefined;
}

/** A 400 is an answer, too: it says what was wrong with the question. */
async function ask(address: string) {
  let status = 0;
  try {
    const answer = await fetch(address, { signal: AbortSignal.timeout(PATIENCE) });
    status = answer.status;
    if (answer.ok || status === 400) return await answer.json();
  } catch {} // its words could hold the token or the secret
  throw noAnswer(`Facebook does not answer: ${status || 'no connection'}`);
}
