import { Refusal } from '#sandbox/http/answers.ts';
import { isOnlyLooking, isMomentary } from './looking.ts';
import { withHashedPasswords } from './passwords.ts';
import type { Store } from './Store.ts';
import { Table } from './Table.ts';
import type { Tables } from './tables.ts';
import type { SentMessage, World, WorldKeeper } from './World.ts';

interface Row {
  id: string;
}
type AnyTable = Table<Row>;

interface Noted {
  before: Row | undefined;
  /** The row was removed in the meantime. If it is added again, it comes last. */
  hasLeft: boolean;
}

/** Marks a row of a stored block that has been removed since. */
interface Gone {
  gone: string;
}

const OUTBOX = 'outbox';
const STANDING = 'standing';
const LEFT = 'left';
const LOOKED = 'looked';
const countsOf = (table: string) => `counts of ${table}`;

/** In milliseconds: how long no request must have arrived, and a step short enough for nobody to notice. */
const [SILENCE, STEP] = [250, 10];

const tablesIn = (tables: Tables) =>
  Object.entries(tables).filter(
    (entry): entry is [string, AnyTable] => entry[1] instanceof Table && !isMomentary(entry[0]),
  );

/**
 * Keeps a world in a store. While people only look around, each start shows a fresh salon around the current day.
 * From the first entry on, the whole salon is kept. It is written to the store ahead of time, so that nobody has to
 * wait, but it only counts once the world's standing is stored with it.
 */
export class Keeper implements WorldKeeper {
  readonly #store: Store;
  readonly #world: World;
  #tables: [name: string, table: AnyTable][] = [];
  #changes = new Map<AnyTable, Map<string, Noted>>();
  /** Where each row is in the store. */
  #places = new Map<AnyTable, Map<string, number>>();
  /**
   * Rows that have no place of their own yet: they are in the block with which their table was first stored. Tables
   * that are missing here were never stored.
   */
  #inBlocks = new Map<AnyTable, Set<string>>();
  #hasBegun = false;
  #isTakingBack = false;
  #requests = 0;
  #soon: NodeJS.Immediate | undefined;
  #silence: NodeJS.Timeout | undefined;
  #preparation: Iterator<unknown> | undefined;
  #leftAt: number | undefined;
  #lookedAt: number | undefined;
  /** As it was last stored. */
  #standing: string | undefined;
  /** Tables whose counts of ids are not yet stored as they are. */
  #counted = new Set<AnyTable>();
  #keptMessages = 0;

  constructor(store: Store, world: World) {
    this.#store = store;
    this.#world = world;
    world.keeper = this;
  }

  get hasBegun() {
    return this.#hasBegun;
  }

  /** Whether everything has been stored ahead, so that the next entry only has to store itself. */
  get isPrepared() {
    return this.#world.isOpen && this.#inBlocks.size === this.#tables.length;
  }

