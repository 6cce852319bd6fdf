import { existsSync } from 'node:fs';
import { resolve } from 'node:path';

/** What depends on where the server runs; `.env.example` says what each one means. */
export interface ServerSettings {
  port: number;
  secretKey: string;
  downloadKey: string;
  /** 64 hexadecimal digits that servers with one database share. */
  signingKey?: string;
  databaseUrl?: string;
  /** The server is there to stay, and starts when its database is back. */
  waitsForDatabase?: boolean;
  /** The https address under which the world finds this server. */
  publicAddress?: string;
  /** With which the server asks Facebook who has signed in. */
  facebookAppId?: string;
  facebookAppSecret?: string;
  /** Database, keys and archives. */
  dataFolder: string;
  /** Chapters, flowers and cards to download. */
  contentFolder: string;
  /** They are drawn on this machine, while the server is at work. */
  drawsContent?: boolean;
  /** The released game. */
  gameFolder: string;
  noticesFile?: string;
  /** Offers content that is not published yet. */
  offersUnpublished: boolean;
}

export function readSettings(env: NodeJS.ProcessEnv): ServerSettings {
  return {
    port: Number(env.API_PORT || 5180),
    secretKey: env.VITE_SECRET_KEY ?? '',
    downloadKey: env.VITE_DOWNLOAD_KEY ?? '',
    signingKey: env.SIGNING_KEY,
    databaseUrl: env.DATABASE_URL,
    publicAddress: env.PUBLIC_ADDRESS,
    facebookAppId: env.VITE_FACEBOOK_APP_ID,
    facebookAppSecret: env.FACEBOOK_APP_SECRET,
    dataFolder: resolve(env.DATA_FOLDER || 'data'),
    contentFolder: resolve(env.CONTENT_FOLDER || 'content'),
    drawsContent: !env.CONTENT_FOLDER && existsSync('art'),
    gameFolder: resolve('dist'),
    noticesFile: env.NOTICES_FILE,
    offersUnpublished: env.VITE_TEST_SERVER === 'true',
  };
}

/** Better no server than one that anybody could fool. */
export function checkSettings(settings: ServerSettings) {
  const { secretKey, downloadKey, signingKey, databaseUrl, publicAddress, facebookAppId, facebookAppSecret } = settings;
  if (!secretKey || !downloadKey) throw new Error('VITE_SECRET_KEY and VITE_DOWNLOAD_KEY are missing.');
  if (signingKey && !/^[0-9a-f]{64}$/i.test(signingKey)) throw new Error('SIGNING_KEY needs 64 hexadecimal digits.');
  if (databaseUrl && !URL.canParse(databaseUrl))
    throw new Error('DATABASE_URL is no address. Signs such as "/" and "#" are written %2F and %23 in its password.');
  if (databaseUrl && !signingKey) throw new Error('Servers that share a database need one SIGNING_KEY.');
  if (publicAddress && !(URL.canParse(publicAddress) && new URL(publicAddress).protocol === 'https:'))
    throw new Error(`PUBLIC_ADDRESS must be an https address, not "${publicAddress}".`);
  if (publicAddress && !facebookAppId !== !facebookAppSecret)
    throw new Error('VITE_FACEBOOK_APP_ID and FACEBOOK_APP_SECRET go together.');
}
