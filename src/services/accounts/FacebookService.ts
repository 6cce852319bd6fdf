import { isRecord } from '../../core/isRecord';
import { deviceStore } from '../../core/save/deviceStore';
import { settings } from '../../core/settings';
import { findSocialLogin, type SocialLoginPlugin } from '../../device/socialLogin';

/** What the plug-in does not remember: it knows after a restart that somebody is signed in, but not who. */
interface Person {
  /** Text of digits: as a number, neighbours with 17 digits would become one. */
  id: string;
  permissions: string[];
}

const KEY = 'facebook-user';
const PROVIDER = { provider: 'facebook' } as const;
const PUBLIC_DATA = '/me?fields=id,name,picture.type(large),first_name,last_name';
const LONGEST_WAIT = 5000;

/** Sign-in with Facebook, by which one garden follows its player from phone to phone. A browser has none. */
export class FacebookService {
  readonly TAG = '[Facebook] -';
  /** The last that is known: "unset", "connected" or "not_connected". */
  status = 'unset';
  id: string | null = null;
  private person?: Person;
  /** Came with this run's sign-in. It is never stored. */
  private signedToken?: string;
  private awake?: Promise<unknown>;

  constructor(
    private readonly plugin: SocialLoginPlugin | undefined = isSetUp() ? findSocialLogin() : undefined,
    private readonly store: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> = deviceStore,
  ) {
    this.person = recall(store);
    if (this.plugin) this.id = this.person?.id ?? null; // until the phone says otherwise
  }

  exists(): boolean {
    return this.plugin !== undefined;
  }

  async login(permissions: readonly string[]) {
    console.log(this.TAG, 'Connecting to facebook...');
    const { result } = await this.ask(plugin => plugin.login({ ...PROVIDER, options: { permissions } }));
    const { accessToken, profile, idToken } = result;
    const id = String(accessToken?.userId || accessToken?.userID || profile?.userID || '');
    if (!/^\d+$/.test(id)) throw new Error('Nobody knows who has signed in.');
    this.signedToken = idToken || undefined;
    this.remember({ id, permissions: accessToken?.permissions ?? [...permissions] });
    return this.settle(true);
  }

  async logout() {
    await this.ask(plugin => plugin.logout(PROVIDER));
    this.person = undefined;
    this.signedToken = undefined;
    this.store.removeItem(KEY);
    return this.settle(false);
  }

  /** Settles with true or rejects with false, never anything else. */
  async isLoggedIn(): Promise<true> {
    if (this.plugin && this.status === 'unset') await this.getStatus().catch(() => {});
    if (this.plugin && this.status === 'connected') return true;
    throw false;
  }

  async getStatus() {
    return this.settle(await soon(this.hasSession()));
  }

  /** After a restart on iOS, the plug-in denies those who don't want to be tracked. Their token is still there. */
  private async hasSession() {
    const { isLoggedIn } = await this.ask(plugin => plugin.isLoggedIn(PROVIDER));
    return isLoggedIn || Boolean(await this.askForToken());
  }

  /**
   * By which the server knows that it's really them. Some iPhones hold a usual token that Facebook itself can't read,
   * beside a signed one that is good; after a restart they give only one of them. Nobody else may see these.
   */
  async getTokens(): Promise<string[]> {
    const tokens = new Set([await soon(this.askForToken()), this.signedToken]);
    return [...tokens].filter(token => token !== undefined);
  }

  private async askForToken() {
    try {
      const { accessToken, jwt } = await this.ask(plugin => plugin.getAuthorizationCode(PROVIDER));
      return accessToken || jwt;
    } catch {
      return undefined; // nobody has signed in
    }
  }

  getPublicData() {
    return this.api(PUBLIC_DATA, ['public_profile']);
  }

  getFriends() {
    return this.api('/me?fields=friends', ['user_friends']);
  }

  /** Of the player's own page. */
  async api(path: string, permissions: readonly string[]) {
    await this.hasPermissions(permissions);
    const fields = path.split('fields=')[1]?.split(',') ?? [];
    const { profile } = await this.ask(plugin =>
      plugin.providerSpecificCall({ call: 'facebook#getProfile', options: { fields } }),
    );
    return profile;
  }

  async hasPermissions(permissions: readonly string[]) {
    if (!permissions.length) return 'Empty array';
    await this.getStatus();
    const granted = this.person?.permissions ?? [];
    const missing = permissions.filter(permission => !granted.includes(permission));
    if (missing.length) throw new Error(`Not permitted: ${missing.join(', ')}`);
    return this.status;
  }

  private settle(isConnected: boolean) {
    this.id = (isConnected && this.person?.id) || null;
    this.status = this.id ? 'connected' : 'not_connected'; // nobody is signed in whom the game can't name
    return { status: this.status, id: this.id };
  }

  private remember(person: Person) {
    this.person = person;
    try {
      this.store.setItem(KEY, JSON.stringify(person));
    } catch {
      console.warn(this.TAG, 'No room to remember who has signed in.');
    }
  }

  /** The plug-in has to be told once which app asks. */
  private async ask<Answer>(call: (plugin: SocialLoginPlugin) => Promise<Answer>): Promise<Answer> {
    if (!this.plugin) throw 'Facebook plugin not present.';
    this.awake ??= this.plugin.initialize({ facebook: settings.facebook }).catch(error => {
      this.awake = undefined; // the next one tries again
      throw error;
    });
    await this.awake;
    return call(this.plugin);
  }
}

/** On a phone the one is no use without the other. */
const isSetUp = () => Boolean(settings.facebook.appId && settings.facebook.clientToken);

function recall(store: Pick<Storage, 'getItem'>): Person | undefined {
  try {
    const stored: unknown = JSON.parse(store.getItem(KEY) ?? 'null');
    return isPerson(stored) ? stored : undefined;
  } catch {
    return undefined;
  }
}

const isPerson = (stored: unknown): stored is Person =>
  isRecord(stored) && typeof stored.id === 'string' && Array.isArray(stored.permissions);

/** The first screen waits for the answer, and must not wait for ever. */
function soon<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return Promise.race([
    answer,
    new Promise<never>((_, reject) => setTimeout(() => reject(new Error('No answer came.')), LONGEST_WAIT)),
  ]);
}
