// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  askAfterLoading,
  askFor,
  createRead,
  keptReads,
  noteSources,
  openReads,
  type OpenRead,
} from '#src/core/rest/openReads.ts';
import { noop } from '#src/core/values/checks.ts';
import { noteChange } from './followReads.ts';
import { createWriteKeys } from './writeKeys.ts';

/** A view whose answer was made from these tables and rows. Gives the names of the reads that were repeated. */
function openViews(views: Record<string, readonly string[]>) {
  const repeated: string[] = [];
  const ask = (read: OpenRead, sources: readonly string[]) =>
    askFor(read, () => {
      noteSources(sources);
      return Promise.resolve();
    });
  for (const [name, sources] of Object.entries(views)) {
    const read = createRead();
    void ask(read, sources);
    openReads.set(read, () => {
      repeated.push(name);
      return ask(read, sources);
    });
  }
  return repeated;
}
/**
 * Long enough for the first round of `catchUp` after 120 ms and for several more, 1000 ms apart.
 */
const pass = () => vi.advanceTimersByTimeAsync(5000);

beforeEach(() => void vi.useFakeTimers());
// The noted changes and the timer live in the module and outlast a test. The last rounds need the
// fake clock: a timer left pending would never fire once that clock is gone, and `timer ??=` would
// then start no other.
afterEach(async () => {
  document.body.replaceChildren();
  await pass();
  openReads.clear();
  keptReads.clear();
  vi.useRealTimers();
});

const VIEWS = {
  list: ['clients'],
  'one client': ['clients:1', 'notes'],
  'another client': ['clients:2'],
  'nothing from the tables': [],
};

// A changed row marks `clients` and `clients:1`: the list matches by its table, one client by its
// row, and `clients:2` not at all. A gap marks `*`, which puts a read behind only if it has at
// least one source.
test.each([
  ['a row', { table: 'clients', ids: ['1'] } as const, ['list', 'one client']],
  ['another table', { table: 'services', ids: ['1'] } as const, []],
  ['a gap in the line', undefined, ['list', 'one client', 'another client']],
])('after a change of %s, each view that shows it reads again once', async (_, change, expected) => {
  const repeated = openViews(VIEWS);
  await pass();
  noteChange(change);
  // The timer of the first change is still running, so both changes end in one round.
  noteChange(change);
  await pass();
  expect(repeated).toEqual(expected);
});

test('a deleted row is asked for only after whoever deleted it has left its page', async () => {
  const repeated = openViews(VIEWS);
  await pass();
  noteChange({ table: 'clients', ids: ['1'], areGone: true });
  // The rounds come after 120 and 1120 ms. In the first, the deletion is less than 1000 ms old,
  // which holds back only the view with that very row.
  await vi.advanceTimersByTimeAsync(500);
  expect(repeated).toEqual(['list']);
  await pass();
  expect(repeated).toEqual(['list', 'one client']);
});

test('a view whose write has deleted a row stays until the answer has come, also when it is sent again', async () => {
  const repeated = openViews(VIEWS);
  await pass();
  const { withKey, enterView } = createWriteKeys(() => false);
  const closeView = enterView();
  const lost = () => Promise.reject(new Error('No answer came.'));
  await withKey('merge', lost).catch(noop);
  noteChange({ table: 'clients', ids: ['1'], areGone: true });
  await pass();
  await withKey('merge', () => Promise.resolve());
  // The deletion is over five seconds old by now, so only the write that got no answer can still
  // hold the views. It holds the list too, because `clients` is the table part of `clients:1`.
  await vi.advanceTimersByTimeAsync(900);
  expect(repeated).toEqual([]);
  await pass();
  expect(repeated).toEqual(['list', 'one client']);

  await withKey('another merge', lost).catch(noop);
  noteChange({ table: 'clients', ids: ['2'], areGone: true });
  // With its view closed, the lost write no longer holds anything back.
  closeView();
  await pass();
  expect(repeated).toEqual(['list', 'one client', 'list', 'another client']);
});

test('a view whose code still had to load follows, too', async () => {
  const read = createRead();
  // `noteSources` gets no reads here, so the sources must reach the right read although the code
  // arrives a promise later.
  const ask = vi.fn(() => Promise.resolve(noteSources(['clients'])));
  const load = () =>
    askFor(read, () =>
      askAfterLoading(
        () => Promise.resolve(ask),
        (loaded) => loaded(),
      ),
    );
  openReads.set(read, load);
  await load();
  noteChange({ table: 'clients', ids: ['1'] });
  await pass();
  expect(ask).toHaveBeenCalledTimes(2);
});

test('kept answers are forgotten before any view reads again', async () => {
  const repeated = openViews({ list: ['clients'] });
  const kept = createRead();
  kept.madeFrom.add('clients');
  // Runs inside `noteChange` itself, before the timer can repeat a view.
  const forget = vi.fn(() => expect(repeated).toEqual([]));
  keptReads.set(kept, forget);
  noteChange({ table: 'clients', ids: ['1'] });
  expect(forget).toHaveBeenCalledOnce();
  await pass();
  expect(repeated).toEqual(['list']);
});

test('an answer that was on its way during the change is asked for again', async () => {
  const repeated: string[] = [];
  const read = createRead();
  const answer = Promise.withResolvers<void>();
  void askFor(read, () => answer.promise);
  openReads.set(read, () => repeated.push('list'));
  noteChange({ table: 'clients', ids: ['1'] });
  // Rounds at 120, 1120 and so on up to 4120 ms find the read still asking, which keeps the change
  // on record. The next one, at 5120 ms, sees the answer.
  await pass();
  expect(repeated).toEqual([]);

  noteSources(['clients'], [read]);
  answer.resolve();
  await vi.advanceTimersByTimeAsync(1000);
  expect(repeated).toEqual(['list']);
  openReads.clear();
});

test.each([
  ['no answer', new Error('No answer came.'), 3],
  ['a refusal', { status: 404 }, 1],
])('after %s, the view is read again until it works, unless that can’t help', async (_, error, attempts) => {
  const read = createRead();
  read.madeFrom.add('clients');
  const ask = vi.fn(() => Promise.resolve());
  // Each failed round doubles the pause, so the third attempt, which succeeds, fits well into the
  // minute. After a 404 the second rejection stays unused.
  ask.mockRejectedValueOnce(error).mockRejectedValueOnce(error);
  openReads.set(read, () => askFor(read, ask).catch(noop));
  noteChange({ table: 'clients', ids: ['1'] });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledTimes(attempts);
});
