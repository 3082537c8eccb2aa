import { AsyncLocalStorage } from 'node:async_hooks';
import type { Trace } from './traces.ts';

/** With more rows of a table, an answer counts as made from all of them. */
const MOST_ROWS = 8;

/** A write that is joined with an outdated read, while it runs. */
interface Joining {
  /** The tables in which somebody else has saved since. */
  overtakenIn: ReadonlySet<string>;
  isRefused: boolean;
}

/** What one request has to do with the tables. */
export class Footprint {
  /** Only looks: what it writes on the way, such as a reading mark, isn't told to anybody. */
  readonly isRead: boolean;
  hasWritten = false;
  /** The read that a write is joined with. */
  readonly joinedWith: string | undefined;
  joining: Joining | undefined;
  /** What it has written and can take back, until it is answered. */
  traces: Trace[] | undefined;
  /** Timers and notices to open pages, which begin once the write has succeeded. */
  held: (() => void)[] | undefined;
  /** It is only tried out, and taken back: see `rehearse`. */
  isRehearsal = false;
  /** Who doesn't hear of what it changes: see `leaveUntold`. */
  untold: 'clients' | 'everybody' | undefined;
  #rows = new Map<string, Set<string> | 'all'>();

  constructor(isRead: boolean, joinedWith?: string | null) {
    this.isRead = isRead;
    this.joinedWith = (!isRead && joinedWith) || undefined;
    this.traces = isRead ? undefined : [];
  }

  note(table: string, id?: string) {
    const known = this.#rows.get(table);
    if (known === 'all') return;
    if (id === undefined) return void this.#rows.set(table, 'all');
    if (!known) return void this.#rows.set(table, new Set([id]));
    known.add(id);
    if (known.size > MOST_ROWS) this.#rows.set(table, 'all');
  }

  /**
   * "bookings clients:5000001": all bookings, and one client. "*" is an answer from no table, such as a failure: it is
   * asked for again whenever anything may have been missed.
   */
  toString() {
    const sources = [...this.#rows].flatMap(([table, ids]) =>
      ids === 'all' ? [table] : [...ids].map((id) => `${table}:${encodeURIComponent(id)}`),
    );
    return sources.join(' ') || '*';
  }
}

const current = new AsyncLocalStorage<Footprint | undefined>();

export const footprint = () => current.getStore();

export const withFootprint = <Result>(own: Footprint, work: () => Result) => current.run(own, work);

/** For what every request looks up, such as who is asking: it isn't part of the answer. */
export const withoutFootprint = <Result>(work: () => Result): Result => current.run(undefined, work);

/** If the team has chosen not to tell clients, or if a change isn't news for anybody. */
export function leaveUntold(who: 'clients' | 'everybody') {
  const own = footprint();
  if (own) own.untold = who;
}

/** Begins once the write has succeeded. Outside of a write, it begins at once. */
export function onceWritten(begin: () => void) {
  const held = footprint()?.held;
  if (held) held.push(begin);
  else begin();
}

/** What stays can't be tried out. */
export function refuseInRehearsal() {
  if (footprint()?.isRehearsal) throw new Error('This write can’t be rehearsed: some of it would stay.');
}

/** For what has to stay although the request is refused, such as the count of wrong PINs. */
export function evenIfRefused<Result>(work: () => Result): Result {
  refuseInRehearsal();
  const own = footprint();
  if (!own?.traces) return work();
  const [count, { held }] = [own.traces.length, own];
  own.held = undefined;
  try {
    return work();
  } finally {
    own.held = held;
    own.traces.splice(count);
  }
}
