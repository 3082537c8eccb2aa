/*
 * Checks the sentences that clients read: the days of a series, the person and place of a visit,
 * the translations, and dates by country, clock and language. Each test opens a world under a
 * random name, so it can change the tables freely. Within the first test the order counts, as
 * every step builds on the rows that the one before has left.
 */
import { expect, test } from 'vitest';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';
import { KINDS } from './kinds.ts';

test('a client reads when, what, with whom and where, and every later day of a series', () => {
  const { world } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables } = world;
  const appointment = tables.appointments.find((one) => visitsToCome(world, one).length > 2)!;
  const [first, ...repeats] = visitsToCome(world, appointment);
  const words = clientWords(tables, appointment.businessId);
  expect(tellOfVisits(tables, 'RESCHEDULE', [first!, ...repeats])(words)).toBe(
    'your appointment is now on Thursday, 26 March 2026 at 10:00 am. Then again on 2 April and 9 April. Back massage with Dayo. Marylebone, 14 Luxborough Street, London W1U 5BQ.',
  );

  const [booking] = tables.bookingsOf(first!.id);
  // A function, so that each call reads the employee anew. Whoever works until the day of the
  // visit, 26 March, is still named; with 25 March as the last day, or once deleted, only the
  // service is.
  const remind = () => tellOfVisits(tables, 'REMINDER_1', [first!])(words);
  tables.employees.change(booking!.employeeId!, { worksUntil: booking!.date });
  expect(remind()).toContain(' Back massage with Dayo. Marylebone, ');
  tables.employees.change(booking!.employeeId!, { worksUntil: '2026-03-25' });
  expect(remind()).toContain(' Back massage. Marylebone, ');
  tables.employees.change(booking!.employeeId!, {
    worksUntil: null,
    deletedAt: world.clock.now().toString(),
  });
  expect(remind()).toContain(' Back massage. Marylebone, ');
  // Twelve weeks from 2 April end on 18 June. They make one unbroken row of more than four days,
  // so three are listed and the last one closes the sentence.
  const weekly = Array.from({ length: 12 }, (_, week) => {
    const visit = tables.appointments.add({ ...first!, id: `week ${week}` });
    const date = Temporal.PlainDate.from('2026-04-02').add({ weeks: week }).toString();
    tables.bookings.add({ ...booking!, id: `week ${week}`, appointmentId: visit.id, date });
    return visit;
  });
  const tell = (visits: typeof weekly) => tellOfVisits(tables, 'CONFIRMATION', [first!, ...visits])(words);
  // Nobody reads fifty dates, and nobody comes on one that is canceled.
  expect(tell(weekly)).toContain(
    ' Then again on 2 April, 9 April and 16 April, and so on until 18 June 2026. ',
  );
  // Without week 3, 23 April, the row breaks: three days before the gap are listed in full, and
  // the eight after it are shortened in a sentence of their own.
  expect(tell(weekly.filter(({ id }) => id !== 'week 3'))).toContain(
    ' Then again on 2 April, 9 April and 16 April. Then again on 30 April, 7 May and 14 May, and so on until 18 June 2026. ',
  );

  // The monthly rhythm is on the 26th. 31 August breaks it, but 26 September follows in the next
  // month and continues from there. That makes two rows of four, both short enough to be listed
  // whole, so they share one sentence.
  tables.appointmentSeries.change(first!.seriesId!, { intervalBase: 'MONTHLY', startsAt: '2026-03-26' });
  for (const [index, { id }] of weekly.entries()) {
    const date = Temporal.PlainDate.from('2026-04-26').add({ months: index }).toString();
    // One has been moved to the end of its month.
    tables.bookings.change(id, { date: date === '2026-08-26' ? '2026-08-31' : date });
  }
  expect(tell(weekly.slice(0, 8))).toContain(' 26 July, 31 August, 26 September, ');
});

test('all that automated messages say has been translated', () => {
  // A text that comes back unchanged in any of the three languages counts as missing, and the
  // comparison with an empty list makes a failure name it.
  const texts = Object.values(KINDS).flatMap(({ subject, tell }) => [subject, tell]);
  const isMissing = (text: string) => ['de', 'cs', 'ar'].some((one) => wordsIn(one).say(text) === text);
  expect(texts.filter(isMissing)).toEqual([]);
});

// The country decides the order of day and month and the case of "am", the clock only the hours,
// so all four pairs are tried.
test.each([
  ['GB', '24h', 'Thursday, 19 March 2026 at 09:45'],
  ['GB', '12h', 'Thursday, 19 March 2026 at 9:45 am'],
  ['US', '12h', 'Thursday, March 19, 2026 at 9:45 AM'],
  ['US', '24h', 'Thursday, March 19, 2026 at 09:45'],
] as const)('a salon in %s with the clock %s says %s', (countryCode, timeFormat, said) => {
  const { tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  tables.businesses.change(workspace.id, { countryCode, timeFormat });
  expect(clientWords(tables, workspace.id).start(Temporal.PlainDateTime.from('2026-03-19T09:45'))).toBe(said);
});

// One o'clock takes the singular "a la", other hours "a las", hence 13:15 on the 12-hour clock.
test.each([
  ['24h', '09:45', 'jueves 19 de marzo de 2026 a las 9:45'],
  ['12h', '13:15', 'jueves 19 de marzo de 2026 a la 1:15'],
] as const)(
  'a client who reads Spanish, in a salon with the clock %s, comes “el …” at %s',
  (timeFormat, time, said) => {
    const { tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
    tables.businesses.change(workspace.id, { countryCode: 'ES', timeFormat });
    const words = clientWords(tables, workspace.id, { languageCode: 'es' });
    expect(words.start(Temporal.PlainDateTime.from(`2026-03-19T${time}`))).toContain(said);
    expect(words.wholeDay('2026-03-19')).toBe('jueves 19 de marzo de 2026');
  },
);
