/*
 * Checks the rules behind the team chat: who a text mentions, where unread messages begin, how
 * channels are addressed and ordered, and how messages are dated and grouped. Most cases are table
 * rows that hold a title, an input and the expected result, and these feed one shared assertion.
 * The clock is faked for the length of each test, because day labels depend on the current day.
 * The tables are built while the file loads, before that clock is set, so their dates are written
 * out in full.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TeamChatUser, TeamMessage } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { normaliseChannelType } from '#src/communication/team-chat-data/normaliseChannelType.ts';
import { channelRouteParams } from './channelRouteParams.ts';
import { compareChannelsByType, getDMPartner, isPartnerDeactivated } from './channelRules.ts';
import { firstUnreadMessageId } from './firstUnreadMessageId.ts';
import { isEmojiOnlyMessage } from './isEmojiOnlyMessage.ts';
import { findMentioned, placeMentionSuggestions, readMentionQuery } from './mentionSuggestions.ts';
import { formatMessageDay } from './messageTimes.ts';
import { parseMentions } from './parseMentions.ts';
import { groupTeamMessages } from './teamMessageGroups.ts';

// Months count from zero, so this is noon on 19 March 2026 in local time. The labels "Today" and
// "Yesterday" expected further down hold only against this day.
beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 19, 12) }));
afterEach(() => vi.useRealTimers());

const ann = { id: '1', name: 'Ann' };
const anna = { id: '2', name: 'Anna' };

test.each([
  ['the longer of two names', 'Hi @Ann and @Anna', ['Hi ', '1:@Ann', ' and ', '2:@Anna']],
  ['somebody without a name, by the id', 'Ask @u7!', ['Ask ', 'u7:@u7', '!']],
  ['one person twice', '@Ann @Ann', ['1:@Ann', ' ', '1:@Ann']],
  ['nobody', 'ann@salon.example', ['ann@salon.example']],
  ['nobody in nothing', '', []],
])('a text calls %s', (_, text, expected) => {
  const segments = parseMentions(text, [ann, anna, { id: 'u7' }]);
  // A segment with a user id is written as "id:text" and a plain one as its text alone, so one
  // list of strings checks both the split and the people found.
  expect(segments.map(({ text: part, userId }) => (userId ? `${userId}:${part}` : part))).toEqual(expected);
});

// The caret stands at the end of the text in each row. `index` is the position of the "@", which
// is 3 in "Hi @", and `query` is what follows it, blanks included. An "@" inside a word, or one on
// an earlier line, gives no mention.
test.each([
  ['an at sign alone', 'Hi @', { query: '', index: 3 }],
  ['a name with a blank in it', 'Hi @Amara O', { query: 'Amara O', index: 3 }],
  ['a mail address', 'Write to ann@salon', undefined],
  ['the line after it', '@Ann\nthe', undefined],
])('while somebody writes %s', (_, text, mention) =>
  expect(readMentionQuery(text, text.length)).toEqual(mention),
);

test('who is meant stands first when the name begins so', () => {
  // Joanna comes first in the input but has "ann" only inside her name, so she must end up last.
  // "Änne" has to match without its umlaut, and Tomasz has to drop out.
  const people = [{ id: '3', name: 'Joanna' }, anna, { id: '5', name: 'Änne' }, { id: '4', name: 'Tomasz' }];
  expect(findMentioned(people, 'ann').map(({ name }) => name)).toEqual(['Anna', 'Änne', 'Joanna']);
});

// `bottom` counts from the lower edge of the window: 800 - 700 = 100, and 4 more make 104. Below
// the sign, `top` is 200 + 24 for the line + 4 = 228. At x = 900 the list is moved left to 656 to
// stay inside the width of 1000.
test.each([
  ['above the sign', { x: 100, y: 700 }, { left: 100, bottom: 104 }],
  ['below it, near the top', { x: 100, y: 200 }, { left: 100, top: 228 }],
  ['inside the window, near its edge', { x: 900, y: 700 }, { left: 656, bottom: 104 }],
])('the list of colleagues opens %s', (_, place, expected) =>
  expect(placeMentionSuggestions({ ...place, lineHeight: 24 }, { width: 1000, height: 800 })).toEqual(
    expected,
  ),
);

// Sixteen emoji pass and seventeen don't, and the blanks between them aren't counted. The family
// and the flag are each built from several code points. "7" is listed because Unicode gives digits
// the Emoji property too, so testing for that property alone would let it through.
test.each([
  ['🎉', true],
  [' 👩‍👩‍👧 🇩🇪\n', true],
  [Array(16).fill('🙂').join(' '), true],
  ['🙂'.repeat(17), false],
  ['🎉 yes', false],
  ['yes 🎉', false],
  ['7', false],
  ['  ', false],
  [undefined, false],
])('%j is nothing but emoji: %s', (text, expected) => expect(isEmojiOnlyMessage(text)).toBe(expected));

/**
 * Gives a, b and c, written at 00:00, 01:00 and 02:00 UTC. A last read time of 00:30 therefore
 * lies between a and b, which makes b the first unread one.
 */
