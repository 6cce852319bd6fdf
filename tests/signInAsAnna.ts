/** What Facebook knows of her: whose the token is. */
export const annasToken = { 'annas-token': '10158391238471183' };

/** Runs in the page. Stands in for the app's sign-in, where the phone's own would be: Anna always agrees. */
export function signInAsAnna() {
  const answers: Record<string, () => unknown> = {
    login: () => {
      localStorage.setItem('provider', 'Anna');
      return { result: { accessToken: { userId: '10158391238471183' } } };
    },
    logout: () => localStorage.removeItem('provider'),
    getAuthorizationCode: () => ({ accessToken: 'annas-token' }),
    isLoggedIn: () => ({ isLoggedIn: localStorage.getItem('provider') === 'Anna' }),
  };
  const methods = ['initialize', ...Object.keys(answers)].map(name => ({ name, rtype: 'promise' }));
  const nativePromise = async (_plugin: string, method: string) => answers[method]?.();
  Object.assign(globalThis, { Capacitor: { PluginHeaders: [{ name: 'SocialLogin', methods }], nativePromise } });
}
