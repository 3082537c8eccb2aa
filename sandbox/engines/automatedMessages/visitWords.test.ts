import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';

test('a client reads when, what, with whom and where, and every later day of a series', () => {
  const { world } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const { tables } = world;
  const appointment = tables.appointments.find((one) => visitsToCome(world, one).length > 2)!;
  const [first, ...repeats] = visitsToCome(world, appointment);
  expect(tellOfVisits(tables, 'RESCHEDULE', [first!, ...repeats])).toBe(
    'your appointment is now on Thursday, 26 March 2026 at 10:00. Then on 2 April and 9 April. Back massage with Dayo. Marylebone, 14 Luxborough Street, W1U 5BQ London.',
  );
});
