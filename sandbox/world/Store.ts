import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import {
  chmodSync,
  existsSync,
  mkdirSync,
  openSync,
  closeSync,
  readFileSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync, type StatementSync } from 'node:sqlite';
import { deserialize, serialize } from 'node:v8';

/** A file of another format is put aside. Rows may change their shape without one. */
const FORMAT = 1;
const [KEY_LENGTH, START_LENGTH, SEAL_LENGTH] = [32, 12, 16];
/** Random bytes for so many seals cost hardly more than for one. */
const STARTS = 256;
/** SQLite's errors: another process has the file open; it is damaged; it isn't a database. */
const [BUSY, CORRUPT, NO_DATABASE] = [5, 11, 26];

const SCHEMA = `
  CREATE TABLE IF NOT EXISTS rows (place INTEGER PRIMARY KEY, kind TEXT NOT NULL, content BLOB NOT NULL);
  CREATE INDEX IF NOT EXISTS rows_by_kind ON rows (kind, place);
  CREATE TABLE IF NOT EXISTS facts (name TEXT PRIMARY KEY, content BLOB NOT NULL);
  CREATE TABLE IF NOT EXISTS requests (number INTEGER PRIMARY KEY, content BLOB NOT NULL);
`;

/** The parameters are a row's place or a fact's name, the content and, for a new row, its kind. */
const WRITES = {
  add: 'INSERT INTO rows (place, content, kind) VALUES (?, ?, ?)',
  change: 'UPDATE rows SET content = ?2 WHERE place = ?1',
  remove: 'DELETE FROM rows WHERE place = ?',
  setFact:
    'INSERT INTO facts (name, content) VALUES (?, ?) ON CONFLICT DO UPDATE SET content = excluded.content',
};
type Write = [what: keyof typeof WRITES, where: number | string, content?: unknown, kind?: string];

/** A request with more writes than this, such as an import, sorts them in itself. */
const MANY = 100;

/** JSON would lose members that are undefined, and with them what a record answers. */
function pack(content: unknown): Buffer {
  try {
    return serialize(content);
  } catch {
    // An answer that is kept for a repeated write may contain more than data.
    const data = Array.isArray(content)
      ? content.map((member) => deserialize(pack(member)))
      : JSON.parse(JSON.stringify(content));
    return serialize(data);
  }
}

/** Another process has this folder's world open. */
export class StoreInUse extends Error {}

class Unreadable extends Error {}

/**
 * A world on disk: rows in the order they were added, and facts by name. Links and codes are in the middle of
 * messages, so all of it is encrypted, with a key in a separate file. Nobody has to wait until each row is in its
 * place: what a request writes is stored as one block, and sorted in while there are no requests, or at the next
 * start.
 */
export class Store {
  readonly #folder: string;
  #database!: DatabaseSync;
  #key!: Buffer;
  /** Random, and none is used twice. */
  #starts = Buffer.alloc(0);
  #statements = new Map<string, StatementSync>();
  #lastPlace = 0;
  #lastRequest = 0;
  /** What is written together, as long as it is gathered. */
  #gathered: Write[] | undefined;
  /** The new name of an unreadable file that was set aside. */
  putAside: string | undefined;

  constructor(folder: string) {
    this.#folder = folder;
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    try {
      this.#open();
    } catch (error) {
      // A disk that is full, or closed to us, says nothing about the file.
      if (!(error instanceof Unreadable)) throw error;
      this.startAnew('unreadable');
    }
  }

  get isOpen() {
    return this.#database.isOpen;
  }

  get #file() {
    return join(this.#folder, 'salon.db');
  }

