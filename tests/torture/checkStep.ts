import type { Amounts, Entry } from './keepBooks';

/** Sections that tell nothing about what was earned or spent. */
const IDLE = [
  'resources',
  'rewardsToClaim',
  'activity',
  'performance',
  'economy',
  'lastTimePlayed',
  'device',
  'settled',
];
const STARS_PER_LEVEL = 3;
/** A thing that an auto hint has shown pays so much at most, without a note. */
const AN_ITEMS_COINS = 5;

/** Whatever was done is paid in the same step, and paid once. */
export function checkStep(before: Entry, after: Entry) {
  const names = Object.keys({ ...after.owned, ...before.promised, ...after.promised });
  const changes = names.map(name => [name, total(after, name) - total(before, name)] as const).filter(([, by]) => by);
  const text = changes.map(([name, by]) => `${name} ${by > 0 ? '+' : ''}${by}`).join(', ') || 'nothing';
  const isPaid = changes.some(([, by]) => by > 0);
  const traces = findTraces(before, after);

  const faults: string[] = [];
  const gift = changes.find(([name, by]) => name === 'coins' && by > AN_ITEMS_COINS);
  if (gift && !traces.length) faults.push(`${text} for nothing: who could not get that again?`);
  const levels = after.done.levels! - before.done.levels!;
  const [, stars = 0] = changes.find(([name]) => name === 'stars') ?? [];
  if (stars !== STARS_PER_LEVEL * levels) faults.push(`${levels} levels won, but ${text}`);
  if (levels < 0) faults.push(`${-levels} levels lost`);
  for (const [name, count] of Object.entries(after.done))
    if (count > before.done[name]! && !isPaid) faults.push(`${name} counted, but ${text}`);
  return { isPaid, faults, change: changes.length ? `${text} (${traces.join(', ') || 'no trace'})` : undefined };
}

/** All that a player would miss. Suns grow again. */
export function countBelongings(entry: Entry): Amounts {
  const names = Object.keys({ ...entry.owned, ...entry.promised }).filter(name => name !== 'suns');
  const amounts = Object.fromEntries(names.map(name => [name, total(entry, name)]));
  return { ...amounts, levels: entry.done.levels!, ...entry.kept };
}

const total = ({ owned, promised }: Entry, name: string) => (owned[name] ?? 0) + (promised[name] ?? 0);

const findTraces = (before: Entry, after: Entry) =>
  Object.keys(after.sections).filter(name => !IDLE.includes(name) && after.sections[name] !== before.sections[name]);