  /** Brings the world to where it was left. Gives false if nobody has entered anything yet. */
  takeBack(): boolean {
    const standing = this.#store.fact(STANDING) as ReturnType<World['standing']> | undefined;
    if (!standing) return false;
    this.#hasBegun = true;
    this.#leftAt = Number(this.#store.fact(LEFT));
    this.#lookedAt = Number(this.#store.fact(LOOKED) ?? this.#leftAt);
    this.#store.read(OUTBOX, (message) => this.#world.outbox.push(message as SentMessage));
    this.#keptMessages = this.#world.outbox.length;
    this.#world.takeUp(standing, (tables) => {
      this.follow(tables);
      const isNew = new Set<string>();
      for (const [name, table] of this.#tables) {
        const counts = this.#store.fact(countsOf(name)) as Map<string, number> | undefined;
        if (!counts) {
          isNew.add(name);
          continue;
        }
        for (const [businessId, count] of counts) table.counts.set(businessId, count);
        this.#counted.delete(table);
        this.#inBlocks.set(table, new Set());
        table.fillLater(() => this.#readBack(name, table));
      }
      return isNew;
    });
    return true;
  }

  get leftAt() {
    return this.#leftAt;
  }

  get lookedAt() {
    return this.#lookedAt;
  }

  #readBack(name: string, table: AnyTable) {
    const places = this.#places.get(table);
    // A timer may still read the tables of a salon that was reset, although the store now contains another one.
    if (!places) return;
    this.#isTakingBack = true;
    try {
      this.#store.read(name, (content, place) => {
        if (Array.isArray(content)) return this.#readBlock(name, table, content as Row[]);
        const { gone } = content as Gone;
        if (gone) {
          table.remove(gone);
          return void this.#inBlocks.get(table)!.delete(gone);
        }
        table.takeBack(content as Row);
        places.set((content as Row).id, place);
      });
    } finally {
      this.#isTakingBack = false;
    }
  }

  #readBlock(name: string, table: AnyTable, rows: readonly Row[]) {
    for (const row of rows)
      try {
        table.takeBack(row);
        this.#inBlocks.get(table)!.add(row.id);
      } catch (error) {
        console.warn(`${row.id} of the stored ${name} can’t be read. It stays in the file.`, error);
      }
  }

  /** From now on these are the world's tables. */
  follow(tables: Tables) {
    this.#tables = tablesIn(tables);
    this.#changes.clear();
    this.#places = new Map(this.#tables.map(([, table]) => [table, new Map()]));
    this.#inBlocks.clear();
    this.#counted = new Set(this.#tables.map(([, table]) => table));
    this.#preparation = undefined;
    for (const [, table] of this.#tables)
      table.follow((id, before, isFilling) => {
        // An alarm may still write into the tables of a salon that has been reset.
        const isWatched = !this.#isTakingBack && this.#places.has(table);
        if (isWatched && (this.#inBlocks.has(table) || !isFilling)) this.#note(table, id, before);
      }, this.#counted);
  }

  #note(table: AnyTable, id: string, before: Row | undefined) {
    const changes = this.#changes.get(table) ?? new Map<string, Noted>();
    this.#changes.set(table, changes);
    const known = changes.get(id);
    const isThere = table.get(id) !== undefined;
    if (known && !isThere) changes.delete(id);
    changes.set(id, { before: known ? known.before : before, hasLeft: known?.hasLeft || !isThere });
    this.storeSoon();
  }

  /** Stores changes that happen without a request, such as banks' answers and reminders. */
  storeSoon() {
    if (this.#soon) return;
    this.#soon = setImmediate(() => {
      this.#soon = undefined;
      if (this.#hasBegun || !this.#requests) this.#tryToWrite();
      this.prepareLater();
    });
  }

  #tryToWrite() {
    try {
      this.#write(this.#hasBegun);
    } catch (error) {
      // The changes stay recorded, and are stored with the next write.
      console.error(error);
    }
  }

  /** Opens the salon, stores it and sorts in what was entered, step by step, while nobody asks for anything. */
  prepareLater(pause = SILENCE) {
    clearTimeout(this.#silence);
    this.#silence = setTimeout(() => {
      if (this.#requests || !this.#store.isOpen) return;
      const begun = performance.now();
      try {
        if (!this.#world.isOpen) this.#world.reset();
        this.#preparation ??= this.#prepare();
        while (performance.now() - begun < STEP)
          if (this.#preparation.next().done && !this.#store.sortIn()) return;
        this.prepareLater(STEP);
      } catch (error) {
        // The first entry tries it again, and tells the person who makes it.
        console.error(error);
      }
    }, pause).unref();
  }

  *#prepare() {
    for (const [, table] of this.#tables) yield table.all();
    for (const [name, table] of this.#tables) {
      if (this.#inBlocks.has(table)) continue;
      // Hashing passwords is slow, so this is done in steps.
      for (const row of table.all()) yield withHashedPasswords(name, row);
      yield this.#storeWhole(name, table)();
    }
  }

  /** Returns a function to call once the block is stored. */
  #storeWhole(name: string, table: AnyTable) {
    const rows = table.all();
    if (rows.length)
      this.#store.add(
        name,
        rows.map((row) => withHashedPasswords(name, row)),
      );
    return () => {
      this.#inBlocks.set(table, new Set(rows.map(({ id }) => id)));
      this.#changes.delete(table);
    };
  }

  /** All that a request writes is stored before its answer leaves. What can't be stored has not happened. */
  async whole<Result>(work: () => Result | Promise<Result>, isRead = false): Promise<Result> {
    this.#requests++;
    try {
      return await work();
    } finally {
      this.#requests--;
      this.prepareLater();
      this.#commit(isRead);
    }
  }

  /** Some reading writes, too: invoices are made out when somebody first asks for them. */
  #commit(isRead: boolean) {
    if (!this.#hasBegun && (isRead || !this.#hasEntered())) {
      if (!this.#requests) this.#tryToWrite();
      return;
    }
    try {
      this.#write(true);
    } catch (error) {
      console.error(error);
      this.#undo();
      throw new Refusal(507, 'We couldn’t save this, so nothing has changed. Is the disk full?');
    }
  }

  #hasEntered() {
    for (const [table, changes] of this.#changes)
      for (const [id, { before }] of changes)
        if (!isOnlyLooking(table.name, before, table.get(id))) return true;
    return false;
  }

  #write(isEntered: boolean) {
    if (!isEntered) return this.#writeLooking();
    const added = this.isPrepared ? [] : this.#tables.filter(([, table]) => !this.#inBlocks.has(table));
    for (const [, table] of added) table.all();
    const standing = this.#world.standing();
    // Quicker than serializing everything. Of the cases only the number is compared, because they are only ever added
    // to.
    const { home, outside, flags, sessions, cases, ahead, opened } = standing;
    const text = JSON.stringify([
      ...[home, outside, [...flags], [...sessions], Object.keys(cases).length],
      ...[ahead, [...opened]],
    ]);
    const { outbox, clock } = this.#world;
    const now = clock.milliseconds;
    const hasChanged = this.#standing !== text;
    // If only id counters have changed, nothing needs storing: unused ids may be given again.
    if (!added.length && !this.#changes.size && !hasChanged && outbox.length === this.#keptMessages) return;

    const placed: (() => void)[] = [];
    this.#store.together(() => {
      for (const [name, table] of added) placed.push(this.#storeWhole(name, table));
      this.#writeChanges(placed);
      for (const message of outbox.slice(this.#keptMessages)) this.#store.add(OUTBOX, message);
      for (const { name, counts } of this.#counted) this.#store.setFact(countsOf(name), counts);
      if (hasChanged) this.#store.setFact(STANDING, standing);
      this.#store.setFact(LEFT, now);
      // Somebody may have turned the clock back since.
      this.#store.setFact(LOOKED, Math.min(this.#world.lookedAt ?? now, now));
    });
    for (const place of placed) place();
    this.#counted.clear();
    this.#changes.clear();
    this.#keptMessages = outbox.length;
    this.#standing = text;
    this.#hasBegun = true;
    clearImmediate(this.#soon);
    this.#soon = undefined;
  }

  /** What changes before anybody has entered anything: only tables that are stored already have to follow. */
  #writeLooking() {
    const placed: (() => void)[] = [];
    if ([...this.#changes.keys()].some((table) => this.#inBlocks.has(table)))
      this.#store.together(() => this.#writeChanges(placed));
    for (const place of placed) place();
    this.#changes.clear();
  }

  #writeChanges(placed: (() => void)[]) {
    for (const [table, changes] of this.#changes) {
      const [inBlock, places] = [this.#inBlocks.get(table), this.#places.get(table)!];
      if (!inBlock) continue;
      const { name } = table;
      for (const [id, { hasLeft }] of changes) {
        const [row, place] = [table.get(id), places.get(id)];
        if (row && place && !hasLeft) {
          this.#store.change(place, withHashedPasswords(name, row));
          continue;
        }
        if (place) {
          this.#store.remove(place);
          placed.push(() => places.delete(id));
        }
        if (inBlock.has(id) && (hasLeft || !row)) {
          this.#store.add(name, { gone: id } satisfies Gone);
          placed.push(() => inBlock.delete(id));
        }
        if (row) {
          const added = this.#store.add(name, withHashedPasswords(name, row));
          placed.push(() => places.set(id, added));
        }
      }
    }
  }

  #undo() {
    const changes = [...this.#changes];
    this.#isTakingBack = true;
    for (const [table, rows] of changes) for (const [id, { before }] of rows) table.putBack(id, before);
    this.#isTakingBack = false;
    this.#changes.clear();
  }

  /** Opening another salon doesn't count as an entry. */
  salonOpened() {
    if (this.#hasBegun) for (const [, table] of this.#tables) table.all();
    else this.#forget();
  }

  /** Nobody has entered anything: what was stored ahead is no longer right. */
  #forget() {
    if (this.#inBlocks.size) this.#store.empty();
    this.#inBlocks.clear();
    for (const places of this.#places.values()) places.clear();
    this.#changes.clear();
    this.#preparation = undefined;
  }

  /** The salon that was kept is stored beside the new one, under another name. */
  beginAnew() {
    if (!this.#hasBegun) return this.#forget();
    this.#store.startAnew('earlier');
    this.#hasBegun = false;
    this.#leftAt = undefined;
    this.#lookedAt = undefined;
    this.#standing = undefined;
    this.#keptMessages = 0;
  }
}
