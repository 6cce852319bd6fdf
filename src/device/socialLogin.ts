import { findPlugin } from './findPlugin';

/** What the game asks of the phone's sign-in. Its answers also hold tokens, which nobody else may see: never log them. */
export interface SocialLoginPlugin {
  initialize(apps: { facebook: { appId: string; clientToken: string } }): Promise<unknown>;
  login(request: { provider: 'facebook'; options: { permissions: readonly string[] } }): Promise<{ result: SignedIn }>;
  logout(request: { provider: 'facebook' }): Promise<unknown>;
  /** Tells whether somebody is signed in, but not who. */
  isLoggedIn(request: { provider: 'facebook' }): Promise<{ isLoggedIn: boolean }>;
  /** The token of the usual sign-in, or the signed one of somebody on iOS who doesn't want to be tracked. */
  getAuthorizationCode(request: { provider: 'facebook' }): Promise<{ accessToken?: string; jwt?: string }>;
  providerSpecificCall(request: {
    call: 'facebook#getProfile';
    options: { fields: readonly string[] };
  }): Promise<{ profile: object }>;
}

interface SignedIn {
  /** Android and iOS write the id differently. */
  accessToken?: { userId?: string | number; userID?: string; permissions?: string[] } | null;
  profile?: { userID?: string | number };
  /** A signed token, often beside the usual one. */
  idToken?: string | null;
}

/** The same plug-in brings Apple's sign-in. */
interface AppleLogin {
  initialize(apps: { apple: object }): Promise<unknown>;
  login(request: { provider: 'apple'; options: { scopes: [] } }): Promise<{
    result: { profile: { user: string; email?: string } };
  }>;
  logout(request: { provider: 'apple' }): Promise<unknown>;
}

let found: (SocialLoginPlugin & AppleLogin) | undefined;

/** Only an app for phones has it. In a browser the package would load a foreign script, so its own code stays out. */
export function findSocialLogin() {
  found ??= findPlugin<SocialLoginPlugin & AppleLogin>('SocialLogin');
  return found;
}

export function findAppleSignIn() {
  const plugin = findSocialLogin();
  return plugin && { signIn: () => signInWithApple(plugin), signOut: () => signOutFromApple(plugin) };
}

/**
 * iPhones' part of the plug-in reads no list of scopes but an empty one; after any other it asks for the name as well as
 * the e-mail. The game needs neither.
 */
async function signInWithApple(plugin: AppleLogin) {
  await plugin.initialize({ apple: {} });
  const { result } = await plugin.login({ provider: 'apple', options: { scopes: [] } });
  const { user, email } = result.profile;
  return { user, email };
}

/** The plug-in keeps who has signed in, and knows it again only when it is woken. */
async function signOutFromApple(plugin: AppleLogin) {
  await plugin.initialize({ apple: {} });
  await plugin.logout({ provider: 'apple' });
}
