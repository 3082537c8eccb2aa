// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { loyaltyFeedFilterTabs } from '#src/clients/loyalty/loyaltyConstants.ts';
import {
  noteAttachmentPreviewItems,
  UPLOADING,
  validateNoteAttachments,
} from '#src/clients/notes/noteAttachments.ts';
import { hasExpired } from '#src/clients/wallet/walletModels.ts';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { Temporal } from '#src/core/dates/temporal.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { formatAppointmentDay } from './appointmentFacts.ts';
import { useScrollToTopOnChange } from './clientNavigation.ts';
import { daysToNearestBirthday } from './daysToNearestBirthday.ts';
import { detectClientPickFlow } from './drawerLinks.ts';
import { selectDrawerTabPath } from '#src/shared-ui/drawer/selectDrawerTabPath.ts';
import { paymentStatusBadge } from './statusBadges.tsx';

// Runs after a failed test too, so neither the spy on the toasts nor the fake timers reach the
// next one.
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Tokyo is nine hours ahead of UTC all year, so 15:00Z is midnight there and a new day begins.
 */
const inTokyo = (moment: string) => Temporal.Instant.from(moment).toZonedDateTimeISO('Asia/Tokyo');
const tab = (word: string, more = {}) => ({ path: `/7${word}`, navigationPath: word, ...more });

// A tab inside a group is found by its own path and wins over the default. An address that matches
// no tab leads to the marked default, and without a mark to the first tab.
test.each([
  ['a tab of a group', '/7/files', { desktopDefault: true }, '/7/files'],
  ['no tab', '/7/edit-client/7', { desktopDefault: true }, '/7/overview'],
  ['no tab and no default', '/7', {}, '/7/notes'],
])('the address names %s', (_, suffix, mark, path) => {
  // The group repeats its first tab among its items, just as `group` in useClientTabs.ts builds
  // it.
  const tabs = [tab('/notes', { items: [tab('/notes'), tab('/files')] }), tab('/overview', mark)];
  expect(selectDrawerTabPath(tabs, suffix)).toBe(path);
});

// The first and last rows differ only in `/edit`: changing an appointment counts as booking,
// looking at one doesn't.
test.each([
  ['/calendar/drawer/appointments/42/edit', 'book'],
  ['/calendar/drawer/new-appointment', 'book'],
  ['/sales/checkout/tips', 'sell'],
  ['/calendar/drawer/new-sale/products', 'sell'],
  ['/calendar/drawer/appointments/42', undefined],
])('opened from %s', (path, flow) => expect(detectClientPickFlow(path)).toBe(flow));

// Seen on 2 January 2026, the birthday of 31 December 2025 is 2 days back and the next one 363
// days ahead, so the answer is -2. The third row carries a time of day, which must not count: at
// 23:59 it is still one whole day to 1 January.
test.each([
  ['1990-12-31', '2026-01-02', -2],
  ['1990-12-31', '2025-12-30', 1],
  ['1990-01-01', '2025-12-31T23:59:00Z', 1],
  ['2000-02-29', '2026-02-28', 0],
])('a birthday on %s seen on %s', (birthday, today, days) =>
  expect(daysToNearestBirthday(birthday, today)).toBe(days),
);

// A card is good until its last month ends in the given time zone. The first moment is 23:59:59 on
// 31 December in Tokyo, the second is midnight on 1 January.
test.each([
  ['2026-12-31T14:59:59Z', false],
  ['2026-12-31T15:00:00Z', true],
])('a card of December 2026 at %s, in Tokyo', (now, isOver) =>
  expect(hasExpired({ expMonth: 12, expYear: 2026 }, inTokyo(now))).toBe(isOver),
);

