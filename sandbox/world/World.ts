import { readersWords, type ClientWords, type Reader } from '#sandbox/engines/messages/clientWords.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { WORLD_COOKIE } from '#sandbox/http/cookies.ts';
import { allOrNothing } from '#sandbox/http/allOrNothing.ts';
import type { Rule } from '#sandbox/http/rules.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Account } from '#sandbox/model/people.ts';
import { furnish } from '#sandbox/salons/furnish.ts';
import { FIRST_SALONS, SALONS } from '#sandbox/salons/salons.ts';
import type { Ground } from '#sandbox/salons/Site.ts';
import type { TableChange, TableName } from '#src/core/wire.ts';
import { Clock } from './Clock.ts';
import {
  Footprint,
  footprint,
  onceWritten,
  refuseInRehearsal,
  withFootprint,
  withoutFootprint,
} from './footprint.ts';
import { Revisions } from './Revisions.ts';
import { isMomentary, isOnlyLooking } from './looking.ts';
import { Table } from './Table.ts';
import { gatherTables, type Tables } from './tables.ts';
import { eraseTraces, type Trace } from './traces.ts';

export interface LogEntry {
  number: number;
  at: string;
  method: string;
  address: string;
  operation?: string;
  body?: unknown;
  status?: number;
  /** Nobody here knows how to answer this request. */
  unknown?: boolean;
}

export interface SentMessage {
  at: string;
  kind: 'email' | 'text' | 'code' | 'link';
  to: string;
  subject?: string;
  /** For a mail with a chosen sender name and reply address. */
  senderName?: string;
  replyTo?: string;
  text: string;
  /** For a mail with more than plain text. */
  html?: string;
}

/** The application may only follow tables that exist: if this is an error, a `wire.ts` names one that doesn't. */
type Followed<Name extends keyof Tables = TableName> = Name;

export interface Change extends TableChange {
  table: Followed;
  businessId: string;
}

export interface Session {
  /** Nobody after a sign-out. */
  accountId: string | null;
  /** The business that the person chose to work in; the world's home without a choice. */
  businessId: string | null;
  /** Where a team shares the browser. The moments are milliseconds of the world's clock. */
  device?: {
    lockedAt?: number;
    /** The business whose PINs open it. */
    lockedIn?: string;
    /** Client mode: the request whose form a client fills in. Nothing else gets through the lock. */
    formId?: string;
    seenAt?: number;
    isPinSession?: boolean;
    /** Somebody else has ended it, so its page has to be told. */
    isClosed?: boolean;
    /** The business whose PIN has opened it again, for somebody who had signed in themselves. */
    openedIn?: string;
  };
}

/** In characters of JSON: the log must stay small enough to be kept and read, whatever is sent. */
const LOG = { entries: 5000, size: 16_000_000, entrySize: 100_000 };
const FIRST_HOME = '5';

/** The world of a browser without a cookie. */
export const DEMO = 'demo';

/** Journeys and tools open hundreds of worlds, for which the last months are enough. */
const PAST_YEAR = { pastWeeks: 52 };

/** Stores what is entered into a world. */
export interface WorldKeeper {
  /** Somebody has entered something, now or before an earlier end. */
  readonly hasBegun: boolean;
  /** When the process before this one stored something for the last time, by the world's clock. */
  readonly leftAt: number | undefined;
  /** The time up to which it had taken care of what was due. */
  readonly lookedAt: number | undefined;
  whole<Result>(work: () => Result | Promise<Result>, isRead?: boolean): Promise<Result>;
  /** Makes ready for the first visitor and the first entry. */
  prepareLater(): void;
  /** Something has changed outside of any request. */
  storeSoon(): void;
  follow(tables: Tables): void;
  salonOpened(): void;
  beginAnew(): void;
}

type Logged = Omit<LogEntry, 'number' | 'at'>;

const shortened = ({ address, operation, ...entry }: Logged, length: number): Logged => ({
  ...entry,
  address: String(address).slice(0, 2000),
  ...(operation && { operation: String(operation).slice(0, 200) }),
  body: `about ${length} bytes`,
});

