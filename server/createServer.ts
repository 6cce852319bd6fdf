import { existsSync } from 'node:fs';
import type { AddressInfo, Socket } from 'node:net';
import { join } from 'node:path';
import serveFiles from '@fastify/static';
import fastify, { type FastifyError, type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { Content } from './Content';
import { Devices } from './Devices';
import { openDatabase } from './database';
import { fileTime } from './fileTime';
import { Ledger } from './Ledger';
import { Messages } from './Messages';
import { forbidden, Refusal } from './Refusal';
import { addContentRoutes } from './routes/contentRoutes';
import { addDeviceRoutes } from './routes/deviceRoutes';
import { addMessageRoutes } from './routes/messageRoutes';
import { addUserRoutes } from './routes/userRoutes';
import { checkSettings, type ServerSettings } from './settings';
import { createSignInCheck, type FACEBOOK } from './signInCheck';
import { openSigningKey } from './signingKey';
import { Tokens } from './Tokens';
import { tellTrouble } from './tellTrouble';

declare module 'fastify' {
  interface FastifyRequest {
    /** The device that asks, as its token proves. */
    device: string;
  }
}

const MEBIBYTE = 1024 ** 2;
/** Browsers ask each time whether a file has changed, but not twice on the way from the title into the valley. */
const FRESH = { maxAge: '5m' };
const FOR_EVER = { maxAge: '1y', immutable: true };
/** Where the page inside an app for phones says it comes from: Android and iOS. */
const APPS = ['https://localhost', 'capacitor://localhost'];

/** The game's back end, ready to listen: it serves the game, keeps what players have reached, and hands out content. */
export async function createServer(settings: ServerSettings, facebook?: typeof FACEBOOK) {
  checkSettings(settings);
  const database = await openDatabase(settings);
  const ledger = new Ledger(database, settings.databaseUrl ? 8 : 1);
  const devices = new Devices(database, ledger);
  const messages = new Messages(database, ledger);
  const tokens = new Tokens(settings.secretKey, settings.downloadKey, await openSigningKey(settings));
  const checkSignIn = createSignInCheck(settings, facebook);
  const archives = join(settings.dataFolder, 'archives');
  const content = await new Content(settings.contentFolder, archives, settings.offersUnpublished).open();

  const server = fastify({
    bodyLimit: MEBIBYTE,
    routerOptions: { maxParamLength: 128 * 3 }, // a device's id, escaped
    ajv: { customOptions: { coerceTypes: false, removeAdditional: false } },
    frameworkErrors: refuse,
  });
  server.setErrorHandler(refuse);
  server.setNotFoundHandler((request, reply) => refuse(new Refusal(404, 'Not found'), request, reply));
  server.addHook('onClose', () => Promise.all([database.destroy(), content.close()]).then(() => {}));
  closeSoftly(server);
  guardAddress(server, settings.publicAddress);
  if (settings.publicAddress) admitApps(server);
  if (existsSync(settings.gameFolder)) await serveGame(server, settings.gameFolder);

  await server.register(
    async api => {
      guardRights(api, tokens);
      addDeviceRoutes(api, devices, checkSignIn);
      addUserRoutes(api, devices, checkSignIn);
      addMessageRoutes(api, messages, settings.noticesFile);
      addContentRoutes(api, content, tokens);
    },
    { prefix: '/api' },
  );
  return { server, devices, messages };
}

async function serveGame(server: FastifyInstance, folder: string) {
  const releases = [folder, `${folder}.old`];
  await server.register(serveFiles, { root: releases });
  server.get<{ Params: { '*': string } }>('/assets/*', async ({ params, url }, reply) => {
    const file = `assets/${params['*']}`;
    const [, time] = url.split('?');
    const release = time && (await findRelease(releases, file, time));
    return release ? reply.sendFile(file, release, FOR_EVER) : reply.sendFile(file, FRESH);
  });
}

/** A page that was open when a release came still asks for the files of the last one. */
async function findRelease(releases: string[], file: string, time: string) {
  for (const release of releases) if ((await fileTime(join(release, file)).catch(() => '')) === time) return release;
}

/** While the server stops, no connection stays open for another question. */
function closeSoftly(server: FastifyInstance) {
  let isClosing = false;
  const connections = new Set<Socket>();
  server.server.on('connection', connection => {
    connections.add(connection);
    connection.once('close', () => connections.delete(connection));
  });
  server.addHook('preClose', async () => {
    isClosing = true;
    for (const connection of connections) if (!connection.bytesRead) connection.destroy(); // browsers keep some ready
  });
  server.addHook('onSend', async (_, reply) => {
    if (isClosing) reply.header('Connection', 'close');
  });
}

/** A foreign page could reach this machine's server through a renamed address; its requests still name their own host. */
function guardAddress(server: FastifyInstance, publicAddress?: string) {
  const publicHost = publicAddress && new URL(publicAddress).host;
  let hasRefused = false;
  server.addHook('onRequest', async ({ headers: { host } }) => {
    const { port } = server.server.address() as AddressInfo;
    if ([publicHost, `127.0.0.1:${port}`, `localhost:${port}`].includes(host)) return;
    if (!hasRefused) console.error('[Server] -', explainRefusal(host, publicHost));
    hasRefused = true;
    throw forbidden();
  });
}

/** Either a stranger has knocked, or the proxy or a setting is wrong and nobody gets in. */
const explainRefusal = (host = '', publicHost = '') =>
  `Refused a request to the host ${JSON.stringify(host)}: PUBLIC_ADDRESS says "${publicHost}", and a proxy has to pass it on.`;

/** Browsers keep a page from every server but its own, unless that one agrees. */
function admitApps(server: FastifyInstance) {
  server.addHook('onRequest', async ({ method, headers: { origin = '' } }, reply) => {
    if (!APPS.includes(origin)) return;
    reply.headers({
      'Access-Control-Allow-Origin': origin,
      'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE',
      'Access-Control-Allow-Headers': 'Authorization, Content-Type, Facebook-Token',
      'Access-Control-Expose-Headers': 'x-data-version',
      'Access-Control-Max-Age': 7200, // asked before each save, a slow line would take twice as long
      Vary: 'Origin',
    });
    if (method === 'OPTIONS') await reply.code(204).send();
  });
}

/** Whoever asks is known by the token, may speak for no other device, and gets a fresh token with each answer. */
function guardRights(api: FastifyInstance, tokens: Tokens) {
  api.decorateRequest('device', '');
  api.addHook('onRequest', async request => {
    const { device, isExpired } = tokens.identify(request.headers.authorization);
    const isRenewal = request.method === 'GET' && request.routeOptions.url === '/api/device/read/:id';
    if (isExpired && !isRenewal) throw new Refusal(401, 'Token expired', 'Expired');
    request.device = device;
  });
  api.addHook<{ Body?: { device_uid?: unknown }; Params: { id?: string } }>('preHandler', async request => {
    const named = request.body?.device_uid ?? request.params.id ?? request.device;
    if (named !== request.device) throw new Refusal(403, 'Forbidden');
  });
  api.addHook('preSerialization', async ({ device }, reply, data: unknown) => {
    if (reply.statusCode >= 400) return data;
    reply.header('Cache-Control', 'no-store');
    return { jwt: tokens.issue(device), data, status: 'OK', message: '' };
  });
}

function refuse(error: FastifyError | Refusal, _: FastifyRequest, reply: FastifyReply) {
  const { statusCode, status, message } = explain(error);
  if (statusCode >= 500) tellTrouble(error);
  void reply
    .code(statusCode)
    .header('Cache-Control', 'no-store')
    .type('application/json')
    .send(JSON.stringify({ data: null, status, message })); // as text it gets no token
}

function explain(error: FastifyError | Refusal) {
  if (error instanceof Refusal) return error;
  const { statusCode = 500 } = error;
  if (error.code === 'FST_ERR_CTP_INVALID_JSON_BODY') return new Refusal(400, 'Invalid JSON');
  if (statusCode >= 500) return new Refusal(500, 'Internal error');
  return new Refusal(statusCode, statusCode === 413 ? 'Too large' : 'Invalid request');
}
