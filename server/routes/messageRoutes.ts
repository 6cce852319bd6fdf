import type { FastifyInstance } from 'fastify';
import type { Messages } from '../Messages';
import { readNotices } from '../notices';
import { record, text } from './schemas';

export function addMessageRoutes(api: FastifyInstance, messages: Messages, noticesFile?: string) {
  for (const kind of ['error', 'report'] as const) {
    api.post<{ Body: { description: string } }>(
      `/${kind}/create/`,
      { schema: record({ device_uid: text, description: text }) },
      async ({ device, body }) => {
        await messages.add(kind, device, body.description);
        return null;
      },
    );
  }

  api.get('/notification/read/all', () => readNotices(noticesFile));
}
