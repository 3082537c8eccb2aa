/*
 * Checks the texts and notes that buildActivityItem gives for sample entries, and how
 * formatActivityTime chooses between the two dates. Content is rendered to static markup, so the
 * expected strings also show that names are escaped.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { buildActivityItem } from './activityItems.tsx';
import { type AppointmentActivityEntry, formatActivityTime } from './AppointmentActivityEntry.ts';

type Known = Partial<AppointmentActivityEntry>;

/**
 * The defaults stand before the spread, so a case lists only the fields that matter to it. The one
 * known employee is Priya with id 7, so id 8 stands for somebody unknown.
 */
const build = (entry: Known, canSeeCustomerDetails = true) =>
  buildActivityItem({
    activityEntry: { id: '1', type: 'created', triggeredBy: 'EMPLOYEE', ...entry },
    employees: [{ id: '7', firstName: 'Priya' }],
    displayTimeZone: 'Europe/London',
    timeFormat: '24h',
    isLocationPublished: true,
    canSeeCustomerDetails,
  });

// prettier-ignore
test.each<[Known, string]>([
  [{ type: 'arrived', customer: { id: '1', firstName: 'Ann' } }, 'Ann arrived for the appointment'],
  [{ type: 'arrived', customer: { id: '1', firstName: '' } }, 'Client arrived for the appointment'],
  [{ type: 'arrived', customer: { id: '1', firstName: '<b>Al</b>' } }, '&lt;b&gt;Al&lt;/b&gt; arrived for the appointment'],
  [{ type: 'started', employee: { id: '7', firstName: null } }, 'Appointment started by Priya'],
  [{ type: 'started', employee: { id: '8', firstName: null } }, 'Appointment started'],
  [{ type: 'confirmation_undone', employee: { id: '7', firstName: 'Pri' } }, 'Appointment confirmation undone by Pri'],
  [{ type: 'no_show_undone', employee: null }, 'No-show undone'],
  [{ type: 'confirmed', triggeredBy: 'CUSTOMER' }, 'Appointment confirmed by the client'],
])('%j reads "%s"', (entry, text) => {
  // The fragment accepts a plain string as well as an element. A null item renders as an empty
  // string and so fails the comparison.
  expect(renderToStaticMarkup(<>{build(entry)?.content}</>)).toBe(text);
});

test('a message names its address only to who may see it, and what is unknown gives no item', () => {
  const metadata = { channel: 'email', subject: 'Moved', recipient: 'ann@x.io' };
  expect(build({ code: 'NOTIFICATION_SENT', metadata })?.note).toContain('ann@x.io');
  expect(build({ code: 'NOTIFICATION_SENT', metadata }, false)?.note).toBe('Moved');
  // The default type 'created' is a known one, but the code is looked at first and this one isn't
  // in the list.
  expect(build({ code: 'NOTIFICATION_BOUNCED', metadata })).toBeNull();
  expect(build({ code: 'NOTIFICATION_SENT' })).toBeNull();
  expect(build({ type: 'teleported' })).toBeNull();
});

test('the event date serves only an entry that has no timestamp at all', () => {
  const eventDate = '2026-07-01T09:30:00Z';
  // London is an hour ahead of UTC in July, so 09:30Z reads 10:30.
  expect(formatActivityTime({ eventDate }, 'Europe/London', '24h')).toContain('10:30');
  // The key is present, though null, and that alone rules out the event date.
  expect(formatActivityTime({ eventDate, timestamp: null }, 'Europe/London', '24h')).toBe('');
});
