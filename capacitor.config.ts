import { existsSync } from 'node:fs';

if (existsSync('.env.local')) process.loadEnvFile('.env.local');

/** The package for phones: the release as it stands in `dist`, and the plug-ins behind `src/device` and `src/services`. */
export default {
  appId: process.env.VITE_STORE_PACKAGE || 'localhost.verdalune',
  appName: 'Verdalune',
  webDir: 'dist',
  plugins: {
    SocialLogin: {
      providers: { facebook: Boolean(process.env.VITE_FACEBOOK_APP_ID), apple: true, google: false, twitter: false },
    },
  },
};
