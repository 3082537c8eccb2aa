/*
 * Starts a new world at three times of day, two of them late, and expects more than ten of today's
 * bookings to be neither completed nor missed.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';

const TODAY = '2026-03-19';
const OVER = ['COMPLETED', 'NO_SHOW'];

test.each(['08:00', '22:00', '23:59'])('a demo that begins at %s still has clients to check out', (time) => {
  const world = new World('test');
  world.clock.set(Temporal.Instant.from(`${TODAY}T${time}:00Z`));
  const { appointments, bookings } = world.tables;
  const open = bookings
    .all()
    .filter(
      ({ date, appointmentId }) => date === TODAY && !OVER.includes(appointments.need(appointmentId).status),
    );
  expect(open.length).toBeGreaterThan(10);
});
