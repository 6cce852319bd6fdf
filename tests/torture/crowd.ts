/**
 * Players without a picture, for so many minutes: `npm run crowd -- 5`. They settle and save like real ones, each on a few
 * devices at once. All that they earn is flowers with a number of their own: whatever is gone from a garden must have been
 * given up in answer to a question. Now and then a device loses its save, or gets an old backup back: what was played on
 * that alone may give way to a richer garden. With "postgres" behind, two servers share a database.
 */
import { PlayedDevice } from '../../server/testing/PlayedDevice';
import { createClient, createSave } from '../../server/testing/startServer';
import type { GlobalSave, SavedGardenFlower } from '../../src/core/save/defaultSave';
import type { SyncState } from '../../src/services/api/SyncStatus';
import { noteFound } from '../../src/services/api/sharedGarden';
import { Road } from './Road';
import { interrupt, startServers } from './servers';

const [minutes = '5', database] = process.argv.slice(2);
const PLAYERS = 25;
/** A game waits so long for an answer; all the rest is as much quicker than in life. */
const TIMEOUT = 1500;

const end = Date.now() + Number(minutes) * 60_000;
const counts = { flowers: 0, 'given up': 0, questions: 0, 'gardens taken over': 0, 'saves lost': 0, faults: 0 };
const isOver = () => Date.now() > end || counts.faults > 0;
const wait = (time: number) => new Promise(done => setTimeout(done, time));
const tell = console.log;
console.log = () => {}; // else each game tells of its requests

const flowersIn = ({ gardenData }: GlobalSave) => gardenData.gardens[0]!.flowers.map(({ flower_id }) => flower_id);
const describe = (garden: GlobalSave) => `${flowersIn(garden).length} flowers up to ${flowersIn(garden).at(-1) ?? 0}`;
const without = (flowers: number[], others: number[]) => flowers.filter(flower => !others.includes(flower));
const isRicher = (garden: GlobalSave, other: GlobalSave) =>
  garden.resources.coins >= other.resources.coins &&
  garden.global_level >= other.global_level &&
  flowersIn(garden).length >= flowersIn(other).length;

class Person {
  private readonly devices = ['phone', 'tablet', 'second-phone'].slice(0, 2 + Math.round(Math.random()));
  private readonly gardens = this.devices.map(() => createSave(3));
  private readonly backups = this.gardens.map(garden => structuredClone(garden));
  /** Flowers that were planted on a device after its save was lost, until the server heard of them. */
  private readonly plantedAfterLoss: (number[] | undefined)[] = [];
  private readonly givenUp: number[] = [];
  private readonly story: string[] = [];

  constructor(private readonly id: string) {}

  /** All devices at once, as if each were in other hands. */
  play() {
    return Promise.all(this.devices.map((_, i) => this.use(i)));
  }

  /** When all is quiet the devices come to have one garden. */
  async comeHome() {
    for (const i of [...this.devices.keys(), ...this.devices.keys()]) await (await this.turnOn(i)).save();
    const [garden, ...others] = this.gardens.map(flowersIn);
    if (others.some(other => without(garden!, other).length + without(other, garden!).length))
      this.complain('the devices still have different gardens');
  }

  private async use(i: number) {
    for (let device = await this.turnOn(i); !isOver(); await wait(Math.random() * 60)) {
      const chance = Math.random();
      if (chance < 0.5) this.earn(i, device.global);
      else if (chance < 0.7) void this.save(device);
      else if (chance < 0.75) device = await this.turnOn(i);
      else if (chance < 0.9) await this.putAway(i, device);
      else if (chance < 0.905) device = await this.loseSave(i);
      else if (!device.api.isReady()) await this.settle(i, device); // on the way to a level
      this.gardens[i] = device.global;
    }
  }

  private async turnOn(i: number) {
    const road = roads[i % roads.length]!;
    const api = createClient(`${this.devices[i]}-of-${this.id}`, `${road.address}/api/`, undefined, TIMEOUT);
    const device = new PlayedDevice(api, this.id, this.gardens[i]);
    device.answer = async (...gardens) => this.choose(gardens, api.sync);
    await this.settle(i, device);
    this.gardens[i] = device.global;
    return device;
  }

