import { deepEqual } from './deepEqual.ts';

/** The names by which the entries of a list are told apart. The first one that all of them have counts. */
const KEYS = [
  'id',
  'key',
  'locationId',
  'employeeId',
  'serviceId',
  'itemId',
  'dayOfWeek',
  'weekday',
  'day',
  'date',
];

type Fields = Record<string, unknown>;

export interface Clash {
  /** The way to the value, as a field's name: "discount.number". */
  name: string;
  mine: unknown;
  stored: unknown;
}

/** One value at four moments. */
interface Versions {
  /** When this person began. */
  before: unknown;
  /** As earlier attempts have sent it. One of them may have been stored though no answer came. */
  sent: readonly unknown[];
  mine: unknown;
  stored: unknown;
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value) as object | null);

/** A field that has been left writes "35" as "35.00", and a choice from a list comes as text. */
function withoutZeros(value: unknown) {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && /^-?\d+\.\d+$/.test(value) ? value.replace(/\.?0+$/, '') : value;
}

const isSame = (a: unknown, b: unknown) => deepEqual(withoutZeros(a), withoutZeros(b));

/** How a list tells its entries apart: nothing for one that can only be taken as a whole. */
function findKey(lists: readonly (readonly unknown[])[]): ((entry: unknown) => unknown) | undefined {
  const entries = lists.flat();
  if (entries.every((entry) => typeof entry === 'string' || typeof entry === 'number'))
    return (entry) => entry;
  if (!entries.every(isRecord)) return undefined;
  const name = KEYS.find((key) => entries.every((entry) => entry[key] !== undefined && entry[key] !== null));
  if (!name) return undefined;
  const keyOf = (entry: unknown) => (entry as Fields)[name];
  return lists.every((list) => new Set(list.map(keyOf)).size === list.length) ? keyOf : undefined;
}

/** The order of `lead`, in which what only `other` has follows whatever it followed there. */
function joinOrder(lead: readonly unknown[], other: readonly unknown[]) {
  const order = [...lead];
  for (const [index, key] of other.entries())
    if (!order.includes(key)) order.splice(order.indexOf(other[index - 1]) + 1, 0, key);
  return order;
}

const keepsOrder = (before: readonly unknown[], now: readonly unknown[]) =>
  deepEqual(
    before.filter((key) => now.includes(key)),
    now.filter((key) => before.includes(key)),
  );

const below = (path: string, key: string | number) => (path ? `${path}.${key}` : String(key));

/**
 * Lays what this person has changed over what is stored by now: field by field, and lists entry by entry. What both
 * have changed, each in another way, stays as it is here and is named in `clashes`.
 */
export function joinChanges<Values>({
  taken = [],
  isWhole = () => false,
  ...versions
}: {
  before: Values;
  sent?: readonly Values[];
  mine: Values;
  stored: Values;
  /** The clashes in which the stored value is to stay. */
  taken?: readonly string[];
  /** Says of a place whether its parts mean something only together, such as an address. */
  isWhole?: (name: string) => boolean;
}): { joined: Values; clashes: Clash[] } {
  const clashes: Clash[] = [];

  function joinFields({ before, sent, mine, stored }: Versions, path: string) {
    const at = (value: unknown, key: string) => (isRecord(value) ? value[key] : undefined);
    const keys = new Set([mine, stored].flatMap((value) => Object.keys(value as Fields)));
    const joined = [...keys].map((key) => {
      const inner = {
        before: at(before, key),
        sent: sent.map((value) => at(value, key)),
        mine: at(mine, key),
        stored: at(stored, key),
      };
      return [key, join(inner, below(path, key))] as const;
    });
    return Object.fromEntries(
      joined.filter(([key, value]) => value !== undefined || key in (mine as Fields)),
    );
  }

  function joinLists(
    { before, sent, mine, stored }: Versions,
    path: string,
    keyOf: (entry: unknown) => unknown,
  ) {
    const listOf = (value: unknown) => (Array.isArray(value) ? (value as unknown[]) : []);
    const keysOf = (value: unknown) => listOf(value).map(keyOf);
    const find = (value: unknown, key: unknown) => listOf(value).find((entry) => keyOf(entry) === key);
    const order = keepsOrder(keysOf(before), keysOf(mine))
      ? joinOrder(keysOf(stored), keysOf(mine))
      : joinOrder(keysOf(mine), keysOf(stored));
    return order.flatMap((key) => {
      const entry = {
        before: find(before, key),
        sent: sent.map((value) => find(value, key)),
        mine: find(mine, key),
        stored: find(stored, key),
      };
      const position = Math.max(keysOf(mine).indexOf(key), 0);
      const joined = join(entry, below(path, position));
      return joined === undefined ? [] : [joined];
    });
  }

  function join(value: Versions, path: string): unknown {
    const { before, sent, mine, stored } = value;
    if (isSame(mine, stored)) return mine;
    if ([before, ...sent].every((earlier) => isSame(earlier, mine))) return stored;
    if ([before, ...sent].some((earlier) => isSame(earlier, stored))) return mine;
    // An open form has followed others since that attempt.
    if (isSame(before, mine)) return stored;
    if (!isWhole(path) && isRecord(mine) && isRecord(stored)) return joinFields(value, path);
    if (!isWhole(path) && Array.isArray(mine) && Array.isArray(stored)) {
      const keyOf = findKey([before, ...sent, mine, stored].filter(Array.isArray));
      if (keyOf) return joinLists(value, path, keyOf);
    }
    clashes.push({ name: path, mine, stored });
    return taken.includes(path) ? stored : mine;
  }

  const joined = join({ sent: [], ...versions }, '') as Values;
  return { joined, clashes };
}
