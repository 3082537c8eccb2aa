import { deepEqual } from './deepEqual.ts';
import { pick } from './records.ts';

/** Keys that can identify the entries of a list. The first one that every entry has is used. */
const KEYS = [
  'id',
  'key',
  'locationId',
  'stockLocationId',
  'employeeId',
  'serviceId',
  'itemId',
  'dayOfWeek',
  'weekday',
  'day',
  'date',
  'target',
];

type Fields = Record<string, unknown>;

export interface Clash {
  /** The path of the value, as a field's name: "discount.number". */
  name: string;
  mine: unknown;
  stored: unknown;
}

/** One value in its four versions. */
export interface Versions {
  /** When this person opened the form. */
  before: unknown;
  /** The values that earlier attempts have sent. One of them may have been stored even though no answer came. */
  sent: readonly unknown[];
  mine: unknown;
  stored: unknown;
}

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value) as object | null);

/** On leaving a field, "35" becomes "35.00"; a choice from a list is a text, and an empty one is "". */
function withoutZeros(value: unknown) {
  if (value === '' || value === null) return undefined;
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && /^-?\d+\.\d+$/.test(value) ? value.replace(/\.?0+$/, '') : value;
}

const isSame = (a: unknown, b: unknown) => deepEqual(withoutZeros(a), withoutZeros(b));

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

const nameOfKey = (entries: readonly Fields[]) =>
  KEYS.find((key) => entries.every((entry) => entry[key] !== undefined && entry[key] !== null));

/** Rows without an id that keep their position, such as a field for each weekday. */
function isRowByRow({ before, sent, mine, stored }: Versions) {
  const lists = [before, ...sent, mine, stored].map(listOf);
  const entries = lists.flat();
  if (!entries.every(isRecord) || nameOfKey(entries)) return false;
  const contentsOf = (list: readonly unknown[]) =>
    list.map((entry) => JSON.stringify(contentOf(entry))).toSorted();
  const [first, ...others] = lists;
  return (
    others.every((list) => list.length === first!.length) &&
    others.some((list) => !deepEqual(contentsOf(list), contentsOf(first!)))
  );
}

/** How to identify the entries of a list; undefined for a list that can only be compared as a whole. */
function findKey({ before, sent, mine, stored }: Versions): ((entry: unknown) => unknown) | undefined {
  const lists = [before, ...sent, mine, stored].map(listOf);
  const entries = lists.flat();
  if (entries.every((entry) => typeof entry === 'string' || typeof entry === 'number'))
    return (entry) => entry;
  if (!entries.every(isRecord)) return undefined;
  const name = nameOfKey(entries);
  const keyOf = (entry: unknown) => {
    if (!name) return JSON.stringify(contentOf(entry));
    const { [name]: key, group } = entry as Fields;
    // A service and a product may have the same id.
    return name === 'itemId' ? `${String(group)} ${String(key)}` : key;
  };
  if (lists.some((list) => new Set(list.map(keyOf)).size < list.length)) return undefined;
  // An entry without an id is identified by its content. If both sides changed the same one, it would appear twice.
  const [here, there] = [mine, stored].map((list) => listOf(list).map(keyOf));
  const isTorn = listOf(before).some((entry) => ![...here!, ...there!].includes(keyOf(entry)));
  return !name && isTorn ? undefined : keyOf;
}

/** The entries that stay in place while others move around them: the longest part that is still in the old order. */
function findUnmoved(before: readonly unknown[], now: readonly unknown[]): ReadonlySet<unknown> {
  const known = now.filter((key) => before.includes(key));
  const chains: { place: number; keys: unknown[] }[] = [];
  for (const key of known) {
    const place = before.indexOf(key);
    const longest = chains
      .filter((chain) => chain.place < place)
      .reduce<unknown[]>((best, { keys }) => (keys.length >= best.length ? keys : best), []);
    chains.push({ place, keys: [...longest, key] });
  }
  return new Set(
    chains.reduce<unknown[]>((best, { keys }) => (keys.length >= best.length ? keys : best), []),
  );
}

/** The stored order, with entries that were added or moved here placed after the same neighbour as here. */
function joinOrder(before: readonly unknown[], mine: readonly unknown[], stored: readonly unknown[]) {
  const unmoved = findUnmoved(before, mine);
  const order = stored.filter((key) => unmoved.has(key) || !mine.includes(key) || !before.includes(key));
  for (const [index, key] of mine.entries())
    if (!order.includes(key)) order.splice(order.indexOf(mine[index - 1]) + 1, 0, key);
  return order;
}

/** The content of an entry, without its ids and those of its parts. */
const contentOf = (entry: unknown): unknown =>
  JSON.parse(
    JSON.stringify(entry, (key, value: unknown) =>
      ['id', '__typename'].includes(key) ? undefined : withoutZeros(value),
    ),
  );

/** An entry added by an attempt without an answer may be stored by now, under the server's id: both are the same. */
function withStoredIds(lists: Versions): Versions {
  const rowsOf = (list: unknown) => listOf(list).filter(isRecord);
  const idsIn = (list: unknown) => rowsOf(list).map(({ id }) => id);
  const lost = lists.sent
    .flatMap(rowsOf)
    .filter(({ id }) => id !== undefined && ![...idsIn(lists.before), ...idsIn(lists.stored)].includes(id));
  if (!lost.length) return lists;
  const arrived = new Map<unknown, Fields>();
  for (const row of rowsOf(lists.stored)) {
    if ([lists.before, ...lists.sent].some((list) => idsIn(list).includes(row.id))) continue;
    const own = lost.find((one) => !arrived.has(one.id) && deepEqual(contentOf(one), contentOf(row)));
    if (own) arrived.set(own.id, row);
  }
  const rename = (list: unknown) =>
    Array.isArray(list)
      ? list.map((entry: unknown) => {
          const row = isRecord(entry) ? arrived.get(entry.id) : undefined;
          if (!row) return entry;
          return deepEqual(contentOf(entry), contentOf(row)) ? row : { ...(entry as Fields), id: row.id };
        })
      : list;
  return { ...lists, sent: lists.sent.map(rename), mine: rename(lists.mine) };
}

