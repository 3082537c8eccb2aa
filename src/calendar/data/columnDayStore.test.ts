/*
 * Checks which days the store asks for, which answer wins, when a person counts as waiting, whose
 * failure is shown and which days are forgotten. Each read is held in `requests` in the order it
 * was made, and the test settles it by hand, so answers can arrive in any order. The clock is
 * fake, so entries grow old only when a test moves it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createColumnDayStore, type ColumnDays } from './columnDayStore.ts';

type Answer = ReadonlyMap<string, readonly string[]>;

/** Requests wait until the test answers them. */
let requests: { days: ColumnDays; silent: boolean; answer: (text: string) => void; fail: () => void }[];

const createStore = () =>
  createColumnDayStore<string>({
    keyOf: ({ date, bookableAsset }) => `${date},${bookableAsset.id}`,
    read: (days, silent) =>
      new Promise<Answer>((resolve, reject) => {
        // Each value joins the text of the answer and the id of the column, as in "old 2", so a
        // test can see which request and which column it came from.
        const answer = (text: string) =>
          resolve(new Map(days.dates.map((date) => [date, days.columns.map(({ id }) => `${text} ${id}`)])));
        requests.push({ days, silent, answer, fail: () => reject(new Error('no')) });
      }),
    keep: (before, after) => (before === after ? before : after),
  });

const days = (...dates: string[]): ColumnDays => ({
  locationId: 'A',
  dates,
  columns: [
    { type: 'employee', id: '1' },
    { type: 'employee', id: '2' },
  ],
});
const day = (date: string, id = '1') => ({
  locationId: 'A',
  date,
  bookableAsset: { type: 'employee', id } as const,
});

beforeEach(() => {
  requests = [];
  vi.useFakeTimers({ now: new Date('2026-03-19T12:00:00Z') });
});

test('asks only for days that are missing', async () => {
  const store = createStore();
  const first = store.fetch(days('01', '02'));
  requests[0]!.answer('old');
  await first;
  const second = store.fetch(days('02', '03'));
  expect(requests[1]!.days.dates).toEqual(['03']);
  requests[1]!.answer('new');
  await second;
  expect([store.get(day('02', '2')), store.get(day('03'))]).toEqual(['old 2', 'new 1']);
});

test('an older answer never replaces a newer one', async () => {
  const store = createStore();
  const slow = store.fetch(days('01'));
  // Without this, the second fetch would share the first request, which is still running. It
  // raises the stale number, which is part of the key for sharing.
  store.invalidateCache();
  const quick = store.fetch(days('01'));
  requests[1]!.answer('new');
  await quick;
  // The entry already carries request 2, so the late answer to request 1 is skipped.
  requests[0]!.answer('old');
  await slow;
  expect(store.get(day('01'))).toBe('new 1');
});

test('what is out of date stays until the answer comes, and nobody waits', async () => {
  const store = createStore();
  const first = store.fetch(days('01'));
  requests[0]!.answer('old');
  await first;
  vi.advanceTimersByTime(299_000);
  await store.fetch(days('01'));
  expect(requests).toHaveLength(1);

  vi.advanceTimersByTime(1000);
  const again = store.fetch(days('01'));
  // The day has a value, though an old one, so this fetch is quiet and doesn't raise `waiting`.
  expect([store.get(day('01')), store.getState().waiting]).toEqual(['old 1', 0]);
  requests[1]!.answer('new');
  await again;
  expect(store.get(day('01'))).toBe('new 1');
});

test('two who ask for the same at once share the answer', async () => {
  const store = createStore();
  const ahead = store.fetch(days('01'), { silent: true });
  const shown = store.fetch(days('01'));
  // The second fetch joins the silent request but still counts as waiting, because its day has no
  // value yet.
  expect([requests.length, store.getState().waiting]).toEqual([1, 1]);
  requests[0]!.answer('one');
  await Promise.all([ahead, shown]);
  expect(store.getState().waiting).toBe(0);
});

test('only the failure of what was asked last is shown', async () => {
  const store = createStore();
  const first = store.fetch(days('01'));
  const second = store.fetch(days('02'));
  requests[0]!.fail();
  await expect(first).rejects.toThrow('no');
  // The caller gets the rejection either way, but `error` stays empty because a later fetch has
  // been made since.
  expect(store.getState().error).toBeNull();
  requests[1]!.fail();
  await expect(second).rejects.toThrow('no');
  expect(store.getState().error).toBeInstanceOf(Error);
});

test('forgets the days farthest away, never those on the screen', async () => {
  const store = createStore();
  const dates = ['2026-03-01', '2026-03-17', '2026-03-18', '2026-03-19', '2026-03-20'];
  const all = store.fetch(days(...dates));
  requests[0]!.answer('x');
  await all;
  // Each day weighs 2, one for each column. Going outwards from 19 March, the three shown days
  // make 6 and the 17th makes 8, which is still within the limit; the 1st would make 10 and is
  // dropped.
  store.keepNear(['2026-03-18', '2026-03-19', '2026-03-20'], 8, () => 1);
  expect(dates.filter((date) => store.get(day(date)))).toEqual(dates.slice(1));
});
