import { foldText } from '#src/core/values/foldText.ts';

type SortKey = string | number;

export interface ListShape<Row, Order extends string> {
  /** The key of the list that a row belongs to, usually its business. */
  group: (row: Row) => string;
  /** What a search looks through. Like the orders, it reads nothing but the row. */
  words?: (row: Row) => string;
  /** The first is the usual one. Texts sort without regard to case and accents, equal rows by id. */
  orders: Record<Order, (row: Row) => SortKey>;
}

interface ListQuery<Row, Order extends string> {
  /** Each of its words must be somewhere in the row's. */
  search?: string | null;
  /** Rows with a word that begins with the search come before those that only contain it. */
  bestFirst?: boolean;
  where?: (row: Row) => boolean;
  orderBy?: Order;
  descending?: boolean;
  offset?: number | null;
  limit?: number | null;
}

interface Entry<Row> {
  row: Row;
  key: SortKey;
  words?: string;
}

/** The words of a whole list, a line for each row: one text is searched much faster than thousands. */
interface AllWords {
  text: string;
  /** Where each row's line ends. */
  ends: number[];
}

/** Folds text in the same way as the page's own searches. */
export const fold = foldText;

const compareKeys = (a: SortKey, b: SortKey) => (a < b ? -1 : a > b ? 1 : 0);

/** A table's rows, sorted when first asked for and kept in order from then on. */
export class List<Row extends { id: string }, Order extends string> {
  #shape: ListShape<Row, Order>;
  #rowsOf: (group: string) => Row[];
  #sorted = new Map<string, Map<Order, Entry<Row>[]>>();
  #words = new WeakMap<Entry<Row>[], AllWords>();

  constructor(shape: ListShape<Row, Order>, rowsOf: (group: string) => Row[]) {
    this.#shape = shape;
    this.#rowsOf = rowsOf;
  }

  page(group: string, query: ListQuery<Row, Order> = {}): { rows: Row[]; total: number } {
    const { search, where, orderBy, descending } = query;
    const found = this.#found(this.#entries(group, orderBy), search ?? '');
    const entries = query.bestFirst ? beginningFirst(found, fold(search ?? '').trim()) : found;
    const first = Math.max(0, query.offset || 0);
    const end = first + (query.limit ?? Infinity);

    const rows: Row[] = [];
    let total = where ? 0 : first;
    for (let index = total; index < entries.length && (where || index < end); index++) {
      const { row } = entries[descending ? entries.length - 1 - index : index]!;
      if (where && !where(row)) continue;
      if (total >= first && total < end) rows.push(row);
      total++;
    }
    return { rows, total: where ? total : entries.length };
  }

  /** The table reports each row that is added, changed or removed. */
  replace(old: Row | undefined, row: Row | undefined) {
    if (old)
      for (const [order, entries] of this.#ordersOf(old)) {
        entries.splice(placeOf(entries, this.#entry(old, order)), 1);
        this.#words.delete(entries);
      }
    if (!row) return;
    for (const [order, entries] of this.#ordersOf(row)) {
      const entry = this.#entry(row, order);
      entries.splice(placeOf(entries, entry), 0, entry);
      this.#words.delete(entries);
    }
  }

  #ordersOf(row: Row) {
    return this.#sorted.get(this.#shape.group(row)) ?? [];
  }

  #found(entries: Entry<Row>[], search: string): Entry<Row>[] {
    const [word, ...others] = fold(search).split(/\s+/).filter(Boolean);
    if (!word) return entries;
    const { text, ends } = this.#wordsOf(entries);
    const found: Entry<Row>[] = [];
    let index = 0;
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, ends[index])) {
      while (ends[index]! <= at) index++;
      const entry = entries[index]!;
      if (others.every((other) => entry.words!.includes(other))) found.push(entry);
    }
    return found;
  }

  #wordsOf(entries: Entry<Row>[]): AllWords {
    let all = this.#words.get(entries);
    if (!all) {
      const lines = entries.map((entry) => (entry.words ??= fold(this.#shape.words?.(entry.row) ?? '')));
      let end = 0;
      all = { text: lines.join('\n'), ends: lines.map((line) => (end += line.length + 1)) };
      this.#words.set(entries, all);
    }
    return all;
  }

  #entry(row: Row, order: Order): Entry<Row> {
    const key = this.#shape.orders[order](row);
    return { row, key: typeof key === 'string' ? fold(key) : key };
  }

  #entries(group: string, asked: Order | undefined): Entry<Row>[] {
    const known = Object.keys(this.#shape.orders) as Order[];
    const order = known.find((name) => name === asked) ?? known[0]!;
    const orders = this.#sorted.get(group) ?? new Map<Order, Entry<Row>[]>();
    this.#sorted.set(group, orders);
    if (!orders.has(order))
      orders.set(
        order,
        this.#rowsOf(group)
          .map((row) => this.#entry(row, order))
          .sort(compare),
      );
    return orders.get(order)!;
  }
}

const compare = (a: Entry<{ id: string }>, b: Entry<{ id: string }>) =>
  compareKeys(a.key, b.key) || compareKeys(a.row.id, b.row.id);

function beginningFirst<Row>(entries: Entry<Row>[], search: string): Entry<Row>[] {
  if (!search) return entries;
  const { true: best = [], false: others = [] } = Object.groupBy(entries, ({ words }) =>
    String(` ${words}`.includes(` ${search}`)),
  );
  return [...best, ...others];
}

function placeOf(entries: Entry<{ id: string }>[], entry: Entry<{ id: string }>): number {
  let [low, high] = [0, entries.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (compare(entries[middle]!, entry) < 0) low = middle + 1;
    else high = middle;
  }
  return low;
}