  /** Perhaps the phone brings back its last backup. Then the player goes on before the server hears of it. */
  private async loseSave(i: number) {
    if (Math.random() < 0.3) this.backups[i] = createSave(1, 2); // whoever has just begun would give way
    const garden = structuredClone(this.backups[i]!);
    this.gardens[i] = garden;
    this.plantedAfterLoss[i] = [];
    noteFound(garden);
    for (let times = Math.floor(Math.random() * 4); times > 0; times--) this.earn(i, garden);
    counts['saves lost']++;
    this.story.push(`${Date.now() % 100_000} ${this.devices[i]} is back at ${describe(garden)}`);
    return this.turnOn(i);
  }

  private earn(i: number, garden: GlobalSave) {
    garden.gardenData.gardens[0]!.flowers.push({ flower_id: ++counts.flowers } as SavedGardenFlower);
    garden.resources.coins += Math.floor(Math.random() * 1e9); // no two gardens are alike
    this.plantedAfterLoss[i]?.push(counts.flowers);
    if (Math.random() >= 0.2) return;
    garden.current_level++;
    garden.global_level++;
  }

  private async putAway(i: number, device: PlayedDevice) {
    void this.save(device);
    if (device.api.isReady() && Math.random() < 0.2) this.backups[i] = structuredClone(device.global);
    await wait(Math.random() * 5 * TIMEOUT);
    if (await device.api.isOutdated(device.game.playerData).catch(() => false)) await this.settle(i, device);
  }

  private async save(device: PlayedDevice) {
    const what = `save with ${describe(device.global)}`;
    this.note(device, what);
    await device.save().then(
      () => this.note(device, `${what} is stored`),
      ({ data } = {}) => this.note(device, `${what} ${data?.message ?? 'got no answer'}`),
    );
  }

  private async settle(i: number, device: PlayedDevice) {
    const garden = structuredClone(device.global);
    const before = flowersIn(garden);
    this.note(device, `settles with ${describe(device.global)}`);
    await device.settle().catch(() => {}); // the server can't be reached
    this.note(device, `goes on with ${describe(device.global)}, ${device.api.isReady() ? 'settled' : 'alone'}`);
    if (without(flowersIn(device.global), before).length) counts['gardens taken over']++;
    const mayGiveWay = isRicher(device.global, garden) ? (this.plantedAfterLoss[i] ?? []) : [];
    const lost = without(without(before, flowersIn(device.global)), [...this.givenUp, ...mayGiveWay]);
    if (lost.length) this.complain(`${device.api.device_id} loses ${lost.length} flowers without a question`);
    if (device.api.isReady()) this.plantedAfterLoss[i] = undefined;
  }

  private choose(gardens: SyncState[], areShared: boolean) {
    const [there, here] = gardens.map(({ game_state }) => flowersIn(game_state)) as [number[], number[]];
    const [onlyThere, onlyHere] = [without(there, here), without(here, there)];
    const side = Math.random() < 0.5 ? 'server_data' : 'local_data';
    this.story.push(`asked: ${onlyThere.length} more flowers there or ${onlyHere.length} here? ${side}`);
    const isReopened = [...onlyThere, ...onlyHere].some(flower => this.givenUp.includes(flower)); // a smaller garden was chosen
    if (areShared && !isReopened && !(onlyThere.length && onlyHere.length)) this.complain('asked without need');
    const left = side === 'server_data' ? onlyHere : onlyThere;
    this.givenUp.push(...left);
    counts['given up'] += left.length;
    counts.questions++;
    return side;
  }

  private note({ api }: PlayedDevice, what: string) {
    this.story.push(`${Date.now() % 100_000} ${api.device_id}: ${what}`);
  }

  private complain(fault: string) {
    counts.faults++;
    tell(`Player ${this.id}: ${fault}. Before:\n  ${this.story.slice(-40).join('\n  ')}`);
  }
}

const { servers, remove } = await startServers(database === 'postgres');
const roads = await Promise.all(servers.map(({ port }) => Road.build(port, 3 * TIMEOUT)));
for (const road of roads) road.isGood = false;
const people = Array.from({ length: PLAYERS }, (_, i) => new Person(String(1000 + i)));
const interruptions = Promise.all(servers.map(server => interrupt(server, isOver)));
await Promise.all(people.map(person => person.play()));
tell(`The servers were cut off ${await interruptions} times.`);
for (const road of roads) road.isGood = true;
await wait(3 * TIMEOUT); // for what is still on its way
if (!counts.faults) for (const person of people) await person.comeHome();
tell(counts);
for (const road of roads) road.close();
await remove();
process.exitCode = counts.faults ? 1 : 0;
