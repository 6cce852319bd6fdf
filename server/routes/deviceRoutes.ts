import type { FastifyInstance } from 'fastify';
import type { Devices, JoiningDevice, Progress } from '../Devices';
import type { CheckSignIn } from '../signInCheck';
import { anything, count, number, readFacebookId, record, state, text, userId } from './schemas';

interface Save extends Progress {
  game_state: object;
}

/** Older games don't tell what their save is based on. */
interface RunningSave extends Save {
  based_on?: number;
}

interface JoiningBody extends Save {
  device_uid: string;
  facebook_id: unknown;
  updated_at?: number;
}

const progress = { game_state: state, chapter: count, level: count };
const save = { ...progress, percent: number };
const joining = record({ ...save, device_uid: text, facebook_id: anything }).body;

const toText = <Body extends { game_state: object }>({ game_state }: Body) => JSON.stringify(game_state);

/** Saves come as records and are kept as texts. */
const readSave = (body: Save) => {
  const { chapter, level, percent } = body;
  return { game_state: toText(body), chapter, level, percent };
};

const readJoining = (body: JoiningBody): JoiningDevice => ({
  ...readSave(body),
  device_uid: body.device_uid,
  updated_at: body.updated_at,
  facebook_id: body.facebook_id === null ? null : readFacebookId(body.facebook_id),
});

export function addDeviceRoutes(api: FastifyInstance, devices: Devices, checkSignIn: CheckSignIn) {
  api.get('/device/read/:id', ({ device }) => devices.read(device));

  api.get<{ Params: { facebookId: string } }>('/device/read/fb/:facebookId', async request => {
    const id = readFacebookId(request.params.facebookId);
    await checkSignIn(request, id);
    return devices.readByFacebookId(request.device, id);
  });

  api.post<{ Body: Omit<Save, 'percent'> & { platform: string; user_id: number; progress: number } }>(
    '/device/create/',
    {
      schema: record({
        ...progress,
        device_uid: text,
        platform: { ...text, maxLength: 32, pattern: '^[^\\0]*$' }, // PostgreSQL takes no NUL
        user_id: count,
        progress: number,
      }),
    },
    async ({ device, body }) => {
      const { chapter, level, progress, platform, user_id } = body;
      await devices.create(device, user_id, platform, { game_state: toText(body), chapter, level, progress });
      return null;
    },
  );

  api.put<{ Body: RunningSave & { user_id?: number | null; sync?: 0 | 1 | null } }>(
    '/device/update/',
    { schema: record({ ...save, device_uid: text, user_id: userId, sync: { enum: [0, 1, null] } }) },
    async ({ device, body }) => {
      await devices.update(device, body.user_id ?? null, readSave(body), body.sync ?? null, body.based_on);
      return null;
    },
  );

  api.put<{ Body: RunningSave }>('/device/update_synchronized/', { schema: record(save) }, async ({ device, body }) => {
    await devices.updateSynchronized(device, readSave(body), body.based_on);
    return null;
  });

  api.put<{ Body: { device_from: JoiningBody; device_to: JoiningBody } }>(
    '/device/synchronize/',
    { schema: record({ device_from: joining, device_to: joining }) },
    async request => {
      const { device, body } = request;
      const [from, to] = [readJoining(body.device_from), readJoining(body.device_to)];
      await checkSignIn(request, (from.device_uid === device ? from : to).facebook_id);
      await devices.synchronize(device, from, to);
      return null;
    },
  );

  api.put('/device/update_force', { schema: record({ device_uid: text }) }, async ({ device }) => {
    await devices.acceptForce(device);
    return null;
  });

  api.delete('/device/delete/', { schema: record({ device_uid: text }) }, async ({ device }) => {
    await devices.delete(device);
    return null;
  });
}
