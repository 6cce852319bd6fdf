/** Sign-in with Apple. Its plug-in is not installed, so nobody can be signed in. */
export class AppleSignInService {
  constructor(readonly isDeviceIOS = false) {}

  isSignedIn() {
    return false;
  }

  signIn(): Promise<void> {
    return Promise.reject();
  }
}
