import { Refusal } from '#sandbox/http/answers.ts';
import { footprint, withoutFootprint } from './footprint.ts';
import { List, type ListShape } from './List.ts';

/**
 * Called for each change with the row's id and its earlier version. `isFilling` is set while the table creates its
 * own initial rows.
 */
export type Follower<Row> = (id: string, before: Row | undefined, isFilling: boolean) => void;

/** Called after each write with the earlier and the new version, but not for a table's own initial rows. */
export type Witness<Row> = (before: Row | undefined, after: Row | undefined) => void;

interface Index<Row> {
  keyOf: (row: Row) => string;
  /** Undefined until somebody asks. Most keys have a single row, which isn't wrapped: small maps are expensive. */
  rows: Map<string, Row | Map<string, Row>> | undefined;
}

/** What a filling answers that another table has begun and not yet ended. */
export const UNDER_WAY = 'under way';
type Fill = () => unknown;

/** Counted, because a filling may also write to tables that are already filled. */
let fillings = 0;

/** Rows by id, in the order they were added. A changed row is a new object. */
export class Table<Row extends { id: string }> {
  readonly name: string;
  #stored = new Map<string, Row>();
  #indexes: Index<Row>[] = [];
  #lists: Pick<List<Row, string>, 'replace'>[] = [];
  #fills: Fill[] = [];
  #isFilling = false;
  /** How many ids each business has used up. */
  readonly counts = new Map<string, number>();
  #defaults: Partial<Row>;
  #follower: Follower<Row> | undefined;
  #counted: Set<unknown> | undefined;
  /** Undefined while the salons open. */
  witness: Witness<Row> | undefined;

  /** The defaults are for members that came later than a salon's stored rows. */
  constructor(name: string, defaults: Partial<Row> = {}) {
    this.name = name;
    this.#defaults = defaults;
  }

  /** Whenever the table gives out an id, it adds itself to `counted`. */
  follow(follower: Follower<Row>, counted: Set<unknown>) {
    this.#follower = follower;
    this.#counted = counted;
  }

  /** Puts off filling in rows until somebody reads or writes here. */
  fillLater(fill: Fill) {
    this.#fills.push(fill);
  }

