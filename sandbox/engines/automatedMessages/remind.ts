// What the clock sends: reminders at the time that the business has set for each, and greetings that bring clients back.
import { daysOf, everyMinute, type Span } from '#sandbox/engines/everyMinute.ts';
import { describeStart, startOf } from '#sandbox/engines/protection/tellClient.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import {
  type ClientNotificationType,
  NOTIFICATION_STATUS,
  NOTIFICATION_TYPE,
  REMINDER_TYPES,
} from '#src/communication/wire.ts';
import { sendAutomated } from './send.ts';
import { settingsOf } from './settings.ts';
import { type SentType, WEEKS_TO_REBOOK, wordingOf, WORDINGS } from './wording.ts';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;
const GREETING_TIME = '09:00';

/**
 * One message to send. `at` is the moment it was due in epoch milliseconds, which may lie before
 * the clock's present time. Without a client, `sendAutomated` sends nothing.
 */
interface Due {
  at: number;
  type: SentType;
  client: Client | undefined;
  text: string;
  appointmentId?: string;
}

/** The appointments of clients that begin in a span. */
function appointmentsIn(tables: Tables, business: Business, span: Span) {
  // Bookings are looked up by location and day, so the days only narrow the search. The exact
  // start is compared below.
  const days = daysOf(business, span).map(String);
  const bookings = tables
    .locationsOf(business.id)
    .flatMap(({ id }) => days.flatMap((day) => tables.bookingsAt(dayKey(id, day))));
  // Several bookings can belong to one appointment, and the set keeps it from being reminded of
  // once for each. The span leaves out `after` and includes `until`, so a start on the border of
  // two adjoining spans falls into just one.
  return [...new Set(bookings.map(({ appointmentId }) => appointmentId))]
    .map((id) => tables.appointments.need(id))
    .filter(({ clientId }) => clientId)
    .map((appointment) => ({ appointment, start: startOf(tables, appointment).epochMilliseconds }))
    .filter(({ start }) => start > span.after && start <= span.until);
}

/**
 * Looks at the status alone. Channels, consent and payment are left to `sendAutomated`.
 */
const isOn = (tables: Tables, { id }: Business, type: ClientNotificationType) =>
  settingsOf(tables, id, type).status === NOTIFICATION_STATUS.ENABLED;

function reminders(tables: Tables, business: Business, { after, until }: Span): Due[] {
  return Object.values(REMINDER_TYPES).flatMap((type) => {
    if (!isOn(tables, business, type)) return [];
    // The setting is text in seconds, while starts are in milliseconds: 86400 becomes 86,400,000,
    // one day.
    const ahead = Number(settingsOf(tables, business.id, type).reminderOffsetInSeconds) * 1000;
    // Moves the span ahead to find the visits, then takes the same offset off each start. With one
    // day, a visit on Friday at 10:00 is due on Thursday at 10:00. Whoever books on Thursday at
    // 15:00 gets no such reminder, because the appointment was created after that.
    return appointmentsIn(tables, business, { after: after + ahead, until: until + ahead })
      .map(({ appointment, start }) => ({ appointment, at: start - ahead }))
      .filter(
        ({ appointment: { status, createdAt }, at }) =>
          (status === 'CONFIRMED' || status === 'UNCONFIRMED') && Date.parse(createdAt) < at,
      )
      .map(({ appointment, at }) => ({
        at,
        type,
        client: tables.clients.get(appointment.clientId),
        appointmentId: appointment.id,
        text: WORDINGS[type].tell(describeStart(tables, appointment)),
      }));
  });
}

/** Weeks after a visit, to who has booked nothing since. */
function wishesToRebook(tables: Tables, business: Business, { after, until }: Span): Due[] {
  const type = NOTIFICATION_TYPE.REMINDER_TO_REBOOK;
  if (!isOn(tables, business, type)) return [];
  const pause = WEEKS_TO_REBOOK * 7 * DAY;
  // Here the span moves back, to visits that began one pause ago. A later visit silences the wish
  // if it is completed or still open; one that ended in another final status doesn't.
  return appointmentsIn(tables, business, { after: after - pause, until: until - pause })
    .filter(
      ({ appointment, start }) =>
        appointment.status === 'COMPLETED' &&
        !tables
          .appointmentsOfClient(appointment.clientId!)
          .some(
            (other) =>
              (other.status === 'COMPLETED' || !isFinalBookingStatus(other.status)) &&
              startOf(tables, other).epochMilliseconds > start,
          ),
    )
    .map(({ appointment, start }) => ({
      at: start + pause,
      type,
      client: tables.clients.get(appointment.clientId),
      text: WORDINGS[type].tell(),
    }));
}

function birthdayGreetings(tables: Tables, business: Business, span: Span): Due[] {
  const type = NOTIFICATION_TYPE.BIRTHDAY;
  if (!isOn(tables, business, type)) return [];
  const days = Number(settingsOf(tables, business.id, type).daysBeforeBirthday);
  const clients = tables.clients.where(
    ({ businessId, birthday }) => businessId === business.id && !!birthday,
  );
  return daysOf(business, span).flatMap((day) => {
    // Nine o'clock on the business's own clock, so the instant differs between time zones.
    const at = day.toZonedDateTime({
      timeZone: business.timeZone,
      plainTime: GREETING_TIME,
    }).epochMilliseconds;
    // A span can touch a day without containing its greeting time. Same borders as for
    // appointments, so that adjoining spans don't greet twice.
    if (at <= span.after || at > span.until) return [];
    // Counts forward from the day of sending: with 3 days, 30 December greets those born on 2
    // January. The year plays no part in the comparison.
    const greeted = day.add({ days });
    return clients
      .filter(({ birthday }) => birthday!.day === greeted.day && birthday!.month === greeted.month)
      .map((client) => ({ at, type, client, text: wordingOf(tables, business.id, type).tell('') }));
  });
}

/** Sends what has become due in a span, in its order. */
function sendDue(world: World, span: Span) {
  const { tables } = world;
  // Collects from all businesses before anything is sent, so that their messages can be sorted
  // together.
  const due = tables.businesses
    .all()
    .flatMap((business) =>
      [reminders, wishesToRebook, birthdayGreetings].flatMap((find) => find(tables, business, span)),
    );
  // A long span can hold many due times, and the order of sending follows them rather than the
  // businesses. Passing `at` on dates each message to when it was due, which `isReminded` later
  // compares.
  for (const { at, type, client, ...wording } of due.toSorted((a, b) => a.at - b.at))
    sendAutomated(world, client, type, { ...wording, at: new Date(at).toISOString() });
}

/** Once its salons are open, this world's clients hear from them by the clock. */
export const keepReminding = everyMinute(sendDue);
