/*
 * Runs the flag modules together in a small React page, with fetch replaced by a list of pending
 * requests that a test answers or fails by hand. openPage loads the modules anew, because they
 * keep flags, context and pending request in module variables; localStorage survives it, so a
 * second call plays a later visit. Rendering a business asks for its flags, and shown reads back
 * the JSON that the page displays. The last table checks the parsing of the time-to-live without a
 * page.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import type { FlagToggle } from './flagClient.ts';
import { flagTtlFromToggle } from './useFlagRefresh.ts';

interface Asked {
  business: string | null;
  answer: (flags: string[]) => Promise<void>;
  fail: () => Promise<void>;
}

/**
 * Requests in the order in which they were sent. openPage starts the list anew, so asked[0] is the
 * first request of the latest page.
 */
let asked: Asked[];

/** Each test gets its own page and plays the flag service. */
async function openPage() {
  // Without this, the imports below would return the previous page's modules, with its flags and
  // its settled time.
  vi.resetModules();
  asked = [];
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.stubGlobal('fetch', (url: URL) => {
    const { promise, resolve, reject } = Promise.withResolvers<Response>();
    // Settling inside act lets React render what follows from the answer before the test reads the
    // page.
    const settle = (end: () => void) => act(async () => end());
    asked.push({
      business: url.searchParams.get('properties[providerId]'),
      answer: (flags) =>
        settle(() => resolve(Response.json({ toggles: flags.map((name) => ({ name, enabled: true })) }))),
      fail: () => settle(() => reject(new TypeError('Failed to fetch'))),
    });
    return promise;
  });
  const [updater, hooks, refresh] = await Promise.all([
    import('./FlagContextUpdater.ts'),
    import('./useFlag.ts'),
    import('./useFlagRefresh.ts'),
  ]);
  function Page({ business }: { business: string }) {
    const flags = hooks.useAllFlags().map(({ name }) => name);
    const accepted = updater.useFlagContext(({ context }) => context?.properties.providerId);
    const { flagsReady } = hooks.useFlagsStatus();
    return (
      <>
        <updater.FlagContextUpdater providerId={business} userId="1" />
        {JSON.stringify({ flags, accepted, flagsReady, isForced: hooks.useFlag('FORCED') })}
      </>
    );
  }
  const container = document.createElement('div');
  const root = createRoot(container);
  return {
    ...refresh,
    show: (business: string) => act(async () => root.render(<Page business={business} />)),
    shown: () => JSON.parse(container.textContent),
  };
}

beforeEach(() => {
  localStorage.clear();
  vi.useRealTimers();
});

test('the flags are those of the business shown last, whichever answer comes first', async () => {
  const page = await openPage();
  await page.show('A');
  await page.show('B');
  expect(page.shown()).toMatchObject({ flags: [], flagsReady: false });
  // A's answer comes last but is dropped, since its context is no longer the current one.
  await asked[1]!.answer(['FOR_B']);
  await asked[0]!.answer(['FOR_A']);
  expect(asked.map(({ business }) => business)).toEqual(['A', 'B']);
  expect(page.shown()).toMatchObject({ flags: ['FOR_B'], accepted: 'B', flagsReady: true });
});

test('there and back within one answer ends where it began', async () => {
  const page = await openPage();
  // bringToggles compares contexts by identity, not content, so the answer to the first A counts
  // only while its very object is current.
  for (const business of ['A', 'B', 'A']) await page.show(business);
  for (const { business, answer } of asked) await answer([`FOR_${business}`]);
  expect(page.shown()).toMatchObject({ flags: ['FOR_A'], accepted: 'A' });
});

test('without an answer the page goes on with the flags of the last visit', async () => {
  let page = await openPage();
  await page.show('A');
  await asked[0]!.answer(['KNOWN']);
  page = await openPage();
  await page.show('A');
  // A failure leaves the remembered flags in place, yet sets isReady too, so that nobody waits
  // forever.
  await asked[0]!.fail();
  expect(page.shown()).toMatchObject({ flags: ['KNOWN'], flagsReady: true });
});

test.each([
  ['1', true],
  ['0', false],
  ['true', false],
])('an override stored as %s is stronger than the service', async (stored, isForced) => {
  localStorage.setItem('feature$$FORCED', stored);
  const page = await openPage();
  await page.show('A');
  await asked[0]!.answer(['FORCED']);
  expect(page.shown()).toMatchObject({ isForced });
});

test('refreshes share one request and then wait for the time-to-live, failed ones too', async () => {
  const { refreshFlags } = await openPage();
  vi.useFakeTimers({ now: 1_000_000 });
  const [first, second] = [refreshFlags(10_000), refreshFlags(10_000)];
  expect(asked).toHaveLength(1);
  expect(first).toBe(second);
  await asked[0]!.fail();
  await first;
  // The request failed at 1,000,000. At 1,009,999 the age is 9,999, still below 10,000; a
  // millisecond later it is 10,000 and a new request may go out.
  vi.setSystemTime(1_009_999);
  expect(refreshFlags(10_000)).toBeNull();
  vi.setSystemTime(1_010_000);
  expect(refreshFlags(10_000)).not.toBeNull();
});

test('flags that have just come with the page are not asked for again', async () => {
  const page = await openPage();
  await page.show('A');
  await asked[0]!.answer([]);
  // The age counts from the answer to the page's own request as well, not just from earlier
  // refreshes.
  expect(page.refreshFlags(10_000)).toBeNull();
});

const ttlToggle = (value?: string, toggle: Partial<FlagToggle> = {}): FlagToggle => ({
  name: 'refetch_flag_ttl',
  enabled: true,
  variant: { name: 'ttl', payload: { value } },
  ...toggle,
});

// parseInt takes leading digits, so '15s' gives 15. Zero, no number, a disabled toggle or another
// name gives the default of 600.
test.each([
  [ttlToggle('90000'), 90_000],
  [ttlToggle('15s'), 15],
  [ttlToggle('0'), 600],
  [ttlToggle('abc'), 600],
  [ttlToggle(), 600],
  [ttlToggle('90000', { enabled: false }), 600],
  [ttlToggle('90000', { name: 'OTHER' }), 600],
  [undefined, 600],
])('%j refreshes every %i ms', (toggle, ttl) => {
  expect(flagTtlFromToggle(toggle, 600)).toBe(ttl);
});
