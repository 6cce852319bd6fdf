/** Sign-in with Facebook. Its plug-in is not installed, and every call answers so. */
export class FacebookService {
  readonly id: string | null = null;

  /** Without its plug-in nobody is asked to sign in. */
  exists(): boolean {
    return false;
  }

  login(_permissions: string[]): Promise<void> {
    return Promise.reject('Facebook plugin not present.');
  }

  logout(): Promise<void> {
    return Promise.reject('Facebook plugin not present.');
  }

  /** Settles with true or rejects with false, never anything else. */
  isLoggedIn(): Promise<true> {
    return Promise.reject(false);
  }
}
