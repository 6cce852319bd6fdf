import { join } from 'node:path';
import Libsql from 'libsql';
import pg from 'pg';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { ApiErrorCode } from '../src/services/api/ApiErrorCode';
import { PlayedDevice } from './testing/PlayedDevice';
import { startPostgres } from './testing/startPostgres';
import { createSave, startServer } from './testing/startServer';

const hasChanged = { data: { message: 'Progress has changed' } };

describe.each(['SQLite', 'PostgreSQL'])(
  'Eve shares her garden between phone and tablet, with a server on %s',
  database => {
    let server: Awaited<ReturnType<typeof startServer>>;
    let stop: () => Promise<unknown>;
    let operate: (text: string) => unknown;
    let phone: PlayedDevice;
    let tablet: PlayedDevice;
    let number = 0;

    beforeAll(async () => {
      const postgres = database === 'PostgreSQL' ? await startPostgres() : undefined;
      server = await startServer({ databaseUrl: postgres?.url });
      const file = postgres ? undefined : new Libsql(join(server.dataFolder, 'game.db'));
      const client = new pg.Client(postgres?.url);
      if (postgres) await client.connect();
      operate = text => (file ? file.exec(text) : client.query(text));
      stop = async () => {
        if (postgres) await client.end();
        await server.stop();
        await postgres?.stop();
      };
    });
    afterAll(() => stop());

    const turnOn = (name: string, save = createSave(3, 2, 30)) =>
      new PlayedDevice(server.createClient(`${name}${number}`), `66${number}`, save);

    beforeEach(async () => {
      number++;
      [phone, tablet] = [turnOn('phone'), turnOn('tablet')];
      await phone.settle();
      await tablet.settle(); // the phone doesn't know yet that it has joined
    });

    const earnOnTablet = async (coins = 700, levels = 0) => {
      tablet.earn(coins, levels);
      await tablet.save();
    };

    /** She chooses it, and her answer gets lost. */
    const keepPhonesGarden = async () => {
      phone.answer = async () => {
        vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
        return 'local_data';
      };
      await phone.settle();
      vi.restoreAllMocks();
    };

    test.each<[string, () => unknown, coins: number, questions: number]>([
      [
        'what was earned on the tablet stays when the phone is put away',
        async () => {
          await earnOnTablet();
          await expect(phone.save()).rejects.toMatchObject(hasChanged);
          expect([phone.api.isReady(), phone.api.wasRefused]).toEqual([false, true]); // the way to the next level asks
        },
        730,
        0,
      ],
      [
        'a phone that is taken up in a tunnel stays where it is, and follows when it comes out',
        async () => {
          await earnOnTablet();
          await phone.save().catch(() => {});
          const isOutdated = () => phone.api.isOutdated(phone.game.playerData);
          vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'));
          await expect(isOutdated()).rejects.toMatchObject({ code: ApiErrorCode.NO_CONNECTION });
          await expect(isOutdated()).resolves.toBe(true);
          vi.restoreAllMocks();
        },
        730,
        0,
      ],
      [
        'she chooses where both have earned something',
        async () => {
          phone.earn(10);
          await earnOnTablet();
        },
        730,
        1,
      ],
      [
        'a look at the phone costs her no question on the tablet',
        async () => {
          await phone.settle();
          await phone.save();
          await expect(earnOnTablet()).rejects.toMatchObject(hasChanged);
        },
        730,
        0,
      ],
      [
        'who has only bought something gives way without a question',
        async () => {
          phone.earn(-20);
          await earnOnTablet();
        },
        730,
        0,
      ],
      [
        'a reward that waits is hers already: claiming it on the phone earns nothing',
        async () => {
          const rewards = [{ type: 'coins', value: 10, texture: '' }];
          tablet.global.rewardsToClaim = [{ rewards }];
          await earnOnTablet(0);
          await phone.settle();
          phone.global.rewardsToClaim = [];
          phone.earn(10);
          tablet.global.rewardsToClaim = [];
          await earnOnTablet(15, 3);
        },
        45,
        0,
      ],
      [
        'who waits at the end of the story has won nothing when a new chapter comes',
        async () => {
          tablet.global.lastChapterAndLevelCompleted = true;
          await earnOnTablet(0, 2);
          await phone.settle();
          Object.assign(phone.global, { lastChapterAndLevelCompleted: false, current_chapter: 4, current_level: 1 });
          phone.global.global_level++;
          await earnOnTablet(18);
        },
        48,
        0,
      ],
      ['levels that were won without a connection need no question', () => phone.earn(5, 2), 35, 0],
      [
        'neither do those that were won with what had come from the tablet',
        async () => {
          await earnOnTablet();
          await phone.settle();
          phone.earn(5, 2);
        },
        735,
        0,
      ],
      [
        'she chooses also when the last server had kept only one of the gardens',
        async () => {
          await operate("update devices set own_state = '{}'");
          for (const device of [phone, tablet]) await device.settle();
          phone.earn(10);
          await earnOnTablet();
        },
        730,
        1,
      ],
      [
        'she is asked once, though her answer gets lost, and may choose the garden that is behind',
        async () => {
          await earnOnTablet(0, 2);
          phone.earn(900);
          await keepPhonesGarden();
        },
        930,
        1,
      ],
      [
        'also the one that a phone has begun after it has lost its save',
        async () => {
          phone.earn(0, 2);
          await phone.settle();
          await phone.save();
          phone = await turnOn('phone', createSave()).startAlone();
          phone.earn(500, 2);
          await keepPhonesGarden();
        },
        500,
        1,
      ],
      [
        'nobody asks her again when what she has chosen comes back from a backup',
        async () => {
          await earnOnTablet();
          phone.earn(10);
          const backup = structuredClone(phone.global);
          phone.answer = async () => 'local_data';
          await phone.settle();
          phone = await turnOn('phone', backup).startAlone();
          phone.earn(5);
        },
        45,
        0,
      ],
      [
        'what was earned on the tablet while she chose is not given up unseen',
        async () => {
          await earnOnTablet();
          phone.earn(10, 1);
          phone.answer = async () => {
            if (phone.questions.length === 1) await earnOnTablet();
            return phone.questions.length === 1 ? 'local_data' : 'server_data';
          };
          await phone.settle();
        },
        1430,
        2,
      ],
      [
        'no late save brings back what she has given up, or takes back what she has earned since',
        async () => {
          await earnOnTablet();
          phone.earn(10);
          const late = [structuredClone(phone.global)];
          await phone.settle();
          await phone.save();
          late.push(structuredClone(phone.global));
          phone.earn(5);
          await phone.save();
          for (const save of late) await phone.api.device.updateSynchronized(save, 3, 2, 0);
          await tablet.settle();
          expect(tablet.coins).toBe(735);
        },
        735,
        1,
      ],
      [
        'a save that was on its way when the phone ended the game takes back nothing',
        async () => {
          await phone.settle();
          phone.earn(10);
          const kept = structuredClone(phone.global);
          vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch'));
          await phone.save().catch(() => {});
          const late = phone.global;
          phone = turnOn('phone', kept);
          await phone.settle();
          phone.earn(5);
          await phone.save();
          await phone.api.device.updateSynchronized(late, 3, 2, 0);
          await tablet.settle();
          expect(tablet.coins).toBe(45);
        },
        45,
        0,
      ],
      [
        'a save that arrives only after the game has settled earns nothing on the tablet',
        async () => {
          await phone.settle();
          await phone.save();
          phone.earn(10);
          const late = structuredClone(phone.global);
          const send = globalThis.fetch;
          const loseSaves: typeof fetch = (to, what) =>
            what?.method === 'PUT' ? Promise.reject(new TypeError()) : send(to, what);
          vi.spyOn(globalThis, 'fetch').mockImplementation(loseSaves);
          await phone.settle().catch(() => {});
          vi.restoreAllMocks();
          await phone.api.device.updateSynchronized(late, 3, 2, 0);
          await tablet.settle();
          await tablet.save();
          phone.earn(5);
        },
        45,
        0,
      ],
      [
        'a copy of the database that is brought back costs neither progress nor a question',
        async () => {
          await operate('create table copy as select * from devices');
          await earnOnTablet();
          await phone.settle();
          phone.earn(10);
          await phone.save();
          await operate('delete from devices');
          await operate('insert into devices select * from copy');
          await operate('drop table copy');
          await tablet.save().catch(() => {});
        },
        740,
        0,
      ],
      [
        'a forced state reaches both',
        async () => {
          await earnOnTablet();
          await server.devices.force(tablet.api.device_id, createSave(3, 1, 5));
          await tablet.settle();
          await earnOnTablet(1);
          await expect(phone.api.isOutdated(phone.game.playerData)).resolves.toBe(true);
        },
        6,
        0,
      ],
      [
        'who says twice that it was taken over takes back nothing that was earned since',
        async () => {
          await server.devices.force(tablet.api.device_id, createSave(3, 1, 5));
          await phone.settle();
          await tablet.settle();
          await earnOnTablet(1);
          phone.earn(10);
          await phone.api.device.updateForce();
        },
        6,
        1,
      ],
      [
        'a garden with which another device joins them is not lost to a forced state that still waits',
        async () => {
          await server.devices.force(tablet.api.device_id, createSave(3, 1, 5));
          const newcomer = turnOn('newcomer', createSave(4, 1, 50));
          newcomer.answer = async () => 'local_data';
          await newcomer.settle();
          expect(newcomer.questions).toEqual([[5, 50]]);
        },
        50,
        0,
      ],
    ])('%s', async (_, story, coins, questions) => {
      await story();
      await expectOneGarden(coins, questions);
    });

    const expectOneGarden = async (coins: number, questions: number) => {
      for (const device of [phone, tablet, phone]) {
        await device.settle();
        await device.save();
      }
      expect([phone.coins, tablet.coins]).toEqual([coins, coins]);
      expect([...phone.questions, ...tablet.questions]).toHaveLength(questions);
    };

    // Coins, levels and hints that come and go: first since the backup with its 30 coins, then on the phone that has it back.
    test.each<[string, number[], number[], coins: number, questions: number]>([
      ['gives way when nothing was played on it', [500], [0], 530, 0],
      ['gives way whatever was spent since', [-20, 0, 1], [0], 10, 0],
      ['gives way when the other garden has more of everything', [500, 3], [9, 2], 530, 0],
      ['that has more of something is asked about', [-20, 0, 1], [9], 10, 1],
      ['is asked about however much was played on it', [5], [900, 2], 35, 1],
      ['goes on when nothing has come since', [0], [9, 2], 39, 0],
    ])('an old backup %s', async (_, since, then, coins, questions) => {
      await phone.settle();
      await phone.save();
      const backup = structuredClone(phone.global);
      phone.earn(...since);
      await phone.save();
      phone = await turnOn('phone', backup).startAlone();
      phone.earn(...then);
      await expectOneGarden(coins, questions);
    });

    test.each([
      ['has less of everything gives way', 20, 0],
      ['has earned more coins is asked about', 500, 1],
    ])('the new garden of a phone that has lost its save and %s', async (_, coins, questions) => {
      await phone.settle();
      phone.earn(0, 60);
      await phone.save();
      await tablet.settle();
      await tablet.save(); // it was only looked at
      phone = await turnOn('phone', createSave()).startAlone();
      phone.earn(coins, 2);
      await expectOneGarden(30, questions);
    });
  },
);
