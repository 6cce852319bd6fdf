import { checkStep, countBelongings } from './checkStep';
import type { Amounts, Answer, Entry, Note } from './keepBooks';

interface Device {
  name: string;
  unread: Note[];
  /** Its garden. */
  last?: Entry;
  /** Before the step that is read now. */
  before?: Entry;
  earned: Amounts;
  /** Its save was lost, and the server hasn't heard of it since. */
  isSetBack?: boolean;
}

/**
 * Reads what all devices of a player have noted. Whatever was earned on one of them stays in the garden that they share,
 * unless the player has given it up for another one; and nobody is asked who has earned nothing on one of the sides. Only
 * what was played after a save was lost may give way to a garden that has more of everything.
 */
export class Books {
  areWrong = false;
  /** In the last reading. */
  hasEarned = false;
  private readonly devices: Device[] = [];
  private readonly entries = new Map<string, Entry>();
  private readonly givenUp = new Set<string>();
  private readonly questions: string[] = [];
  /** What was earned and spent, with the sections that changed with it, and how often. */
  private readonly changes: Record<string, number> = {};

  get sums() {
    const { changes, questions } = this;
    const devices = this.devices.map(({ name, earned, last }) => ({
      name,
      earned,
      has: last && countBelongings(last),
    }));
    return { changes, questions, devices };
  }

  /** So they come to have, when all is quiet. */
  get haveOneGarden() {
    const [garden, ...others] = this.devices.map(({ last }) => last);
    return others.every(other => areAlike(garden, other));
  }

  /** Gives back what is wrong. A note about another device's garden waits until that one's notes have been read, too. */
  read(name: string, notes: readonly Note[], isOnline: boolean): string[] {
    this.hasEarned = false;
    if (!this.devices.some(device => device.name === name)) this.devices.push({ name, unread: [], earned: {} });
    const reader = this.devices.find(device => device.name === name)!;
    reader.unread.push(...notes);
    const faults: string[] = [];
    for (let device = this.findReadable(); device; device = this.findReadable()) faults.push(...this.readNext(device));
    if (isOnline && !reader.unread.length) reader.isSetBack = false;
    if (faults.length) this.areWrong = true;
    return faults;
  }

  private findReadable() {
    return this.devices.find(
      ({ unread: [note] }) => note !== undefined && namedIn(note).every(number => this.entries.has(number)),
    );
  }

  private readNext(device: Device): string[] {
    const note = device.unread.shift()!;
    if (note && 'cards' in note) return this.readAnswer(note);
    if (note) return this.readEntry(device, note);
    device.last = undefined;
    device.isSetBack = true;
    return [];
  }

  private readEntry(device: Device, entry: Entry): string[] {
    const { last, unread, name } = device;
    const before = this.entries.get(entry.follows ?? '');
    const isOther = last && last !== before;
    const mayGiveWay = device.isSetBack && last && before && !tell(findMore(last, before));
    const lost = isOther && !mayGiveWay ? tell(this.findLoss(last, before)) : '';
    if (isOther || !entry.isSameStep) device.before = before;
    device.last = entry;
    this.entries.set(entry.number, entry);
    const isStepOver = !(unread[0] && 'isSameStep' in unread[0] && unread[0].isSameStep);
    const faults = isStepOver && device.before ? this.readStep(device, device.before, entry) : [];
    return [...(lost ? [`${name} loses ${lost} without a question`] : []), ...faults];
  }

  private readStep({ name, earned }: Device, before: Entry, after: Entry): string[] {
    const { change, isPaid, faults } = checkStep(before, after);
    if (isPaid) this.hasEarned = true;
    if (change) this.changes[change] = (this.changes[change] ?? 0) + 1;
    for (const [what, by] of Object.entries(findMore(after, before))) earned[what] = (earned[what] ?? 0) + by;
    return faults.map(fault => `${name}: ${fault}`);
  }

  // ---- gardens that have grown apart ----

  private readAnswer({ chosen, other, cards, isAlwaysAsked }: Answer): string[] {
    const [taken, left] = [chosen, other].map(number => this.entries.get(number ?? ''));
    const [line, otherLine] = [taken, left].map(garden => this.lineOf(garden)) as [Set<string>, Set<string>];
    const gain = taken && tell(this.findGain(taken, otherLine));
    const loss = left && tell(this.findGain(left, line));
    const isReopened = [...line, ...otherLine].some(number => this.givenUp.has(number)); // for an older one without any gain
    for (const number of otherLine) if (!line.has(number)) this.givenUp.add(number);
    for (const number of line) this.givenUp.delete(number);
    const question = `${cards.join(' or ')}: the first, with ${gain || 'nothing'}, not ${loss || 'nothing'}`;
    this.questions.push(question);
    return isAlwaysAsked || isReopened || (gain && loss) ? [] : [`asked without need: ${question}`];
  }

  /** By a device that goes on with another garden. */
  private findLoss(garden: Entry, next: Entry | undefined): Amounts {
    return areAlike(garden, next) ? {} : this.findGain(garden, new Set([...this.lineOf(next), ...this.givenUp]));
  }

  /** What has come since these entries. */
  private findGain(garden: Entry, since: Set<string>): Amounts {
    let fork = garden;
    while (fork.follows && !since.has(fork.number)) fork = this.entries.get(fork.follows)!;
    return findMore(garden, fork);
  }

  /** All entries from which this one comes, and itself. */
  private lineOf(garden: Entry | undefined): Set<string> {
    const line = new Set<string>();
    for (let entry = garden; entry; entry = this.entries.get(entry.follows ?? '')) line.add(entry.number);
    return line;
  }
}

/** The entries that must have been read before. */
function namedIn(note: Note): string[] {
  if (!note) return [];
  const numbers = 'cards' in note ? [note.chosen, note.other] : [note.follows];
  return numbers.filter(number => number !== undefined);
}

/** What the first garden has beyond the other. */
function findMore(garden: Entry, other: Entry): Amounts {
  const known = countBelongings(other);
  const changes = Object.entries(countBelongings(garden)).map(([name, by]) => [name, by - (known[name] ?? 0)] as const);
  return Object.fromEntries(changes.filter(([, by]) => by > 0));
}

const areAlike = (garden: Entry | undefined, other: Entry | undefined) =>
  Boolean(garden && other) && !tell({ ...findMore(garden!, other!), ...findMore(other!, garden!) });

const tell = (amounts: Amounts) =>
  Object.entries(amounts)
    .map(([name, amount]) => `${amount} ${name}`)
    .join(', ');
