import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { mergeResource, toRow, type Row } from './resourceRows.ts';

/** A record as it arrived. Most records of a long list are never looked at, so the row is created on first use. */
class Arrival {
  readonly id: string;
  readonly #resource: JsonApiResource;
  #row: Row | undefined;

  constructor(resource: JsonApiResource) {
    this.id = resource.id;
    this.#resource = resource;
  }

  get row(): Row {
    return (this.#row ??= toRow(this.#resource));
  }
}

type Entry = Row | Arrival;
const rowOf = (entry: Entry): Row => (entry instanceof Arrival ? entry.row : entry);

/**
 * The rows of one kind of record, in order of arrival. A table is immutable; `edit` starts the next one. `places` maps
 * each id to its position in the list. Tables derived from each other share it: a position beyond the end of a table's
 * own list belongs to a later table. So a change only copies a list of references and the rows that it affects.
 */
export class Table<R extends Row = Row> {
  readonly #entries: readonly Entry[];
  readonly #places: Map<string, number>;
  #rows: readonly R[] | undefined;

  constructor(entries: readonly Entry[] = [], places = placesOf(entries)) {
    this.#entries = entries;
    this.#places = places;
  }

  get(id: string): R | undefined {
    return rowAt(this.#entries, this.#places.get(id)) as R | undefined;
  }

  /** The same list for as long as the table doesn't change. */
  all(): readonly R[] {
    return (this.#rows ??= this.#entries.map(rowOf) as R[]);
  }

  edit(): TableDraft<R> {
    return new TableDraft(this, this.#entries, this.#places);
  }
}

const placesOf = (entries: readonly Entry[]) => new Map(entries.map((entry, place) => [entry.id, place]));

function rowAt(entries: readonly Entry[], place: number | undefined) {
  const entry = place === undefined ? undefined : entries[place];
  return entry && rowOf(entry);
}

/** A table being changed. `finish` returns the new table, or the old one if nothing changed. */
export class TableDraft<R extends Row = Row> {
  #table: Table<R>;
  #old: readonly Entry[];
  #entries: Entry[];
  #places: Map<string, number>;

  constructor(table: Table<R>, entries: readonly Entry[], places: Map<string, number>) {
    this.#table = table;
    this.#old = entries;
    this.#entries = entries as Entry[];
    this.#places = places;
  }

  get isChanged(): boolean {
    return this.#entries !== this.#old;
  }

  put(row: R) {
    this.#write(this.#places.get(row.id), row);
  }

  /** Writes a record from a service: a new one, or an update. */
  receive(resource: JsonApiResource) {
    const place = this.#places.get(resource.id);
    const row = rowAt(this.#entries, place);
    if (!row) return this.#write(undefined, new Arrival(resource));
    const merged = mergeResource(row, resource);
    if (merged !== row) this.#write(place, merged);
  }

  remove(ids: ReadonlySet<string>) {
    const left = this.#entries.filter(({ id }) => !ids.has(id));
    if (left.length === this.#entries.length) return;
    this.#entries = left;
    this.#places = placesOf(left);
  }

  finish(): Table<R> {
    if (this.isChanged) {
      this.#table = new Table<R>(this.#entries, this.#places);
      this.#old = this.#entries;
    }
    return this.#table;
  }

  #write(place: number | undefined, entry: Entry) {
    if (!this.isChanged) this.#entries = [...this.#old];
    if (place !== undefined && place < this.#entries.length) {
      this.#entries[place] = entry;
      return;
    }
    // Another table derived from the same one has already used the next places.
    if (this.#places.size !== this.#entries.length) this.#places = placesOf(this.#entries);
    this.#places.set(entry.id, this.#entries.length);
    this.#entries.push(entry);
  }
}
