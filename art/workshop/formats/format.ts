import { isRecord } from '../../../src/core/isRecord';

/** Tells what keeps a value from being of a type, each fault with the way to it. */
export interface Format<Type> {
  (value: unknown, way?: string): string[];
  /** For the compiler alone: a description must go with the type that the game reads. */
  readonly type?: Type;
}

const inWords = (value: unknown) => (JSON.stringify(value) ?? 'missing').slice(0, 60);

function simple<Type>(what: string, fits: (value: unknown) => boolean): Format<Type> {
  return (value, way = 'all') => (fits(value) ? [] : [`${way} should be ${what}, but is ${inWords(value)}`]);
}

export const text = simple<string>('a text', value => typeof value === 'string' && value !== '');
export const flag = simple<boolean>('true or false', value => typeof value === 'boolean');
export const number = simple<number>('a number', Number.isFinite);
export const size = simple<number>('a number above 0', value => Number.isFinite(value) && Number(value) > 0);
/** Counts things, or gives their place: 0 or more. */
export const count = simple<number>('a count', value => Number.isInteger(value) && Number(value) >= 0);
/** For what nobody reads closely. */
export const anything: Format<never> = () => [];

export const oneOf = <Type extends string | number>(...values: Type[]) =>
  simple<Type>(values.map(inWords).join(' or '), value => values.includes(value as Type));

export const optional =
  <Type>(format: Format<Type>): Format<Type | undefined> =>
  (value, way) =>
    value === undefined || value === null ? [] : format(value, way);

export const either =
  <One, Other>(one: Format<One>, other: Format<Other>): Format<One | Other> =>
  (value, way) =>
    one(value, way).length ? other(value, way) : [];

export const listOf =
  <Type>(format: Format<Type>): Format<Type[]> =>
  (value, way = 'all') =>
    Array.isArray(value)
      ? value.flatMap((entry, i) => format(entry, `${way}[${i}]`))
      : [`${way} should be a list, but is ${inWords(value)}`];

const below = (way: string | undefined, member: string) => (way ? `${way}.${member}` : member);

/** An object whose members are all alike. */
export const mapOf =
  <Type>(format: Format<Type>): Format<Record<string, Type>> =>
  (value, way) =>
    isRecord(value)
      ? Object.entries(value).flatMap(([name, member]) => format(member, below(way, name)))
      : [`${way ?? 'all'} should be an object, but is ${inWords(value)}`];

/** An object with these members; it may have more. */
export const record =
  <Type extends object>(members: { [Name in keyof Type]-?: Format<Type[Name]> }): Format<Type> =>
  (value, way) =>
    isRecord(value)
      ? Object.entries<Format<unknown>>(members).flatMap(([name, format]) => format(value[name], below(way, name)))
      : [`${way ?? 'all'} should be an object, but is ${inWords(value)}`];

/** Adds what only shows when the parts are seen together. */
export const agreeing =
  <Type>(format: Format<Type>, faultsOf: (value: Type) => (string | false)[]): Format<Type> =>
  (value, way) => {
    const faults = format(value, way);
    if (faults.length) return faults;
    return faultsOf(value as Type)
      .filter(fault => fault !== false)
      .map(fault => (way ? `${way}: ${fault}` : fault));
  };