/** Everything that one browser, or one test, sees behind every protocol. */
export class World {
  /** Notes whose the money is that a write has moved. The engines give it and the next one: a world knows none of them. */
  static noteMoney: ((world: World, traces: readonly Trace[]) => void) | undefined;
  /** Tells people of what a write has changed for them. */
  static tellUnheard: ((world: World, traces: readonly Trace[]) => void) | undefined;
  readonly name: string;
  /** The host with which the last request reached the sandbox. */
  host = '127.0.0.1';
  /** The application that links lead to in mails that no request sends. */
  appOrigin = '';
  readonly clock = new Clock((ring) => this.alone(ring));
  readonly rules: Rule[] = [];
  readonly outbox: SentMessage[] = [];
  readonly sessions = new Map<string, Session>();
  /** Feature flags that differ from their usual state. */
  readonly flags = new Map<string, boolean>();
  /** What the outside world answers: the visitor's country, a terminal, a verification. */
  readonly outside: Record<string, unknown> = { country: '', subdivision: '' };
  readonly log: LogEntry[] = [];
  /** The business of people who haven't chosen one. */
  home = FIRST_HOME;
  #gates = new Map<string, PromiseWithResolvers<void>>();
  #logged = 0;
  #logSize = 0;
  #entrySizes: number[] = [];
  /** What is special in the salons, by a name: which rows, where, on which day. */
  cases: Record<string, unknown> = {};
  #tables: Tables | undefined;
  #opened = new Map<string, Record<string, number>>();
  #listeners = new Set<(change: Change) => void>();
  #pages = new Set<(change: Change) => void>();
  /** What has been written and not yet told, by business and table. */
  #written = new Map<string, Omit<Change, 'ids'> & { ids: Set<string> }>();
  readonly revisions = new Revisions();
  #isFurnishing = false;
  #requests = 0;
  #changedAt = new Map<string, number>();
  /** The time up to which `everyMinute` has taken care of what was due. */
  lookedAt: number | undefined;

  /** Stores what is entered. Only the world that `npm start` opens has one. */
  keeper: WorldKeeper | undefined;

  constructor(name: string) {
    this.name = name;
  }

  /** An address of the sandbox that finds this world without a cookie: for uploads, pictures and links in mails. */
  addressOf = (path: string) => {
    const address = new URL(path, `http://${this.host}`);
    address.searchParams.set(WORLD_COOKIE, this.name);
    return address.href;
  };

  /** A request's work: where the world is kept, all of it is stored before its answer leaves, or none. */
  async whole<Result>(work: () => Result | Promise<Result>, isRead = false): Promise<Result> {
    this.#requests++;
    try {
      return await (this.keeper ? this.keeper.whole(work, isRead) : work());
    } finally {
      this.#requests--;
      this.#tellOfWrites();
    }
  }

