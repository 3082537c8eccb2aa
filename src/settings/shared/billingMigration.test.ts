/*
 * Checks how long an answer is kept, who shares a request, and what happens to late and failed
 * answers. A stubbed fetch records each workspace asked about and leaves its promise open, so a
 * test can settle requests in any order by their index.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { readMigrationStatuses } from './billingMigration.ts';

let asked: string[];
let answers: PromiseWithResolvers<Response>[];

const answer = (index: number, status: string) =>
  answers[index]!.resolve(Response.json({ statuses: [{ migration_type: 'billing_only', status }] }));
const statusOf = async (workspaceId: string) => (await readMigrationStatuses(workspaceId))[0]?.status;

beforeEach(() => {
  [asked, answers] = [[], []];
  // Fake timers also hold Date.now still, so the age of an answer changes only when a test moves
  // the clock.
  vi.useFakeTimers();
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(address.split('__pid=')[1]!);
    answers.push(Promise.withResolvers());
    return answers.at(-1)!.promise;
  });
  // The answers are kept at module level, so without this one test would see those of another.
  resetData();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('many ask once in a quarter of an hour', async () => {
  const both = Promise.all([statusOf('5'), statusOf('5')]);
  answer(0, 'migrated');
  expect(await both).toEqual(['migrated', 'migrated']);
  vi.advanceTimersByTime(10 * 60_000);
  expect(await statusOf('5')).toBe('migrated');
  expect(asked).toEqual(['5']);

  // Ten and five minutes make exactly fifteen, which no longer counts as fresh.
  vi.advanceTimersByTime(5 * 60_000);
  const later = statusOf('5');
  answer(1, 'confirmed');
  expect(await later).toBe('confirmed');
});

test('a late answer about another workspace is not kept for this one', async () => {
  const before = statusOf('5');
  const now = statusOf('7');
  // The newer request is answered first, then the older one.
  answer(1, 'none');
  await now;
  answer(0, 'migrated');
  await before;
  expect(await statusOf('7')).toBe('none');
  expect(asked).toEqual(['5', '7']);
});

test('a failure is not kept', async () => {
  const first = readMigrationStatuses('5');
  answers[0]!.resolve(new Response(null, { status: 503 }));
  await expect(first).rejects.toThrow('billing-migration-statuses responded with HTTP 503');
  const second = statusOf('5');
  answer(1, 'migrated');
  expect(await second).toBe('migrated');
});
