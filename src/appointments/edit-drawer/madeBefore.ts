// A save whose answer was lost may have booked all the same. The drawer then goes on with that appointment.
import { reloadAppointmentSummary } from '#src/appointments/shared/appointmentChanges.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { appointments_createdWithKey } from './saveAppointment.graphql.ts';
import type { AppointmentInput } from './toAppointmentInput.ts';

export interface MadeBefore {
  id: string;
  version: number;
  /** Those of the items, by their keys. */
  bookingIds: Readonly<Record<string, string>>;
}

interface Stored {
  id: string;
  servicePricingLevelId: string;
}

/** Which of the stored bookings each item has become. Both begin with the earliest. */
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

/** Asks what has become of a lost save. `known` is what an earlier one had made. */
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

/** What is to be saved now, as a change of what was made before. */
export const toChangeOf = ({ bookingIds }: MadeBefore, appointment: AppointmentInput): AppointmentInput => ({
  ...appointment,
  items: appointment.items.map((item) => ({ ...item, bookingId: bookingIds[item.key] })),
});
