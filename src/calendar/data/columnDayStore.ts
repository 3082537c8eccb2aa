import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { CACHE_LIFETIME } from '#src/core/store/cachedFetchStore.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { stableKey } from '#src/core/store/stableKey.ts';

export interface ColumnDay {
  locationId: string;
  date: string;
  bookableAsset: BookableAsset;
}

export interface ColumnDays {
  locationId: string;
  dates: readonly string[];
  columns: readonly BookableAsset[];
}

interface Entry<Value> {
  date: string;
  value: Value;
  /** The number of the request that brought this value. */
  request: number;
  askedAt: number;
}

interface State<Value> {
  entries: ReadonlyMap<string, Entry<Value>>;
  /** How many requests a person is waiting for. */
  waiting: number;
  /** Why the latest request failed. */
  error: unknown;
  /** Answers to requests up to this number may be out of date. */
  staleRequest: number;
}

interface Options<Value> {
  keyOf: (day: ColumnDay) => string;
  /** Reads a value for each date and each column, in the order asked. */
  read: (days: ColumnDays, silent: boolean) => Promise<ReadonlyMap<string, readonly Value[]>>;
  /** Returns the old value when the new one is equal, so that its column isn't drawn again. */
  keep: (before: Value, after: Value) => Value;
}

/**
 * Keeps a value for each column and day. Outdated values stay on the screen until the server has answered, and an
 * answer never replaces one to a later request.
 */
export function createColumnDayStore<Value>({ keyOf, read, keep }: Options<Value>) {
  let requests = 0;
  let questions = 0;
  const running = new Map<string, Promise<void>>();

  return createResettableStore(
    (): State<Value> => ({ entries: new Map(), waiting: 0, error: null, staleRequest: 0 }),
    ({ get, set, getGeneration }) => {
      const isFresh = (day: ColumnDay) => {
        const entry = get().entries.get(keyOf(day));
        return (
          entry !== undefined &&
          entry.request > get().staleRequest &&
          entry.askedAt > Date.now() - CACHE_LIFETIME
        );
      };

      async function ask(days: ColumnDays, silent: boolean) {
        const request = ++requests;
        const askedAt = Date.now();
        // The keys name the filters in force now; they may be others when the answer comes.
        const { locationId, columns } = days;
        const keysOf = (date: string) =>
          columns.map((bookableAsset) => keyOf({ locationId, date, bookableAsset }));
        const keys = new Map(days.dates.map((date) => [date, keysOf(date)]));
        const answer = await read(days, silent);

        const entries = new Map(get().entries);
        for (const [date, values] of answer) {
          for (const [index, value] of values.entries()) {
            const key = keys.get(date)![index]!;
            const known = entries.get(key);
            if (known && known.request > request) continue;
            entries.set(key, { date, value: known ? keep(known.value, value) : value, request, askedAt });
          }
        }
        set({ entries });
      }

      /** Identical requests at the same time share one answer. */
      function share(days: ColumnDays, silent: boolean) {
        // Requests from before a sign-out are dropped. The key includes the filters: the same days under other filters
        // are a new request.
        const key = days.columns[0] && keyOf({ ...days, date: '', bookableAsset: days.columns[0] });
        const question = stableKey([days, key, get().staleRequest, getGeneration()]);
        const known = running.get(question);
        if (known) return known;
        const answer = ask(days, silent).finally(() => running.delete(question));
        running.set(question, answer);
        return answer;
      }

      const has = ({ locationId, dates, columns }: ColumnDays) =>
        dates.every((date) =>
          columns.every((bookableAsset) => get().entries.has(keyOf({ locationId, date, bookableAsset }))),
        );

      return {
        get: (day: ColumnDay) => get().entries.get(keyOf(day))?.value,
        /** Whether all these days have been read, however long ago. */
        has,

        /**
         * Fetches the days that are missing or out of date, or all of them with `force`. Only a request that isn't
         * silent, for days not yet on the screen, counts as waiting.
         */
        async fetch(days: ColumnDays, { silent = false, force = false } = {}) {
          const { locationId, columns } = days;
          const question = silent ? questions : ++questions;
          if (!silent && get().error) set({ error: null });
          const isMissing = (date: string) =>
            columns.some((bookableAsset) => force || !isFresh({ locationId, date, bookableAsset }));
          const dates = days.dates.filter(isMissing);
          if (!dates.length) return;

          const missing = { ...days, dates };
          const isQuiet = silent || (!force && has(missing));
          const answer = (force ? ask : share)(missing, isQuiet);
          if (isQuiet) return answer;
          set({ waiting: get().waiting + 1 });
          try {
            await answer;
          } catch (error) {
            if (question === questions) set({ error });
            throw error;
          } finally {
            set({ waiting: get().waiting - 1 });
          }
        },

        /** Records a change that is known to have happened. Answers to earlier requests don't undo it. */
        change(days: readonly ColumnDay[], next: (value: Value, day: ColumnDay) => Value) {
          const request = ++requests;
          const entries = new Map(get().entries);
          for (const day of days) {
            const known = entries.get(keyOf(day));
            if (known) entries.set(keyOf(day), { ...known, value: next(known.value, day), request });
          }
          set({ entries });
        },

        /** The next fetch goes to the server. */
        invalidateCache: () => set({ staleRequest: requests }),

        /** Once there are more than `limit` entries, forgets the days farthest from those shown. */
        keepNear(shown: readonly string[], limit: number, weigh: (value: Value) => number) {
          const weights = new Map<string, number>();
          for (const { date, value } of get().entries.values())
            weights.set(date, (weights.get(date) ?? 0) + weigh(value));

          const middle = Date.parse(shown[Math.floor(shown.length / 2)] ?? '');
          const distance = (date: string) => Math.abs(Date.parse(date) - middle);
          let weight = 0;
          const kept = new Set(shown);
          for (const date of [...weights.keys()].toSorted((a, b) => distance(a) - distance(b))) {
            weight += weights.get(date)!;
            if (weight <= limit) kept.add(date);
          }
          const entries = [...get().entries].filter(([, { date }]) => kept.has(date));
          if (entries.length < get().entries.size) set({ entries: new Map(entries) });
        },
      };
    },
  );
}