  /**
   * A piece of the clock's work: it is done completely or not at all, whichever request has set it, and one that fails
   * doesn't keep the others from being done. It is stored soon after (`storeSoon`), and again if the disk is full, since
   * nobody could repeat it.
   */
  alone(work: () => void) {
    refuseInRehearsal();
    this.#requests++;
    try {
      withFootprint(new Footprint(false), () => allOrNothing(this, work));
    } catch (error) {
      // No request waits for it, and one world's fault must not end the others.
      console.error(error);
    } finally {
      this.#requests--;
      // Once it is stored, and together with what else is due at this moment.
      if (this.#written.size) setImmediate(() => this.#tellOfWrites());
    }
  }

  /** All besides the tables and the outbox that a kept world must remember. */
  standing() {
    const { home, outside, flags, sessions, cases } = this;
    return { home, outside, flags, sessions, cases, ahead: this.clock.ahead, opened: this.#opened };
  }

  /** Goes on where an earlier process has ended. Tables that the stored salons don't know yet are furnished now. */
  takeUp(
    { ahead, opened, flags, sessions, outside, home, cases }: ReturnType<World['standing']>,
    fill: (tables: Tables) => ReadonlySet<string>,
  ) {
    this.clock.set(Temporal.Instant.fromEpochMilliseconds(Date.now() + ahead));
    this.#opened = opened;
    for (const [name, isOn] of flags) this.flags.set(name, isOn);
    for (const [key, session] of sessions) this.sessions.set(key, session);
    Object.assign(this.outside, outside);
    Object.assign(this, { home, cases });
    this.#tables = this.#gatherTables();
    const isNew = fill(this.#tables);
    if (!isNew.size) return;
    for (const salon of opened.keys())
      if (salon in SALONS) furnish(this.#groundOf(salon), SALONS[salon]!.businessId, isNew);
  }

  /** The salons open on first use, so that their "today" follows a clock that was set before. */
  get tables(): Tables {
    if (!this.#tables) withoutFootprint(() => this.reset());
    return this.#tables!;
  }

  /** Whether the salons have opened. */
  get isOpen() {
    return this.#tables !== undefined;
  }

  /** Everything as it was, around the current day. */
  reset() {
    this.#opened = new Map(FIRST_SALONS.map((salon) => [salon, this.name === DEMO ? PAST_YEAR : {}]));
    this.#build();
    this.#settle(FIRST_HOME);
  }

  /** Switches everybody who can to this salon. */
  visit(salon: string, counts?: Record<string, number>) {
    this.#settle(this.open(salon, counts).id);
  }

  #settle(businessId: string) {
    this.home = businessId;
    for (const session of this.sessions.values()) session.businessId = null;
  }

  /**
   * Creates a salon unless it is there, and returns its business. If the counts differ from before, all salons are
   * created again.
   */
  open(salon: string, counts?: Record<string, number>): Business {
    if (!(salon in SALONS))
      throw new Refusal(
        404,
        `The salon “${salon}” doesn’t exist. These do: ${Object.keys(SALONS).join(', ')}.`,
      );
    if (!this.#tables) this.reset();
    const isThere = this.#opened.has(salon);
    if (!isThere || counts) this.#opened.set(salon, counts ?? {});
    if (isThere && counts) this.#build();
    if (!isThere) {
      this.#buildOne(salon);
      this.keeper?.salonOpened();
    }
    return this.tables.businesses.need(SALONS[salon]!.businessId);
  }

  #build() {
    this.keeper?.beginAnew();
    this.#tables = this.#gatherTables();
    this.cases = {};
    for (const salon of this.#opened.keys()) this.#buildOne(salon);
    this.keeper?.follow(this.#tables);
  }

  #groundOf(salon: string): Ground {
    const counts = this.#opened.get(salon) ?? {};
    // The demo salon is in London. Journeys and tools open worlds of their own, and read the spelling of the source.
    const localeCode = this.name === DEMO ? 'en-GB' : undefined;
    return { salon, tables: this.#tables!, clock: this.clock, cases: this.cases, counts, localeCode };
  }

  #buildOne(salon: string) {
    const ground = this.#groundOf(salon);
    const { build, businessId } = SALONS[salon]!;
    this.#isFurnishing = true;
    build(ground);
    furnish(ground, businessId);
    this.#isFurnishing = false;
  }

  #gatherTables(): Tables {
    const tables = gatherTables();
    for (const table of Object.values(tables) as unknown[])
      if (table instanceof Table)
        table.witness = (before: Written | undefined, after: Written | undefined) => {
          if (this.#isFurnishing) return;
          if (isMomentary(table.name)) refuseInRehearsal();
          else footprint()?.traces?.push({ table, before, after });
          this.#noteWrite(table.name, before, after);
        };
    return tables;
  }

  /** Takes back what a refused request has written. */
  takeBack(traces: readonly Trace[]) {
    this.#isFurnishing = true;
    try {
      withoutFootprint(() => eraseTraces(traces));
    } finally {
      this.#isFurnishing = false;
    }
  }

  tellOfChanges(traces: readonly Trace[]) {
    World.noteMoney?.(this, traces);
    World.tellUnheard?.(this, traces);
  }

  #noteWrite(table: string, before: Written | undefined, after: Written | undefined) {
    if (isOnlyLooking(table, before, after)) return;
    const request = footprint();
    if (request) request.hasWritten = true;
    const row = (after ?? before)!;
    const businessId = businessOf(table, row);
    if (request?.isRead || !businessId) return;
    if (request?.joining?.overtakenIn.has(table)) {
      request.joining.isRefused = true;
      throw new Refusal(412, `Somebody else has changed ${table}.`);
    }
    const areGone = (isGone(after) && !isGone(before)) || undefined;
    onceWritten(() => {
      this.revisions.noteWrite(table, row.id, request?.joinedWith);
      this.#tellLater({ table: table as Change['table'], businessId, ids: [row.id], areGone });
    });
  }

  #tellLater({ table, businessId, ids, areGone }: Change) {
    const key = [businessId, table, areGone].join(' ');
    const known = this.#written.get(key) ?? { table, businessId, ids: new Set(), areGone };
    for (const id of ids) known.ids.add(id);
    this.#written.set(key, known);
  }

  #tellOfWrites() {
    const changes = [...this.#written.values()];
    this.#written.clear();
    for (const change of changes) {
      this.#changedAt.set(change.businessId, performance.now());
      for (const listener of this.#pages) listener({ ...change, ids: [...change.ids] });
    }
  }

  person(key: string): Account | undefined {
    return this.tables.accounts.find((account) => account.key === key);
  }

  /**
   * Until somebody signs in or out by hand, the owner of the main salon is there. Nobody is once a PIN locks a screen: on that
   * tablet, a private window would open what the keypad closes.
   */
  sessionIn(browser: string | undefined): Session {
    const stored = browser && this.sessions.get(browser);
    if (stored) return stored;
    const isLocked = [...this.sessions.values()].some(({ device }) => device?.lockedAt !== undefined);
    const accountId = isLocked ? null : withoutFootprint(() => this.person('owner')!.id);
    return { accountId, businessId: null };
  }

  /** Where a rule holds answers back. Once opened, it stays open, also for a request that is still on its way. */
  gate(name: string) {
    const gate = this.#gates.get(name) ?? Promise.withResolvers<void>();
    this.#gates.set(name, gate);
    return gate;
  }

  record(entry: Logged): LogEntry {
    const { length } = JSON.stringify(entry);
    const kept = length <= LOG.entrySize ? entry : shortened(entry, length);
    const logged = { number: ++this.#logged, at: this.clock.now().toString(), ...kept };
    const size = Math.min(length, LOG.entrySize);
    this.log.push(logged);
    this.#entrySizes.push(size);
    this.#logSize += size;
    while (this.log.length > LOG.entries || this.#logSize > LOG.size) {
      this.log.shift();
      this.#logSize -= this.#entrySizes.shift()!;
    }
    return logged;
  }

  /**
   * Writes to somebody in their language. What people have typed goes out as it is. A mail to a client is from the
   * salon, and so the salon reads the reply.
   */
  send(reader: Reader, write: (words: ClientWords) => Omit<SentMessage, 'at'>): SentMessage {
    const written = write(readersWords(this.tables, reader));
    const isFromSalon = 'languageCode' in reader && written.to.includes('@');
    const message = {
      at: this.clock.now().toString(),
      ...(isFromSalon && senderOf(this.tables, reader.businessId)),
      ...written,
    };
    this.outbox.push(message);
    this.keeper?.storeSoon();
    return message;
  }

  /**
   * For what the tables don't say. Open pages are told of every write without it, once the request is stored; other
   * parts of the sandbox only hear of this.
   */
  publish(change: Change) {
    for (const listener of this.#listeners) listener(change);
    onceWritten(() => {
      this.#tellLater(change);
      if (!this.#requests) this.#tellOfWrites();
    });
  }

  /** Whether a business has changed in the last so many milliseconds, of any clock. */
  hasChangedWithin(duration: number, businessId: string): boolean {
    return performance.now() - (this.#changedAt.get(businessId) ?? -Infinity) <= duration;
  }

  onChange(listener: (change: Change) => void): () => void {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }

  /** For open pages: every write, and what is published. */
  onEveryChange(listener: (change: Change) => void): () => void {
    this.#pages.add(listener);
    return () => this.#pages.delete(listener);
  }
}

interface Written {
  id: string;
  businessId?: string | null;
  deletedAt?: string | null;
}

const isGone = (row: Written | undefined) => !row || Boolean(row.deletedAt);

/** Some rows belong to a part of a business, and some are named after it. Accounts belong to people. */
function businessOf(table: string, { id, businessId }: Written) {
  if (businessId || table === 'accounts') return businessId;
  const number = Number.parseInt(id, 10);
  return number >= 1_000_000 ? `${Math.floor(number / 1_000_000)}` : id;
}

const worlds = new Map<string, World>();

/** A long run of tests leaves many worlds behind. */
const MOST_WORLDS = 40;

/** The world used last comes first. */
export const everyWorld = () => [...worlds.values()].toReversed();

export function worldNamed(name: string): World {
  const world = worlds.get(name) ?? new World(name);
  // The world used last comes last; the first ones are removed.
  worlds.delete(name);
  worlds.set(name, world);
  for (const [old, { clock }] of worlds) {
    if (worlds.size <= MOST_WORLDS) break;
    if (old === DEMO) continue;
    clock.stop();
    worlds.delete(old);
  }
  return world;
}