const written = ['a', 'b', 'c'].map((id, hour) => ({ id, created_at: `2026-03-19T0${hour}:00:00Z` }));
test.each([
  ['nothing is unread', { unread_messages: 0, first_unread_message_id: 'b' }, undefined],
  ['the service names it', { unread_messages: 2, first_unread_message_id: 'b' }, 'b'],
  ['the last read one is known', { unread_messages: 1, last_read_message_id: 'b' }, 'c'],
  ['that is the last one loaded', { unread_messages: 1, last_read_message_id: 'c' }, undefined],
  ['only the time is known', { unread_messages: 2, last_read: '2026-03-19T00:30:00Z' }, 'b'],
])('"New" stands where it belongs when %s', (_, unread, expected) =>
  expect(firstUnreadMessageId(unread, written)).toBe(expected),
);

test('a channel has an address that leads back to it', () => {
  const { toHashFromStringParams, toHash, toStringParams, toParams } = channelRouteParams;
  const cid = 'messaging_public:42';
  expect(toStringParams(toHashFromStringParams(cid))).toBe(cid);
  expect(toHash({ channelType: 'messaging_public', channelId: '42' })).toBe(btoa(cid));
  expect(toParams(btoa(cid))).toEqual({ channelType: 'messaging_public', channelId: '42' });
  // No colon, two colons and text that can't be decoded must each give null instead of throwing,
  // since an address can be typed by hand.
  for (const wrong of [btoa('42'), btoa('a:b:c'), 'not base64!']) expect(toStringParams(wrong)).toBeNull();
  expect(toHash({ channelId: '42' })).toBeNull();
});

test('public channels come first, and those of one kind keep their order', () => {
  const types = ['messaging_dm', 'other', 'messaging_private', 'messaging_public', 'messaging_private'];
  // `place` remembers the original position. The two private channels stood at 2 and 4 and must
  // come out in that order, after the public one at 3.
  const channels = types.map((type, place) => ({ type, place }));
  expect(channels.toSorted(compareChannelsByType).map(({ place }) => place)).toEqual([3, 2, 4, 0, 1]);
});

const withMembers = (type: string, ...users: TeamChatUser[]) => ({
  type,
  state: { members: Object.fromEntries(users.map((user) => [user.id, { user_id: user.id, user }])) },
});
test('a direct message is with the other one, as long as they are there', () => {
  const gone = { ...anna, deactivated_at: '2026-01-01T00:00:00Z' };
  expect(getDMPartner(withMembers('messaging_dm', ann, anna), '1')).toMatchObject({
    name: 'Anna',
    userId: '2',
  });
  expect(isPartnerDeactivated(withMembers('messaging_dm', ann, anna), '1')).toBe(false);
  expect(isPartnerDeactivated(withMembers('messaging_dm', ann, gone), '1')).toBe(true);
  // With nobody but the person left among the members there is no partner to call deactivated, so
  // the answer is false.
  expect(isPartnerDeactivated(withMembers('messaging_dm', ann), '1')).toBe(false);
  expect(isPartnerDeactivated(withMembers('messaging_public', ann, gone), '1')).toBe(false);
});

// The calendar day decides, not the hours passed: 23:00 on 18 March is only 13 hours before the
// faked noon and still reads "Yesterday". The year appears only when it differs from the current
// one.
test.each([
  [new Date(2026, 2, 19, 9, 5), '9:05 AM'],
  [new Date(2026, 2, 18, 23), 'Yesterday'],
  [new Date(2026, 1, 3), 'February 3'],
  [new Date(2025, 1, 3), 'February 3, 2025'],
])('%s was %s', (moment, expected) => expect(formatMessageDay(moment)).toBe(expected));

test('what one person writes in a row stands together for five minutes, and what is new begins a row', () => {
  const message = (id: string, userId: string, minute: number) =>
    ({ id, user: { id: userId }, created_at: new Date(2026, 2, 19, 9, minute).toISOString() }) as TeamMessage;
  // b follows a after 4 minutes and joins it, while c comes 6 minutes after b and starts anew. d
  // has another sender. e would join d after one minute, but it is passed as the first unread
  // message and so stands alone.
  const messages = [
    message('a', '1', 0),
    message('b', '1', 4),
    message('c', '1', 10),
    message('d', '2', 11),
    message('e', '2', 12),
  ];
  const [today] = groupTeamMessages(messages, 'e');
  expect(today!.label).toBe('Today');
  expect(today!.groups.map((group) => group.map(({ id }) => id).join(''))).toEqual(['ab', 'c', 'd', 'e']);
});

test('a kind of channel that came later is unknown, not an error', () =>
  expect(['messaging_public', 'livestream'].map(normaliseChannelType)).toEqual([
    'messaging_public',
    'unknown',
  ]));
