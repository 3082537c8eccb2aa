import { expect, test } from 'vitest';
import { clientWords } from '#sandbox/engines/clientWords.ts';
import { wordsIn } from '#sandbox/engines/words.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';
import { WORDINGS } from './wording.ts';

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
  // Nobody reads fifty dates.
  const weekly = [...repeats, ...repeats, ...repeats];
  expect(tellOfVisits(tables, 'CONFIRMATION', [first!, ...weekly])(words)).toContain(
    ' Then again on 2 April, 9 April and 2 April, and so on until 9 April 2026. ',
  );
});

test('all that automated messages say has been translated', () => {
  const texts = Object.values(WORDINGS).flatMap(({ subject, tell }) => [subject, tell]);
  const isMissing = (text: string) => ['de', 'cs', 'ar'].some((one) => wordsIn(one).say(text) === text);
  expect(texts.filter(isMissing)).toEqual([]);
});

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
