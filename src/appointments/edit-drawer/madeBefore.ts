// If the answer to a save was lost, the appointment may still have been booked. The drawer then continues with that
// appointment.
import { reloadAppointmentSummary } from '#src/appointments/shared/appointmentChanges.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { appointments_createdWithKey } from './saveAppointment.graphql.ts';
import type { AppointmentInput } from './toAppointmentInput.ts';

export interface MadeBefore {
  id: string;
  version: number;
  /** The ids of the stored bookings, by the items' keys. */
  bookingIds: Readonly<Record<string, string>>;
}

interface Stored {
  id: string;
  servicePricingLevelId: string;
}

/** Matches items with the stored bookings that they have become. Both lists are sorted by start. */
export function matchBookings(
  items: readonly Pick<
    AppointmentInput['items'][number],
    'key' | 'servicePricingLevelId' | 'startInSeconds'
  >[],
  stored: readonly Stored[],
): Record<string, string> {
  const left = [...stored];
  return Object.fromEntries(
    items
      .toSorted((a, b) => a.startInSeconds - b.startInSeconds)
      .flatMap(({ key, servicePricingLevelId: level }) => {
        const at = left.findIndex(({ servicePricingLevelId }) => servicePricingLevelId === level);
        return at < 0 ? [] : [[key, left.splice(at, 1)[0]!.id]];
      }),
  );
}

/** Asks the server whether a save without an answer was stored. `known` is the result of an earlier one. */
export async function findMadeBefore(
  idempotencyKey: string,
  sent: AppointmentInput,
  known: MadeBefore | undefined,
): Promise<MadeBefore | undefined> {
  const id =
    known?.id ?? dataOf(await queryAnew(appointments_createdWithKey, { idempotencyKey })).appointmentId;
  const { appointment } = id ? await reloadAppointmentSummary(id) : {};
  if (!appointment) return undefined;
  const { version, bookings } = appointment;
  return { id: appointment.id, version, bookingIds: matchBookings(sent.items, bookings) };
}

/** Turns the save into a change of the appointment that was already made. */
export const toChangeOf = ({ bookingIds }: MadeBefore, appointment: AppointmentInput): AppointmentInput => ({
  ...appointment,
  items: appointment.items.map((item) => ({ ...item, bookingId: bookingIds[item.key] })),
});
