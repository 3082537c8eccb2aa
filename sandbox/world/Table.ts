import { Refusal } from '#sandbox/http/answers.ts';
import { List, type ListShape } from './List.ts';

interface Index<Row> {
  keyOf: (row: Row) => string;
  rows: Map<string, Map<string, Row>>;
}

/** Rows by id, in the order they were added. A changed row is a new object. */
export class Table<Row extends { id: string }> {
  readonly name: string;
  #stored = new Map<string, Row>();
  #indexes: Index<Row>[] = [];
  #lists: Pick<List<Row, string>, 'replace'>[] = [];
  #fills: (() => void)[] = [];
  #isFilling = false;
  #counts = new Map<string, number>();

  constructor(name: string) {
    this.name = name;
  }

  /** Puts off filling in rows until somebody reads or writes here. */
  fillLater(fill: () => void) {
    this.#fills.push(fill);
  }

  #fill() {
    if (this.#isFilling || !this.#fills.length) return;
    this.#isFilling = true;
    try {
      while (this.#fills.length) this.#fills.shift()!();
    } finally {
      this.#isFilling = false;
    }
  }

  get #rows() {
    this.#fill();
    return this.#stored;
  }

  get size() {
    return this.#rows.size;
  }

  get = (id: string | null | undefined): Row | undefined => (id ? this.#rows.get(id) : undefined);

  /** The row of an id that somebody sent: an unknown one is answered with 404. */
  need(id: string | null | undefined): Row {
    const row = this.get(id);
    if (!row) throw new Refusal(404, `There is no ${id} in ${this.name}.`);
    return row;
  }

  /** Ids tell their business: 5000001 is the first of business 5. */
  newId(businessId: string): string {
    this.#fill();
    const count = (this.#counts.get(businessId) ?? 0) + 1;
    this.#counts.set(businessId, count);
    return String(Number(businessId) * 1_000_000 + count);
  }

  all = () => [...this.#rows.values()];

  where = (test: (row: Row) => boolean) => this.all().filter(test);

  find(test: (row: Row) => boolean): Row | undefined {
    for (const row of this.#rows.values()) if (test(row)) return row;
    return undefined;
  }

  add(row: Row): Row {
    this.remove(row.id);
    this.#rows.set(row.id, row);
    for (const index of this.#indexes) addTo(index, row);
    for (const list of this.#lists) list.replace(undefined, row);
    return row;
  }

  change(id: string, changes: Partial<Row>): Row {
    const old = this.need(id);
    const row = { ...old, ...changes, id };
    this.#rows.set(id, row);
    for (const index of this.#indexes) {
      if (index.keyOf(old) !== index.keyOf(row)) index.rows.get(index.keyOf(old))?.delete(id);
      addTo(index, row);
    }
    for (const list of this.#lists) list.replace(old, row);
    return row;
  }

  remove(id: string) {
    const row = this.#rows.get(id);
    if (!row) return;
    this.#rows.delete(id);
    for (const index of this.#indexes) index.rows.get(index.keyOf(row))?.delete(id);
    for (const list of this.#lists) list.replace(row, undefined);
  }

  /** A quick way to the rows that share a key: `const ofDay = bookings.by((booking) => booking.day)`. */
  by(keyOf: (row: Row) => string): (key: string) => Row[] {
    const index: Index<Row> = { keyOf, rows: new Map() };
    for (const row of this.#rows.values()) addTo(index, row);
    this.#indexes.push(index);
    return (key) => {
      this.#fill();
      return [...(index.rows.get(key)?.values() ?? [])];
    };
  }

  /** A quick way to search, sort and page: `list(businessId, { search: 'ann', orderBy: 'name', limit: 30 })`. */
  list<Order extends string>(shape: ListShape<Row, Order>): List<Row, Order>['page'] {
    const list = new List(shape, this.by(shape.group));
    this.#lists.push(list);
    return (group, query) => {
      this.#fill();
      return list.page(group, query);
    };
  }
}

function addTo<Row extends { id: string }>({ keyOf, rows }: Index<Row>, row: Row) {
  const key = keyOf(row);
  const group = rows.get(key);
  if (group) group.set(row.id, row);
  else rows.set(key, new Map([[row.id, row]]));
}
