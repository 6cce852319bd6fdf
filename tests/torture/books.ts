import type { GlobalSave } from '../../src/core/save/defaultSave';

type Amounts = Record<string, number>;

/** What the save said once a change was written. */
export interface Entry {
  owned: Amounts;
  /** Rewards that wait to be claimed. */
  promised: Amounts;
  /** How often each thing was done that pays. */
  done: Amounts;
  /** A number for each section of the save, which tells whether it has changed. */
  sections: Amounts;
}

/** Runs in the page before the game: notes beside the save whatever goes into it, so that no kill can part them. */
export function keepBooks() {
  const SAVE = 'qbun-thistlecove-player';
  const BOOKS = 'books';
  const { setItem: put, clear } = Storage.prototype;
  let isSameStep = false; // no page ends in the middle of a step

  Storage.prototype.setItem = function (name: string, text: string) {
    put.call(this, name, text);
    const global: GlobalSave | undefined = name === SAVE ? JSON.parse(text).data?.global : undefined;
    if (!global?.resources) return;
    const entries: (Entry | null)[] = JSON.parse(this.getItem(BOOKS) ?? '[]');
    if (isSameStep && entries.at(-1)) entries.pop();
    if (!isSameStep) setTimeout(() => (isSameStep = false));
    isSameStep = true;
    put.call(this, BOOKS, JSON.stringify([...entries, describe(global)]));
  };

  Storage.prototype.clear = function () {
    clear.call(this);
    put.call(this, BOOKS, '[null]'); // the books begin anew
  };

  function describe(global: GlobalSave): Entry {
    const promised: Amounts = {};
    for (const { type, value } of global.rewardsToClaim.flatMap(({ rewards }) => rewards))
      promised[type] = (promised[type] ?? 0) + value;
    const sections = Object.fromEntries(Object.entries(global).map(([name, value]) => [name, hash(value)]));
    return { owned: { ...global.resources }, promised, done: countDone(global), sections };
  }

  function countDone(global: GlobalSave): Amounts {
    const { minigames, wheel, pinataUnlockConfiguration, collection, global_level } = global;
    const isAtTheEnd = global.lastChapterAndLevelCompleted; // its last level counts only when more chapters come
    const objectives = [global.dailyObjectives, global.achievements].flatMap(({ objectives = [] }) => objectives);
    const sets = (collection.segments ?? []).flatMap(({ sections }) => sections);
    return {
      levels: global_level + (isAtTheEnd ? 1 : 0),
      spins: wheel.spins.start,
      pinatas: pinataUnlockConfiguration.openCount,
      'small games': minigames.match3.wins + minigames.memory.wins + minigames.crossword.wins,
      goals: objectives.filter(({ rewardCollected }) => rewardCollected).length,
      'sets of cards': sets.filter(({ rewardCollected }) => rewardCollected).length,
    };
  }

  function hash(value: unknown) {
    const text = JSON.stringify(value) ?? '';
    let number = text.length;
    for (let i = 0; i < text.length; i++) number = (number * 31 + text.charCodeAt(i)) | 0;
    return number;
  }
}

/** Sections that tell nothing about what was earned or spent. */
const IDLE = ['resources', 'rewardsToClaim', 'activity', 'performance', 'economy', 'lastTimePlayed', 'device'];
const STARS_PER_LEVEL = 3;
/** A thing that an auto hint has shown pays so much at most, without a note. */
const AN_ITEMS_COINS = 5;

/** Reads the books of one device: whatever was done is paid in the same step, and paid once. */
export class Auditor {
  /** What was earned and spent, with the sections that changed with it, and how often. */
  readonly changes: Record<string, number> = {};
  /** In the last reading. */
  hasEarned = false;
  private last?: Entry;

  /** Gives back what is wrong. Null: here another progress begins. */
  read(entries: readonly (Entry | null)[]): string[] {
    this.hasEarned = false;
    const faults: string[] = [];
    for (const entry of entries) {
      if (this.last && entry) faults.push(...this.compare(this.last, entry));
      this.last = entry ?? undefined;
    }
    return faults;
  }

  private compare(before: Entry, after: Entry): string[] {
    const names = Object.keys({ ...after.owned, ...before.promised, ...after.promised });
    const changes = names.map(name => [name, total(after, name) - total(before, name)] as const).filter(([, by]) => by);
    const text = changes.map(([name, by]) => `${name} ${by > 0 ? '+' : ''}${by}`).join(', ') || 'nothing';
    const isPaid = changes.some(([, by]) => by > 0);
    if (isPaid) this.hasEarned = true;
    const traces = findTraces(before, after);
    if (changes.length) this.note(`${text} (${traces.join(', ') || 'no trace'})`);

    const faults: string[] = [];
    const gift = changes.find(([name, by]) => name === 'coins' && by > AN_ITEMS_COINS);
    if (gift && !traces.length) faults.push(`${text} for nothing: who could not get that again?`);
    const levels = after.done.levels! - before.done.levels!;
    const [, stars = 0] = changes.find(([name]) => name === 'stars') ?? [];
    if (stars !== STARS_PER_LEVEL * levels) faults.push(`${levels} levels won, but ${text}`);
    if (levels < 0) faults.push(`${-levels} levels lost`);
    for (const [name, count] of Object.entries(after.done))
      if (count > before.done[name]! && !isPaid) faults.push(`${name} counted, but ${text}`);
    return faults;
  }

  private note(change: string) {
    this.changes[change] = (this.changes[change] ?? 0) + 1;
  }
}

const total = ({ owned, promised }: Entry, name: string) => (owned[name] ?? 0) + (promised[name] ?? 0);

const findTraces = (before: Entry, after: Entry) =>
  Object.keys(after.sections).filter(name => !IDLE.includes(name) && after.sections[name] !== before.sections[name]);