  #fill() {
    if (this.#isFilling || !this.#fills.length) return;
    this.#isFilling = true;
    fillings++;
    try {
      while (this.#fills.length) {
        // Another table may have begun this one. What comes after it wants to find its rows.
        if (withoutFootprint(this.#fills[0]!) === UNDER_WAY) return;
        this.#fills.shift();
      }
    } finally {
      this.#isFilling = false;
      fillings--;
    }
  }

  /** Whether nobody has read or written here yet, so that its first rows are still to come. */
  get isUntouched() {
    return this.#fills.length > 0 && !this.#isFilling;
  }

  get #rows() {
    this.#fill();
    return this.#stored;
  }

  get size() {
    footprint()?.note(this.name);
    return this.#rows.size;
  }

  get = (id: string | null | undefined): Row | undefined => {
    if (!id) return undefined;
    footprint()?.note(this.name, id);
    return this.#rows.get(id);
  };

  /** The row of an id that somebody sent: an unknown one is answered with 404. */
  need(id: string | null | undefined): Row {
    const row = this.get(id);
    if (!row) throw new Refusal(404, `${id} doesn’t exist in ${this.name}.`);
    return row;
  }

  /** Ids tell their business: 5000001 is the first of business 5. */
  newId(businessId: string): string {
    this.#fill();
    const count = (this.counts.get(businessId) ?? 0) + 1;
    this.counts.set(businessId, count);
    this.#counted?.add(this);
    return String(Number(businessId) * 1_000_000 + count);
  }

  all = () => {
    footprint()?.note(this.name);
    return [...this.#rows.values()];
  };

  where = (test: (row: Row) => boolean) => this.all().filter(test);

  find(test: (row: Row) => boolean): Row | undefined {
    footprint()?.note(this.name);
    for (const row of this.#rows.values()) if (test(row)) return row;
    return undefined;
  }

  add(row: Row): Row {
    this.remove(row.id);
    this.#follower?.(row.id, undefined, fillings > 0);
    this.#rows.set(row.id, row);
    for (const index of this.#indexes) addTo(index, row);
    for (const list of this.#lists) list.replace(undefined, row);
    if (!fillings) this.witness?.(undefined, row);
    return row;
  }

  /** Before adding thousands of rows: the indexes are built again when somebody asks. */
  expectMany() {
    for (const index of this.#indexes) index.rows = undefined;
  }

  /** The ids that `work` uses up are counted from another number. */
  countFrom(first: number, businessId: string, work: () => void) {
    const count = this.counts.get(businessId) ?? 0;
    this.counts.set(businessId, first);
    work();
    this.counts.set(businessId, count);
  }

  change(id: string, changes: Partial<Row>): Row {
    const old = this.need(id);
    return this.#replace(old, { ...old, ...changes, id });
  }

  #replace(old: Row, row: Row): Row {
    const { id } = row;
    this.#follower?.(id, old, fillings > 0);
    this.#rows.set(id, row);
    for (const index of this.#indexes) {
      if (index.rows && index.keyOf(old) !== index.keyOf(row)) removeFrom(index, old);
      addTo(index, row);
    }
    for (const list of this.#lists) list.replace(old, row);
    if (!fillings) this.witness?.(old, row);
    return row;
  }

  remove(id: string) {
    const row = this.#rows.get(id);
    if (!row) return;
    this.#follower?.(id, row, fillings > 0);
    this.#rows.delete(id);
    for (const index of this.#indexes) removeFrom(index, row);
    for (const list of this.#lists) list.replace(row, undefined);
    if (!fillings) this.witness?.(row, undefined);
  }

  /** Takes a row in as it was stored, perhaps by an earlier version, or a later state of one that is there. */
  takeBack(row: Row) {
    const [known, whole] = [this.#stored.get(row.id), { ...this.#defaults, ...row }];
    try {
      for (const { keyOf } of this.#indexes) keyOf(whole);
      if (known) this.#replace(known, whole);
      else this.add(whole);
    } catch (error) {
      // An index or a list can't handle the row, so it is removed again.
      this.#stored.delete(row.id);
      for (const index of this.#indexes) index.rows = undefined;
      throw error;
    }
  }

  /** Undoes a change. */
  putBack(id: string, before: Row | undefined) {
    const row = this.get(id);
    if (!before) this.remove(id);
    else if (row) this.#replace(row, before);
    else this.add(before);
  }

  /**
   * A quick way to the rows that share a key: `const ofDay = bookings.by((booking) => booking.day)`. Rows with an empty
   * key belong to nobody.
   */
  by(keyOf: (row: Row) => string): (key: string) => Row[] {
    const index: Index<Row> = { keyOf, rows: undefined };
    this.#indexes.push(index);
    return (key) => {
      footprint()?.note(this.name);
      this.#fill();
      if (!index.rows) {
        index.rows = new Map();
        for (const row of this.#stored.values()) addTo(index, row);
      }
      const group = index.rows.get(key);
      if (!group) return [];
      return group instanceof Map ? [...group.values()] : [group];
    };
  }

  /** A quick way to search, sort and page: `list(businessId, { search: 'ann', orderBy: 'name', limit: 30 })`. */
  list<Order extends string>(shape: ListShape<Row, Order>): List<Row, Order>['page'] {
    const list = new List(shape, this.by(shape.group));
    this.#lists.push(list);
    return (group, query) => {
      footprint()?.note(this.name);
      this.#fill();
      return list.page(group, query);
    };
  }
}

function addTo<Row extends { id: string }>({ keyOf, rows }: Index<Row>, row: Row) {
  const key = rows && keyOf(row);
  if (!rows || !key) return;
  const group = rows.get(key);
  if (group instanceof Map) group.set(row.id, row);
  else if (!group || group.id === row.id) rows.set(key, row);
  else rows.set(key, new Map([group, row].map((one) => [one.id, one])));
}

function removeFrom<Row extends { id: string }>({ keyOf, rows }: Index<Row>, row: Row) {
  if (!rows) return;
  const key = keyOf(row);
  const group = rows.get(key);
  if (group instanceof Map) group.delete(row.id);
  else if (group?.id === row.id) rows.delete(key);
}
