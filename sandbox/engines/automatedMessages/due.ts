/*
 * Describes a message that is due and works out when greetings go out. Each day of a span becomes
 * nine o'clock in the business's own time zone. A moment exactly at the start of the span is left
 * out and one at its end is kept, so adjoining spans don't greet twice.
 */
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import { daysOf, type Span } from '#sandbox/world/everyMinute.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { ClientNotificationType } from '#src/communication/wire.ts';

/** A message whose time has come. */
export interface Due {
  at: number;
  type: ClientNotificationType;
  client: Client | undefined;
  text: Telling;
  appointmentId?: string;
  occasions?: readonly string[];
  linkFor?: (address: string) => string;
  isFor?: (address: string) => boolean;
}

const GREETING_TIME = '09:00';

/** The mornings in a span, at which greetings go out. */
export const morningsIn = (business: Business, span: Span) =>
  daysOf(business, span)
    .map((day) => ({
      day,
      at: day.toZonedDateTime({ timeZone: business.timeZone, plainTime: GREETING_TIME }).epochMilliseconds,
    }))
    .filter(({ at }) => at > span.after && at <= span.until);
