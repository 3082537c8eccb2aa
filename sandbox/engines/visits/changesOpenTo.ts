import { canMove } from '#sandbox/engines/calendar/canMove.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { keptByCancelling } from '#sandbox/engines/protection/cancelByClient.ts';
import { isBeingPaid } from '#sandbox/engines/protection/endAppointment.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { searchToMove } from './moveByClient.ts';

/** Each move brings a message to the client, who may have passed on the link. Then the team helps. */
const MOST_MOVES = 10;
const DAY = 86_400_000;

const hasMovedAllDay = ({ tables, clock }: World, { id }: Appointment): boolean =>
  tables
    .activityOfAppointment(id)
    .filter(({ type, triggeredBy }) => type === 'rescheduled' && triggeredBy === 'CUSTOMER')
    .filter(({ at }) => clock.milliseconds - Date.parse(at) < DAY).length >= MOST_MOVES;

/**
 * What a client may change about a visit without the team, wherever they ask: how much of their deposit they lose by
 * canceling, and where to search for another time. Nothing near the start, when the team decides about both, nor for
 * somebody who has only typed the client’s name, once she has paid or answered. `key` is that of the link behind which they ask.
 */
export function changesOpenTo(world: World, appointment: Appointment, key?: string) {
  const { tables, clock } = world;
  const { advanceTimeInMinutes } = onlineBookingOf(tables, appointment.businessId);
  const latest = startOf(tables, appointment).subtract({ minutes: advanceTimeInMinutes });
  const isOpen =
    (key === undefined || openTo(tables, appointment, { page: key }).changes) &&
    canMove(appointment) &&
    !isBeingPaid(tables, appointment) &&
    latest.epochMilliseconds > clock.milliseconds;
  return {
    kept: isOpen ? keptByCancelling(world, appointment) : undefined,
    search: isOpen && !hasMovedAllDay(world, appointment) ? searchToMove(world, appointment) : undefined,
  };
}
