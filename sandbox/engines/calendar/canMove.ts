import { type BookingStatus, BOOKING_STATUS } from '#src/core/wire.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { startOf } from './startOf.ts';
import type { Author } from '#sandbox/world/author.ts';

const FINAL: readonly BookingStatus[] = [
  BOOKING_STATUS.COMPLETED,
  BOOKING_STATUS.NO_SHOW,
  BOOKING_STATUS.CANCELLED,
];

/** Past, canceled and missed appointments can't be moved. */
export const canMove = ({ status }: Appointment) => !FINAL.includes(status);

/** A visit that has taken place stays as it was when its series changes, even if nobody has checked it out. */
export const hasBegun = ({ tables, now }: Pick<Author, 'tables' | 'now'>, appointment: Appointment) =>
  startOf(tables, appointment).epochMilliseconds <= Date.parse(now);
