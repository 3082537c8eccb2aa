/*
 * Puts one appointment of a sample world into a first status, revises it to a second, and compares
 * the types of activity that this adds. The cases share that appointment and its growing story, so
 * each looks only at entries beyond those it counted.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { reviseAppointment } from './appointmentActivity.ts';
import { withStatus } from '#sandbox/engines/protection/endAppointment.ts';

const { tables } = new World('test');

const appointment = tables.appointments.all()[0]!;

test.each<[BookingStatus, BookingStatus, string[]]>([
  ['UNCONFIRMED', 'CONFIRMED', ['confirmed']],
  ['CONFIRMED', 'CONFIRMED', []],
  ['CONFIRMED', 'UNCONFIRMED', ['confirmation_undone']],
  ['ARRIVED', 'CONFIRMED', ['arrival_undone']],
  ['STARTED', 'ARRIVED', ['start_undone']],
  ['STARTED', 'CANCELLED', ['cancelled']],
  ['CONFIRMED', 'NO_SHOW', ['no_show']],
  ['NO_SHOW', 'CONFIRMED', ['no_show_undone']],
])('from %s to %s is told as %j', (from, to, types) => {
  const { id } = tables.appointments.change(appointment.id, withStatus(tables, appointment, from));
  // Counted after the starting status is set, so that step can't add to the result.
  const known = tables.activityOfAppointment(id).length;
  reviseAppointment(
    { tables, now: '2026-03-19T11:38:00Z', employeeId: null },
    id,
    withStatus(tables, appointment, to),
  );
  expect(
    tables
      .activityOfAppointment(id)
      .slice(known)
      .map(({ type }) => type),
  ).toEqual(types);
});
