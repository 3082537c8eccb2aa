import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';

/** Whether the number of this online booking may be anybody’s: nobody has answered a link that went there. */
export const hasUnprovenNumber = (appointment: Appointment | undefined) => appointment?.booker !== undefined;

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
