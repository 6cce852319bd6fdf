import type { FastifyInstance } from 'fastify';
import type { Devices } from '../Devices';
import type { CheckSignIn } from '../signInCheck';
import { anything, readFacebookId, record, text, userId } from './schemas';

export function addUserRoutes(api: FastifyInstance, devices: Devices, checkSignIn: CheckSignIn) {
  api.post(
    '/user/create/',
    { schema: record({ device_uid: text, facebook_id: { type: 'null' } }) },
    async ({ device }) => ({ id: await devices.createUser(device) }),
  );

  api.put<{ Body: { facebook_id: unknown } }>(
    '/user/update/',
    { schema: record({ facebook_id: anything }) },
    async request => {
      const id = readFacebookId(request.body.facebook_id);
      await checkSignIn(request, id);
      await devices.linkFacebook(request.device, id);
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
