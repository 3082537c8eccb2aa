import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

/** Whether the number of this online booking may be anybody’s: nobody has answered a link that went there. */
export const hasUnprovenNumber = (appointment: Appointment | undefined) => appointment?.booker !== undefined;

/**
 * Whether a client has only been online so far, with a number that may be anybody’s. What somebody else has booked as a client
 * whom the salon knows says nothing about that client’s number.
 */
export function hasOnlyTypedNumber({ latestAppointmentsOfClient }: Tables, client: Client): boolean {
  const { id, mobileNumber, typedNumber } = client;
  const visits = latestAppointmentsOfClient(id);
  const isTyped =
    (typedNumber !== undefined && isSameAddress(typedNumber, mobileNumber ?? '')) ||
    visits.some((visit) => !visit.isClaimed && hasUnprovenNumber(visit));
  return isTyped && !visits.some(({ status }) => status === 'COMPLETED');
}

const MOST_AN_HOUR = { text: 5, email: 20 };
const HOUR = 3_600_000;

/** Anybody can type a stranger’s number or address on the salon’s pages, so these only bring it a few messages an hour. */
export function mayWriteTo({ outbox, clock }: World, address: string): boolean {
  const kind = address.includes('@') ? 'email' : 'text';
  let count = 0;
  for (let at = outbox.length - 1; at >= 0; at--) {
    const message = outbox[at]!;
    if (clock.milliseconds - Date.parse(message.at) > HOUR) break;
    if (message.kind === kind && isSameAddress(message.to, address)) count += 1;
  }
  return count < MOST_AN_HOUR[kind];
}
