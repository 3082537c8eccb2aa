// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { createAmpli } from './ampli.ts';
import { setAnalyticsApiUrl } from './analyticsApi.ts';
import { allowTracking } from './trackingStore.ts';
import { startWebTracker } from './webTracker.ts';

let sent: { event_type: string; event_properties?: object }[];
beforeEach(() => {
  sent = [];
  setAnalyticsApiUrl('/analytics');
  // `push` returns the new length, so the comparison gives the `true` with which a real beacon
  // reports that it was queued.
  navigator.sendBeacon = (_address, body) => sent.push(JSON.parse(body as string)) > 0;
});

test('events leave only between yes and no, and without query text', async () => {
  const ampli = createAmpli();
  await ampli.load({ environment: 'production' });
  // Dropped, because loading by environment alone starts opted out.
  ampli.kycStarted();
  ampli.client!.setOptOut(false);
  // With no plugins added, `track` reaches the beacon before it returns, so opting out on the next
  // line comes too late to stop this event. The query goes from the address and from the path
  // inside the array, while the text keeps its question mark because it is neither.
  ampli.checkoutSaved({ page_url: 'https://app.example/a?token=1#b', from: ['/b?c=d'], text: 'Why? So.' });
  ampli.client!.setOptOut(true);
  ampli.kycStarted();
  expect(sent).toMatchObject([
    { event_properties: { page_url: 'https://app.example/a', from: ['/b'], text: 'Why? So.' } },
  ]);
});

test('a second load keeps the client and takes "disabled"', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const ampli = createAmpli();
  await ampli.load({ client: { apiKey: 'one', configuration: { optOut: false } } });
  const { client } = ampli;
  // The first load opted in, so only `disabled` can keep the event back here. The client stays the
  // one made with the key "one".
  await ampli.load({ environment: 'production', disabled: true });
  ampli.kycStarted();
  expect([ampli.client === client, sent, warn.mock.calls.length]).toEqual([true, [], 1]);
});

test('the tracker beats while it may', () => {
  vi.useFakeTimers();
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(false);
  startWebTracker('id', 'app', 5, 10);
  vi.advanceTimersByTime(60_000);
  // The first beat comes after 5 seconds and the next 10 later, so 16 seconds hold two, at 5 and
  // 15. The minutes before and after must add none.
  allowTracking(true);
  vi.advanceTimersByTime(16_000);
  allowTracking(false);
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(sent).toHaveLength(2);
});