  #open() {
    const isEmptied = existsSync(this.#file) && !statSync(this.#file).size;
    if (isEmptied) throw new Unreadable();
    // It exists before anything is written, so that nobody else can ever read it.
    closeSync(openSync(this.#file, 'a', 0o600));
    chmodSync(this.#file, 0o600);
    const database = new DatabaseSync(this.#file);
    this.#database = database;
    this.#statements.clear();
    try {
      // The lock applies for as long as the process lives, however it ends.
      database.exec('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; BEGIN IMMEDIATE; COMMIT');
      const { user_version: format } = database.prepare('PRAGMA user_version').get()!;
      const { quick_check: state } = database.prepare('PRAGMA quick_check(1)').get()!;
      if (state !== 'ok' || (format !== 0 && format !== FORMAT)) throw new Unreadable();
      database.exec(`${SCHEMA} PRAGMA user_version = ${FORMAT}; PRAGMA synchronous = NORMAL`);
      this.#key = this.#readKey();
      // Checks that the key is the one that the file was written with.
      const sealed = database
        .prepare('SELECT content FROM facts UNION ALL SELECT content FROM requests')
        .get();
      if (sealed && !this.#opens(sealed.content as Uint8Array)) throw new Unreadable();
      while (this.sortIn());
      // Rows without a fact were only stored ahead, for an entry that never came.
      if (!database.prepare('SELECT name FROM facts').get()) database.exec('DELETE FROM rows');
      this.#lastPlace = Number(database.prepare('SELECT max(place) AS last FROM rows').get()!.last);
      // Unreadable requests have negative numbers, from which SQLite would continue counting.
      this.#lastRequest = Number(
        database.prepare('SELECT max(abs(number)) AS last FROM requests').get()!.last,
      );
    } catch (error) {
      database.close();
      // Its upper bits tell the details.
      const errcode = ((error as { errcode?: number }).errcode ?? 0) & 0xff;
      if (errcode === BUSY) throw new StoreInUse();
      if (errcode === CORRUPT || errcode === NO_DATABASE) throw new Unreadable();
      throw error;
    }
  }

  #readKey(): Buffer {
    const file = join(this.#folder, 'key');
    if (!existsSync(file)) writeFileSync(file, randomBytes(KEY_LENGTH), { mode: 0o600 });
    const key = readFileSync(file);
    if (key.length === KEY_LENGTH) return key;
    renameSync(file, this.#freeName('key', 'unreadable'));
    return this.#readKey();
  }

  #freeName(name: string, why: string) {
    const day = new Date().toISOString().slice(0, 19).replaceAll(':', '-');
    let free = join(this.#folder, `${name}.${why}-${day}`);
    while (existsSync(free)) free += '+';
    return free;
  }

  /** What was there stays, under another name. */
  startAnew(why: 'earlier' | 'unreadable') {
    if (this.#database?.isOpen) this.#database.close();
    const aside = this.#freeName('salon.db', why);
    for (const end of ['', '-wal'])
      if (existsSync(this.#file + end)) renameSync(this.#file + end, aside + end);
    if (why === 'unreadable') this.putAside = aside;
    this.#open();
  }

  #run(sql: string) {
    const known = this.#statements.get(sql);
    if (known) return known;
    const statement = this.#database.prepare(sql);
    this.#statements.set(sql, statement);
    return statement;
  }

  #seal(content: Uint8Array): Buffer {
    if (!this.#starts.length) this.#starts = randomBytes(STARTS * START_LENGTH);
    const start = this.#starts.subarray(0, START_LENGTH);
    this.#starts = this.#starts.subarray(START_LENGTH);
    const cipher = createCipheriv('aes-256-gcm', this.#key, start);
    const sealed = [cipher.update(content), cipher.final()];
    return Buffer.concat([start, cipher.getAuthTag(), ...sealed]);
  }

  #unseal(sealed: Uint8Array): Buffer {
    const start = sealed.subarray(0, START_LENGTH);
    const decipher = createDecipheriv('aes-256-gcm', this.#key, start);
    decipher.setAuthTag(sealed.subarray(START_LENGTH, START_LENGTH + SEAL_LENGTH));
    const content = decipher.update(sealed.subarray(START_LENGTH + SEAL_LENGTH));
    return Buffer.concat([content, decipher.final()]);
  }

  #opens(sealed: Uint8Array) {
    try {
      return this.#unseal(sealed).length > 0;
    } catch {
      return false;
    }
  }

  /** All of it, or nothing. */
  together(write: () => void) {
    const writes: Write[] = [];
    this.#gathered = writes;
    try {
      write();
    } finally {
      this.#gathered = undefined;
    }
    if (writes.length <= MANY) {
      const content = this.#seal(pack(writes));
      this.#run('INSERT INTO requests (number, content) VALUES (?, ?)').run(++this.#lastRequest, content);
      return;
    }
    while (this.sortIn());
    this.#atOnce(() => {
      for (const one of writes) this.#carryOut(one);
    });
  }

  #atOnce(work: () => void) {
    this.#run('BEGIN').run();
    try {
      work();
      this.#run('COMMIT').run();
    } catch (error) {
      // A full disk has ended the transaction already.
      if (this.#database.isTransaction) this.#database.exec('ROLLBACK');
      throw error;
    }
  }

  /** Puts what the oldest requests have written in its place. Gives false once nothing is left. */
  sortIn(): boolean {
    const requests = this.#run(
      'SELECT number, content FROM requests WHERE number > 0 ORDER BY number LIMIT 20',
    ).all();
    if (!requests.length) return false;
    this.#atOnce(() => {
      for (const { number, content } of requests) {
        const sealed = content as Uint8Array;
        if (this.#opens(sealed)) {
          for (const write of deserialize(this.#unseal(sealed)) as Write[]) this.#carryOut(write);
          this.#run('DELETE FROM requests WHERE number = ?').run(number!);
        } else {
          console.warn('Some data saved by a request can’t be read. It stays in the file.');
          this.#run('UPDATE requests SET number = -number WHERE number = ?').run(number!);
        }
      }
    });
    return true;
  }

  #write(write: Write) {
    if (this.#gathered) this.#gathered.push(write);
    else this.#carryOut(write);
  }

  #carryOut([what, where, ...rest]: Write) {
    const [content, ...kind] = rest;
    this.#run(WRITES[what]).run(
      where,
      ...(rest.length ? [this.#seal(pack(content))] : []),
      ...(kind as string[]),
    );
  }

  empty() {
    this.#atOnce(() => this.#database.exec('DELETE FROM rows; DELETE FROM facts; DELETE FROM requests'));
  }

  /** Gives the row's place. */
  add(kind: string, row: unknown): number {
    const place = ++this.#lastPlace;
    this.#write(['add', place, row, kind]);
    return place;
  }

  change(place: number, row: unknown) {
    this.#write(['change', place, row]);
  }

  remove(place: number) {
    this.#write(['remove', place]);
  }

  setFact(name: string, content: unknown) {
    this.#write(['setFact', name, content]);
  }

  /** Hands over each row. One that can't be taken stays in the file, as another kind. */
  read(kind: string, take: (row: unknown, place: number) => void) {
    const unreadable: number[] = [];
    for (const { place, content } of this.#run(
      'SELECT place, content FROM rows WHERE kind = ? ORDER BY place',
    ).all(kind))
      try {
        take(deserialize(this.#unseal(content as Uint8Array)), Number(place));
      } catch {
        unreadable.push(Number(place));
      }
    for (const place of unreadable)
      this.#run('UPDATE rows SET kind = ? WHERE place = ?').run(`unreadable ${kind}`, place);
    if (unreadable.length)
      console.warn(`${unreadable.length} of the stored ${kind} can’t be read. They were set aside.`);
  }

  fact(name: string): unknown {
    const row = this.#run('SELECT content FROM facts WHERE name = ?').get(name);
    return row && deserialize(this.#unseal(row.content as Uint8Array));
  }

  close() {
    while (this.sortIn());
    this.#database.close();
  }
}
