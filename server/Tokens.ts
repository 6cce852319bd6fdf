import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import { MARGIN } from '../src/services/api/firstToken';
import { Refusal } from './Refusal';

const CALL_NAME = 'Verdalune';
const AUDIENCE = 'verdalune';
const LONGEST = 4096;
const HOUR = 3_600_000;

const denied = () => new Refusal(401, 'Denied', 'Denied');

interface Caller {
  device: string;
  isExpired: boolean;
}

/** Knows callers by their token: the one that every game makes for itself, or a later one that was issued here. */
export class Tokens {
  constructor(
    private readonly secretKey: string,
    private readonly downloadKey: string,
    private readonly signingKey: Buffer,
  ) {}

  issue(device: string) {
    const payload = Buffer.from(JSON.stringify({ device, expires: Date.now() + HOUR })).toString('base64url');
    return `${payload}.${this.sign(payload)}`;
  }

  identify(authorization = ''): Caller {
    const [name, token, ...rest] = authorization.split(' ');
    if (authorization.length > LONGEST || name !== CALL_NAME || !token || rest.length) throw denied();
    const parts = token.split('.');
    if (parts.length === 2) return this.readIssued(parts[0]!, parts[1]!);
    return { device: checkDeviceId(this.readFirst(token)), isExpired: false };
  }

  /** Test runs may fetch what isn't published yet. */
  opensEarlyAccess(token: unknown) {
    try {
      return typeof token === 'string' && isSame(this.readFirst(token), this.downloadKey);
    } catch {
      return false; // no reason for the game to ask for a new token of its own
    }
  }

  private readIssued(payload: string, signature: string): Caller {
    if (!isSame(signature, this.sign(payload))) throw denied();
    const { device, expires } = JSON.parse(Buffer.from(payload, 'base64url').toString());
    return { device, isExpired: expires <= Date.now() };
  }

  /** What a game's own token names. It proves only that one of our games has made it. */
  private readFirst(token: string) {
    const [audience, secret, named, ...rest] = token.split('.');
    if (!audience || !secret || !named || rest.length) throw denied();
    if (!isSame(unwrap(audience, MARGIN.audience), AUDIENCE)) throw denied();
    if (!isSame(unwrap(secret, MARGIN.secret), this.secretKey)) throw denied();
    const text = unwrap(named, MARGIN.device);
    const end = text.length - this.secretKey.length;
    if (end < 0 || !isSame(text.slice(end), this.secretKey)) throw denied();
    return text.slice(0, end);
  }

  private sign(payload: string) {
    return createHmac('sha256', this.signingKey).update(payload).digest('base64url');
  }
}

function unwrap(part: string, margin: number) {
  if (!/^[A-Za-z0-9+/]+$/.test(part)) throw denied();
  const text = Buffer.from(part, 'base64').toString('latin1');
  return Buffer.from(text.slice(margin, -margin), 'base64').toString();
}

/** Takes the same time wherever the texts differ. */
function isSame(one: string, other: string) {
  const hash = (text: string) => createHash('sha256').update(text).digest();
  return timingSafeEqual(hash(one), hash(other));
}

function checkDeviceId(id: string) {
  if (!/^[\w.:-]{1,128}$/.test(id)) throw new Refusal(400, 'Invalid request');
  return id;
}
