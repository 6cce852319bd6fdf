import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';
import type { Content, ContentKind } from '../Content';
import { forbidden, invalidRequest, Refusal } from '../Refusal';
import type { Tokens } from '../Tokens';

type Query = Record<string, string | string[] | undefined>;

const DOWNLOADS: { path: string; key: string; kind: ContentKind }[] = [
  { path: '/chapter/read.php', key: 'chapter', kind: 'chapters' },
  { path: '/flowerpack/read.php', key: 'flower_pack', kind: 'flowers' },
  { path: '/collection/read.php', key: 'collection', kind: 'collection' },
];

export function addContentRoutes(api: FastifyInstance, content: Content, tokens: Tokens) {
  api.get('/chapter/read/versions/combined', async () => content.getManifest());

  for (const { path, key, kind } of DOWNLOADS) {
    api.get<{ Querystring: Query }>(path, async ({ query }, reply) => {
      const id = readNumber(query[key]);
      const gameVersion = readNumber(query.game_version);
      const item = content.find(kind, id);
      if (!item) throw new Refusal(404, 'Not found');
      if (!item.isPublished && !tokens.opensEarlyAccess(query.download_token)) throw forbidden();
      if (gameVersion < item.minimumGame) throw new Refusal(403, 'Does not meet version requirement');
      const archive = content.getArchive(item);
      return reply
        .type('application/zip')
        .headers({ 'Content-Length': (await stat(archive)).size, 'x-data-version': item.version })
        .header('Cache-Control', 'no-store')
        .send(createReadStream(archive));
    });
  }
}

function readNumber(text: unknown) {
  if (typeof text !== 'string' || !/^\d{1,9}$/.test(text)) throw invalidRequest();
  return Number(text);
}
