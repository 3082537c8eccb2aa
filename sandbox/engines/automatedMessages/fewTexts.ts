import { digitsOf } from '#sandbox/model/clients.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';

/** Whether the number of this online booking may be anybody’s: nobody has answered a link that went there. */
export const hasUnprovenNumber = (appointment: Appointment | undefined) => appointment?.booker !== undefined;

const MOST_AN_HOUR = 5;
const HOUR = 3_600_000;

/** Anybody can type a stranger’s number on the salon’s pages, so these only bring it a few text messages an hour. */
export function mayText({ outbox, clock }: World, number: string): boolean {
  const digits = digitsOf(number);
  let count = 0;
  for (let at = outbox.length - 1; at >= 0; at--) {
    const { kind, to, at: sentAt } = outbox[at]!;
    if (clock.milliseconds - Date.parse(sentAt) > HOUR) break;
    if (kind === 'text' && digitsOf(to) === digits) count += 1;
  }
  return count < MOST_AN_HOUR;
}
