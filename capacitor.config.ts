import { existsSync } from 'node:fs';
import project from './package.json' with { type: 'json' };

if (existsSync('.env.local')) process.loadEnvFile('.env.local');
const { env } = process;
const { VITE_STORE_PACKAGE, VITE_FACEBOOK_APP_ID, VITE_FACEBOOK_CLIENT_TOKEN } = env;

/** As the game itself decides it. */
export const hasAdverts = (platform: 'ANDROID' | 'IOS') =>
  env.VITE_TEST_ADS === 'true' || Boolean(env[`VITE_ADMOB_${platform}_REWARDED`]);

/** Apple wants to know of a game with these why it follows its players. */
const ADVERTS = ['@capacitor-community/admob', '@capgo/capacitor-app-tracking-transparency'];
const withoutAdverts = Object.keys(project.dependencies).filter(name => !ADVERTS.includes(name));

/** The package for phones: the release as it stands in `dist`, and the plug-ins behind `src/device` and `src/services`. */
export default {
  appId: VITE_STORE_PACKAGE || 'localhost.verdalune',
  appName: 'Verdalune',
  webDir: 'dist',
  ios: hasAdverts('IOS') ? {} : { includePlugins: withoutAdverts },
  plugins: {
    SocialLogin: {
      providers: {
        facebook: Boolean(VITE_FACEBOOK_APP_ID && VITE_FACEBOOK_CLIENT_TOKEN),
        apple: true,
        google: false,
        twitter: false,
      },
    },
  },
};
