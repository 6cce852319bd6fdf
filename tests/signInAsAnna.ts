/** Runs in the page. Stands in for the app's sign-in, where the phone's own would be: Anna always agrees. */
export function signInAsAnna() {
  const answers: Record<string, () => unknown> = {
    login: () => {
      localStorage.setItem('provider', 'Anna');
      return { result: { accessToken: { userId: '10158391238471183' } } };
    },
    isLoggedIn: () => ({ isLoggedIn: localStorage.getItem('provider') === 'Anna' }),
  };
  const methods = ['initialize', 'login', 'logout', 'isLoggedIn'].map(name => ({ name, rtype: 'promise' }));
  const nativePromise = async (_plugin: string, method: string) => answers[method]?.();
  Object.assign(globalThis, { Capacitor: { PluginHeaders: [{ name: 'SocialLogin', methods }], nativePromise } });
}