/** A different id means a different thing, and with "all", a selection's ids are the exceptions. */
const isOneThing = (mine: Fields, stored: Fields) =>
  ['id', 'all', 'allSelected'].every((name) => mine[name] === stored[name]);

const versionsBy = (
  { before, sent, mine, stored }: Versions,
  read: (value: unknown) => unknown,
): Versions => ({
  before: read(before),
  sent: sent.map(read),
  mine: read(mine),
  stored: read(stored),
});

/** If only one side has changed something, its value is kept. Undefined when both have. */
function settle({ before, sent, mine, stored }: Versions): { value: unknown } | undefined {
  const earlier = [before, ...sent];
  if (isSame(mine, stored)) return { value: mine };
  if (earlier.every((value) => isSame(value, mine))) return { value: stored };
  return earlier.some((value) => isSame(value, stored)) ? { value: mine } : undefined;
}

/** An amount needs its type or unit: "price" and "priceType", "value" and "type". */
function partnerOf(name: string, names: ReadonlySet<string>) {
  const stem = name.replace(/value$/i, '');
  return ['Type', 'Unit']
    .flatMap((kind) => [name + kind, stem ? stem + kind : kind.toLowerCase()])
    .find((partner) => names.has(partner));
}

const fieldsOf = (value: Versions, names: readonly string[]) =>
  versionsBy(value, (fields) =>
    names.map((name) => (isRecord(fields) ? withoutZeros(fields[name]) : undefined)),
  );

const below = (path: string, key: string | number) => (path ? `${path}.${key}` : String(key));

/**
 * Merges this person's changes into what is stored by now: field by field, and lists entry by entry. Where both have
 * changed the same thing differently, this person's value is kept and the field is named in `clashes`.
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
  /** The clashes for which the stored value is kept. */
  taken?: readonly string[];
  /** Whether the parts of a field only make sense together, such as an address. */
  isWhole?: (name: string, value: Versions) => boolean;
}): { joined: Values; clashes: Clash[] } {
  const clashes: Clash[] = [];

  function joinFields(value: Versions, path: string) {
    const names = new Set([value.mine, value.stored].flatMap((fields) => Object.keys(fields as Fields)));
    const torn: Fields = {};
    for (const name of names) {
      const partner = partnerOf(name, names);
      if (!partner) continue;
      const pair = fieldsOf(value, [name, partner]);
      if (settle(pair) || isSame(pair.before, pair.mine)) continue;
      const [mine, stored] = [value.mine, value.stored] as [Fields, Fields];
      const place = below(path, name);
      clashes.push({ name: place, mine: mine[name], stored: stored[name] });
      Object.assign(torn, pick(taken.includes(place) ? stored : mine, [name, partner]));
    }
    const joined = [...names].map((name) => {
      const inner = versionsBy(value, (fields) => (isRecord(fields) ? fields[name] : undefined));
      return [name, name in torn ? torn[name] : join(inner, below(path, name))] as const;
    });
    return Object.fromEntries(
      joined.filter(([name, field]) => field !== undefined || name in (value.mine as Fields)),
    );
  }

  function joinLists(value: Versions, path: string, keyOf: (entry: unknown) => unknown) {
    const { before, mine, stored } = value;
    const keysOf = (list: unknown) => listOf(list).map(keyOf);
    const find = (list: unknown, key: unknown) => listOf(list).find((entry) => keyOf(entry) === key);
    return joinOrder(keysOf(before), keysOf(mine), keysOf(stored)).flatMap((key) => {
      const entry = versionsBy(value, (list) => find(list, key));
      const place = keysOf(mine).indexOf(key);
      // Entries removed here are numbered after the others, so that each can be chosen by its own name.
      const position = place < 0 ? listOf(mine).length + keysOf(stored).indexOf(key) : place;
      const joined = join(entry, below(path, position));
      return joined === undefined ? [] : [joined];
    });
  }

  function join(value: Versions, path: string): unknown {
    const { mine, stored } = value;
    const settled = settle(value);
    if (settled) return settled.value;
    const isOne = isWhole(path, value);
    if (!isOne && isRecord(mine) && isRecord(stored) && isOneThing(mine, stored))
      return joinFields(value, path);
    if (!isOne && Array.isArray(mine) && Array.isArray(stored)) {
      if (isRowByRow(value))
        return mine.map((_, index) =>
          join(
            versionsBy(value, (list) => listOf(list)[index]),
            below(path, index),
          ),
        );
      const lists = withStoredIds(value);
      const keyOf = findKey(lists);
      if (keyOf) return joinLists(lists, path, keyOf);
    }
    // The open form has followed other people's changes since an attempt without an answer.
    if (isSame(value.before, mine)) return stored;
    clashes.push({ name: path, mine, stored });
    return taken.includes(path) ? stored : mine;
  }

  const joined = join({ sent: [], ...versions }, '') as Values;
  return { joined, clashes };
}
