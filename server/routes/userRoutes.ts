import type { FastifyInstance } from 'fastify';
import type { Devices } from '../Devices';
import { forbidden } from '../Refusal';
import { anything, readFacebookId, record, text, userId } from './schemas';

export function addUserRoutes(api: FastifyInstance, devices: Devices, trustsFacebookIds: boolean) {
  api.post(
    '/user/create/',
    { schema: record({ device_uid: text, facebook_id: { type: 'null' } }) },
    async ({ device }) => ({ id: await devices.createUser(device) }),
  );

  api.put<{ Body: { facebook_id: unknown } }>(
    '/user/update/',
    { schema: record({ facebook_id: anything }) },
    async ({ device, body }) => {
      if (!trustsFacebookIds) throw forbidden();
      await devices.linkFacebook(device, readFacebookId(body.facebook_id));
      return null;
    },
  );

  api.delete<{ Body: { id?: number | null } }>(
    '/user/delete/',
    { schema: { body: { type: 'object', properties: { id: userId } } } },
    async ({ device, body }) => {
      if (body.id) await devices.deleteUser(device, body.id);
      return null;
    },
  );
}
