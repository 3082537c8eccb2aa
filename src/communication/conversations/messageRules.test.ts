/*
 * Checks the rules by which conversations are displayed: grouping by day and by sender, times in
 * the list, picture layouts, the profile's address and the receptionist's name. The tests call
 * plain functions and compare what comes back, with nothing rendered. The clock stands at noon on
 * March 19, 2026 for each of them, because words such as "Today" depend on the current time. Dates
 * are built from local parts, so the expectations don't hang on one time zone.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SENDER_TYPE } from '#src/communication/wire.ts';
import { formatConversationTime } from './conversationTimes.ts';
import { getImageGalleryLayout, getImageOrientation } from './imageGallery.ts';
import { groupMessagesByDay, groupMessagesBySender } from './messageGroups.ts';
import { getProfileToggleUrl } from './profileToggle.ts';
import { getSenderDisplayName } from './senderName.ts';

// Months count from zero, so 2 is March.
beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 19, 12) }));
afterEach(() => vi.useRealTimers());

const { TEAM, RECEPTIONIST, CLIENT } = SENDER_TYPE;
/**
 * `toISOString` writes UTC, so the grouping has to turn it back into local time to find the day.
 */
const sent = (senderType: string, senderId: string, at = new Date(2026, 2, 19, 9)) => ({
  node: { senderType, senderId, sentAt: at.toISOString() },
});

test('days follow the clock of the device', () => {
  const days = groupMessagesByDay([
    sent(CLIENT, '1', new Date(2025, 11, 31, 8)),
    sent(CLIENT, '1', new Date(2026, 2, 18, 23, 50)),
    sent(CLIENT, '1', new Date(2026, 2, 19, 0, 10)),
    sent(TEAM, '2', new Date(2026, 2, 19, 9)),
  ]);
  // 23:50 and 0:10 are only twenty minutes apart, yet midnight puts them into different groups.
  expect(days.map(({ label, messages }) => [label, messages.length])).toEqual([
    ['December 31, 2025', 1],
    ['Yesterday', 1],
    ['Today', 2],
  ]);
});

test('a colleague who goes on after the receptionist begins a new group', () => {
  const groups = groupMessagesBySender([
    sent(TEAM, '2'),
    sent(TEAM, '2'),
    sent(RECEPTIONIST, '2'),
    sent(TEAM, '2'),
    sent(TEAM, '3'),
  ]);
  // The first four share the id '2', so only the change of sender type splits them into 2, 1 and
  // 1.
  expect(groups.map((group) => group.length)).toEqual([2, 1, 1, 1]);
});

describe('the time in the list', () => {
  const SECOND = 1000;
  const HOUR = 3600 * SECOND;
  // 23 hours before noon is already the day before, but the text still counts hours. 25 hours
  // gives "Yesterday", and a date in another year also names that year.
  test.each([
    ['a clock that is ahead', -90 * SECOND, 'Just now'],
    ['59 seconds', 59 * SECOND, 'Just now'],
    ['61 seconds', 61 * SECOND, '1 min'],
    ['23 hours', 23 * HOUR, '23 hr'],
    ['25 hours', 25 * HOUR, 'Yesterday'],
    ['three days', 72 * HOUR, 'Mar 16'],
    ['last year', 100 * 24 * HOUR, 'Dec 9, 2025'],
  ])('%s', (_, age, text) =>
    expect(formatConversationTime(new Date(Date.now() - age).toISOString())).toBe(text),
  );
});

// Pairs are width, then height: 3 by 4 is upright. Pictures without a size are laid out as wide
// ones.
test.each([
  ['two upright ones', [3, 4], 2, 'rowPortrait2'],
  ['two of unknown size', [undefined, undefined], 2, 'stackLandscape2'],
  ['a square counts as wide', [4, 4], 3, 'featuredLandscape3'],
  ['five', [3, 4], 5, 'gallery'],
])('pictures: %s', (_, [width, height], count, layout) =>
  expect(getImageGalleryLayout(getImageOrientation([{ width, height }]), count)).toBe(layout),
);

test('the profile is toggled in place, whatever the query says', () => {
  const path = '/messages/clients/conversation/7';
  const toggled = getProfileToggleUrl(path, '?tab=closed');
  expect(toggled).toBe(`${path}/profile-toggled?tab=closed`);
  // The lookahead splits before the question mark and keeps it, which gives back the path and the
  // query as two arguments.
  expect(getProfileToggleUrl(...(toggled.split(/(?=\?)/) as [string, string]))).toBe(`${path}?tab=closed`);
});

test.each([
  ['Ana', 'Ana\u2002•\u2002DI Vezavoriz'],
  ['', 'DI Vezavoriz'],
])('the receptionist in the name of "%s"', (senderName, text) =>
  expect(getSenderDisplayName({ senderType: RECEPTIONIST, senderName })).toBe(text),
);