// It is noon on 19 March in Tokyo. Calendar days count, not hours: the first appointment is only
// 12 hours away but already on the 20th, and the third, at 23:59 on the 18th, is yesterday. Two
// days ahead there is no word, so the date is written out.
test.each([
  ['2026-03-19T15:00:00Z', 'Tomorrow'],
  ['2026-03-18T15:00:00Z', 'Today'],
  ['2026-03-18T14:59:00Z', 'Yesterday'],
  ['2026-03-21T03:00:00Z', 'Mar 21, 2026'],
])('an appointment at %s, in Tokyo', (start, words) =>
  expect(formatAppointmentDay(inTokyo(start), inTokyo('2026-03-19T03:00:00Z'))).toBe(words),
);

// SETTLED has no entry in the table and shows the fallback.
test.each([
  ['EXCHANGED', 'Refunded'],
  ['REFUND', 'Refunded'],
  ['SETTLED', 'Paid'],
])('a sale that is %s', (status, label) => expect(paymentStatusBadge(status).label()).toBe(label));

test('the loyalty feed has filters only for several parts', () => {
  const keys = (referralsStatus: string) =>
    loyaltyFeedFilterTabs({ pointsStatus: 'ACTIVE', referralsStatus }).map(({ key }) => key);
  // With points alone there is nothing to choose between, so not even 'all' is offered.
  expect([keys('INACTIVE'), keys('ACTIVE')]).toEqual([[], ['all', 'POINTS', 'REFERRALS']]);
});

/**
 * The defaults pass every check, so each row below spells out only what matters to it.
 */
const file = (name: string, type = 'image/png', size = 1) => ({ name, type, size });
const TEN_MB = 10 * 2 ** 20;

// The name counts as well as the type: a.GIF is refused although its type is image/png. Two
// refused files give one warning. Exactly 10 MB is accepted, a byte more isn't. A name that is
// still uploading is refused, while one that is already stored may come again. Two files are there
// already, so nine more make 11, and then none is accepted rather than the first eight.
test.each([
  [
    'two of the wrong kind',
    [file('a.GIF'), file('b.png'), file('c.txt', 'text/plain')],
    ['b.png'],
    [/only JPG/],
  ],
  [
    'a byte too large',
    [file('a.png', 'image/png', TEN_MB), file('b.png', 'image/png', TEN_MB + 1)],
    ['a.png'],
    [/below 10 MB/],
  ],
  ['one that is on its way', [file('busy.png'), file('done.png')], ['done.png'], [/currently uploading/]],
  ['one too many', Array.from({ length: 9 }, () => file('a.png')), [], [/more than 10 files/]],
])('chosen files: %s', (_, files, accepted, warnings) => {
  const warn = vi.spyOn(toastService, 'addWarningToast');
  const current = [
    { id: UPLOADING, fileName: 'busy.png' },
    { id: '1', fileName: 'done.png' },
  ];
  expect(validateNoteAttachments(files, current).map(({ name }) => name)).toEqual(accepted);
  // The whole list of calls is compared, so a warning too many fails the test as well.
  expect(warn.mock.calls.map(([words]) => words)).toEqual(
    warnings.map((words) => expect.stringMatching(words)),
  );
});

test('a picture without an address has no preview yet', () => {
  const noteAttachments = [true, false].map((isImage) => ({
    id: `${isImage}`,
    fileName: 'a',
    contentType: '',
    isImage,
    url: null,
  }));
  // Neither file has an address, yet only the picture is left out.
  expect(noteAttachmentPreviewItems({ id: '1', noteAttachments }).map(({ id }) => id)).toEqual(['false']);
});

test('new content begins at its top, once it is there', () => {
  // Has to come before the hook runs, or its timer would be a real one that `runAllTimers` can't
  // reach.
  vi.useFakeTimers();
  const scrollTo = vi.fn();
  const container = Object.assign(document.createElement('div'), { scrollTo });
  const { again } = callHook(() => useScrollToTopOnChange('notes', container));
  expect(scrollTo).not.toHaveBeenCalled();
  vi.runAllTimers();
  // Key and container are unchanged, so this render must not scroll again; the count below stays
  // at one.
  again(() => useScrollToTopOnChange('notes', container));
  vi.runAllTimers();
  expect(scrollTo).toHaveBeenCalledTimes(1);
});
