import { existsSync } from 'node:fs';

if (existsSync('.env.local')) process.loadEnvFile('.env.local');
const { VITE_STORE_PACKAGE, VITE_FACEBOOK_APP_ID, VITE_FACEBOOK_CLIENT_TOKEN } = process.env;

/** The package for phones: the release as it stands in `dist`, and the plug-ins behind `src/device` and `src/services`. */
export default {
  appId: VITE_STORE_PACKAGE || 'localhost.verdalune',
  appName: 'Verdalune',
  webDir: 'dist',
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
