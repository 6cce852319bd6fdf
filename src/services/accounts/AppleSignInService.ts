import { findAppleSignIn } from '../../device/socialLogin';

/** Also holds an identity token, which nobody else may see: never log it. */
export interface AppleAnswer {
  user: string;
  email?: string;
}

export interface AppleSignInPlugin {
  signIn(config: { requestedScopes: number[] }): Promise<AppleAnswer>;
  /** Rejects when nobody is signed in. */
  signOut(): Promise<unknown>;
}

const TAG = '[Apple SignIn Service] -';
const EMAIL = 1;

/** Sign-in with Apple, on Apple's own devices. */
export class AppleSignInService {
  user?: string;
  email?: string;
  private signedIn = false;

  constructor(
    readonly isDeviceIOS = false,
    private readonly plugin: AppleSignInPlugin | undefined = findAppleSignIn(),
  ) {}

  exists(): boolean {
    return this.isDeviceIOS && this.plugin !== undefined;
  }

  isSignedIn() {
    return this.isDeviceIOS && this.signedIn;
  }

  async signIn(): Promise<AppleAnswer> {
    if (!this.isDeviceIOS || !this.plugin) return Promise.reject();
    const config = { requestedScopes: [EMAIL] };
    console.log(TAG, 'Signing in with apple with config:', config);
    try {
      const answer = await this.plugin.signIn(config);
      console.log(TAG, 'Sign in success');
      this.signedIn = true;
      ({ user: this.user, email: this.email } = answer);
      return answer;
    } catch (error) {
      console.log(TAG, 'Sign in error');
      throw error;
    }
  }

  /** The phone forgets who has signed in, also at an earlier start. */
  async signOut() {
    if (this.exists()) await this.plugin!.signOut().catch(() => {});
  }
}
