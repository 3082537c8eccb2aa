// What is sent at a certain time: reminders at the time that the business has set for each, and greetings that make
// clients come back.
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { nextBirthday } from './birthdays.ts';
import { daysOf, newTimesIn, type Span } from '#sandbox/world/everyMinute.ts';
import { lossOf, openRequestOf } from '#sandbox/engines/protection/protect.ts';
import { describeRequest } from '#sandbox/engines/protection/terms.ts';
import { readerOf, whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Business } from '#sandbox/model/business.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import {
  NOTIFICATION_TYPE as TYPE,
  REMINDER_TYPES,
  type ServiceScope,
  type ClientNotificationType,
} from '#src/communication/wire.ts';
import { type Due, morningsIn } from '#sandbox/engines/automatedMessages/due.ts';
import { hasHeard, isFor, isReminded, timeOfVisit } from '#sandbox/engines/automatedMessages/heard.ts';
import { pointSummaries, rewardSummaries } from './loyaltySummaries.ts';
import { requestInText } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { sendAutomated, withOwnPage } from '#sandbox/engines/automatedMessages/send.ts';
import { isSwitchedOn, settingsOf, triggerOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { bookedWithDelay, delaysOf } from './serviceDelays.ts';
import { tellOfDeadline } from '#sandbox/engines/automatedMessages/tellOfDeadline.ts';
import { tellOfVisits } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { wordingOf } from '#sandbox/engines/automatedMessages/wording.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

/**
 * Finds the automated messages to clients that have come due in a span of time and sends them,
 * oldest first. `sendDue` goes through the businesses and collects `Due` entries from two sides:
 * `reminders` looks ahead of the span to visits still to come, while the finders in `OCCASIONS`
 * cover everything else. Three of those share `afterVisits`, which looks back by a pause and lets
 * its caller decide which visits count. All entries are collected before the first one is sent. No
 * state is kept here between calls: what a client has already heard is asked through `isReminded`
 * and `hasHeard`.
 */
const MINUTE = 60_000;

/**
 * A fixed 24 hours, not a calendar day: if the clocks change in between, a message some days after
 * a visit comes an hour earlier or later by the wall clock.
 */
const DAY = 1440 * MINUTE;

/** The appointments that begin in a span, without walk-ins. */
function allAppointmentsIn(tables: Tables, business: Business, span: Span) {
  // Bookings are looked up by location and day, so whole days are read first and the exact limits
  // of the span are applied at the end.
  const days = daysOf(business, span).map(String);
  const bookings = tables
    .locationsOf(business.id)
    .flatMap(({ id }) => days.flatMap((day) => tables.bookingsAt(dayKey(id, day))));
  // An appointment with several bookings turns up once for each and must be counted once, or it
  // would lead to several messages. The span leaves out `after` and includes `until`: of two spans
  // that meet at 10:00, only the earlier one has a visit at 10:00.
  return [...new Set(bookings.map(({ appointmentId }) => appointmentId))]
    .map((id) => tables.appointments.need(id))
    .filter(({ clientId, channel }) => clientId || channel)
    .map((appointment) => ({ appointment, start: startOf(tables, appointment).epochMilliseconds }))
    .filter(({ start }) => start > span.after && start <= span.until);
}

/** Those of clients, without the friends who come along. */
const appointmentsIn = (...inSpan: Parameters<typeof allAppointmentsIn>) =>
  allAppointmentsIn(...inSpan).filter(({ appointment }) => appointment.clientId);

/** Who is reminded. A friend on the day of the client’s own visit is in its reminder. */
function whoIsReminded(tables: Tables, appointment: Appointment): string | null {
  const reader = whoHearsOf(tables, appointment);
  // Past this line the appointment has no client of its own but somebody who hears of it; the code
  // relies on such an appointment having a group.
  if (appointment.clientId || !reader) return reader;
  const dayOf = ({ id }: Appointment) => tables.bookingsOf(id)[0]?.date;
  const isTogether = tables
    .appointmentsOfGroup(appointment.groupId!)
    .some(
      (one) =>
        one.clientId === reader && !isFinalBookingStatus(one.status) && dayOf(one) === dayOf(appointment),
    );
  return isTogether ? null : reader;
}

/**
 * Falls back to zero, which changes nothing where the later of two times is taken.
 */
const ruleSince = (tables: Tables, businessId: string, type: ClientNotificationType) =>
  settingsOf(tables, businessId, type).ruleSince ?? 0;

/**
 * In milliseconds, like the times it is subtracted from: an offset of 7200 seconds gives
 * 7,200,000.
 */
const aheadOf = (tables: Tables, businessId: string, type: ClientNotificationType) =>
  Number(triggerOf(tables, businessId, type).reminderOffsetInSeconds) * 1000;

/** Whether a later reminder follows within a day, so that one which is late isn’t needed any more. */
const isRemindedSoon = (
  tables: Tables,
  businessId: string,
  type: ClientNotificationType,
  start: number,
  at: number,
) =>
  Object.values(REMINDER_TYPES).some(
    (other) =>
      isSwitchedOn(tables, businessId, other) &&
      aheadOf(tables, businessId, other) < aheadOf(tables, businessId, type) &&
      start - aheadOf(tables, businessId, other) < at + DAY,
  );

/**
 * A new rule, or a corrected clock, may have put the time of a reminder into the past: then it goes out at once. Nobody is
 * reminded of a visit that has begun, or that they have lost by not paying their deposit.
 */
function reminders(world: World, business: Business, { after, until }: Span): Due[] {
  const { tables } = world;
  return Object.values(REMINDER_TYPES).flatMap((type) => {
    if (!isSwitchedOn(tables, business.id, type)) return [];
    const ahead = aheadOf(tables, business.id, type);
    const since = Math.max(ruleSince(tables, business.id, type), business.clockCorrected?.at ?? 0);
    // If the rule or the clock changed after the span began, visits whose reminder time had
    // already passed must be found too, so the search starts no later than `until`. With 48 hours
    // ahead, a visit that is 30 hours away would otherwise be missed.
    const next = since > after ? Math.min(until, after + ahead) : after + ahead;
    // A visit booked after its reminder time gets no reminder, as `createdAt` must lie before
    // `at`. A late reminder gives way to a shorter one that follows within a day: with 48 and 24
    // hours switched on and a rule saved 30 hours before the visit, the first would go out at
    // once, but the second is due 6 hours later, so the first is dropped.
    return allAppointmentsIn(tables, business, { after: next, until: until + ahead })
      .map(({ appointment, start }) => ({ appointment, start, at: Math.max(start - ahead, since) }))
      .filter(
        ({ appointment: { status, createdAt }, start, at }) =>
          (status === 'CONFIRMED' || status === 'UNCONFIRMED') && Date.parse(createdAt) < at && start > until,
      )
      .filter(({ appointment, start }) => !isReminded(tables, appointment, type, start - ahead))
      .filter(
        ({ start, at }) => at === start - ahead || !isRemindedSoon(tables, business.id, type, start, at),
      )
      .map((one) => ({ ...one, lostAt: lossOf(tables, one.appointment) }))
      .filter(({ lostAt }) => !lostAt || Date.parse(lostAt) > until)
      .map(({ appointment, at, lostAt }) => {
        const request = openRequestOf(tables, appointment);
        // The moment at which the visit would be lost comes before an open request: the message
        // gets one of the two, or an empty text if there is neither.
        const wish: Telling = lostAt
          ? tellOfDeadline(world, { id: appointment.id, autoCancelAt: lostAt })
          : (words) => (request ? `${describeRequest(request, words)} ${requestInText(request)}` : '');
        // A null from `whoIsReminded` doesn't drop the entry here; it goes on to `readerOf`.
        return {
          at,
          type,
          client: readerOf(tables, appointment, whoIsReminded(tables, appointment)),
          appointmentId: appointment.id,
          occasions: [timeOfVisit(tables, appointment)],
          ...withOwnPage(world, appointment, tellOfVisits(tables, type, [appointment], wish)),
        };
      });
  });
}

type Visited = ReturnType<typeof appointmentsIn>[number];

/**
 * Just the start, because a walk-in is known from its sale and has no appointment.
 */
type Other = Pick<Visited, 'start'>;

/** Whoever has bought a service without an appointment has been here, too. */
const walkInsOf = (tables: Tables, clientId: string): Other[] =>
  tables
    .salesOfClient(clientId)
    .filter(
      ({ appointmentIds, originalSaleId, voidance, items }) =>
        !appointmentIds.length &&
        !originalSaleId &&
        !voidance &&
        items.some(({ type }) => type === 'SERVICE_PRICING_LEVEL'),
    )
    .map(({ createdAt }) => ({ start: Date.parse(createdAt) }));

/** Some time after a visit, to the clients for whom it is relevant. */
function afterVisits(
  tables: Tables,
  business: Business,
  { after, until }: Span,
  type: ClientNotificationType,
  pause: number,
  concerns: (visit: Visited, others: readonly Other[]) => boolean,
  about: (visit: Visited, words: ClientWords) => readonly string[] = () => [],
  occasionsOf?: (visit: Visited) => readonly string[],
): Due[] {
  if (!isSwitchedOn(tables, business.id, type)) return [];
  // Visits still to come count as well as completed ones, so a client who has already booked again
  // isn't taken for one who stays away.
  const othersOf = ({ id, clientId }: Appointment) => [
    ...tables
      .appointmentsOfClient(clientId!)
      .filter((one) => one.id !== id && (one.status === 'COMPLETED' || !isFinalBookingStatus(one.status)))
      .map((appointment) => ({ start: startOf(tables, appointment).epochMilliseconds })),
    ...walkInsOf(tables, clientId!),
  ];
  // Moving the span back by the pause finds the visits whose message falls into it: with 14 days,
  // a span around 10:00 on the 15th looks at visits that began around 10:00 on the 1st.
  return appointmentsIn(tables, business, { after: after - pause, until: until - pause })
    .filter(
      (visit) => visit.appointment.status === 'COMPLETED' && concerns(visit, othersOf(visit.appointment)),
    )
    .map((visit) => ({
      at: visit.start + pause,
      type,
      client: tables.clients.get(visit.appointment.clientId),
      occasions: occasionsOf?.(visit),
      // Runs only when called with the reader's words, so `about` reads the tables at that moment
      // and not when the visit was picked.
      text: (words) => words.say(wordingOf(tables, business.id, type).tell, ...about(visit, words)),
    }));
}

/**
 * True if there are no others. Another one with the very same start makes both this and `isFirst`
 * false.
 */
const isLast = ({ start }: Visited, others: readonly Other[]) => others.every((other) => other.start < start);

const isFirst = ({ start }: Visited, others: readonly Other[]) =>
  others.every((other) => other.start > start);

/** Each service at its own time; those of one visit that share it have one message. */
function wishesToRebook(tables: Tables, business: Business, span: Span) {
  if (!isSwitchedOn(tables, business.id, TYPE.REMINDER_TO_REBOOK)) return [];
  // Delays are compared in days: services set to 4 weeks and to 28 days share one pass, while one
  // set to 42 days gets a pass with its own pause.
  return delaysOf(tables, business.id).flatMap((days) => {
    const servicesOf = ({ appointment: { id, clientId }, start }: Visited) =>
      bookedWithDelay(tables, id, days).filter(
        (name) => !hasHeard(tables, clientId!, TYPE.REMINDER_TO_REBOOK, start, isFor(name)),
      );
    // Whole weeks are worded as weeks: 14 days become 2 weeks, 10 stay 10 days. The `span` inside
    // the wording callback is a helper for words and hides the span of time.
    return afterVisits(
      tables,
      business,
      span,
      TYPE.REMINDER_TO_REBOOK,
      days * DAY,
      (visit, others) => isLast(visit, others) && servicesOf(visit).length > 0,
      (visit, { span, list }) => [
        days % 7 ? span(days, 'day') : span(days / 7, 'week'),
        list(servicesOf(visit)),
      ],
      servicesOf,
    );
  });
}

function winningBack(tables: Tables, business: Business, span: Span) {
  const type = TYPE.LAPSED_CLIENTS;
  const weeks = Number(triggerOf(tables, business.id, type).weeksSinceLastAppointment);
  // Asking only about messages since this visit began allows one for each absence: after a new
  // visit, the client can get another.
  return afterVisits(
    tables,
    business,
    span,
    type,
    weeks * 7 * DAY,
    (visit, others) =>
      isLast(visit, others) && !hasHeard(tables, visit.appointment.clientId!, type, visit.start),
  );
}

function isIn({ all, packageIds, serviceIds }: ServiceScope, tables: Tables, { id }: Appointment) {
  // One matching booking is enough, but even with `all` there must be one. `serviceIds` is
  // compared with the pricing level of a booking, not with its service.
  return tables
    .bookingsOf(id)
    .some(
      ({ pricingLevelId, bundle }) =>
        all || serviceIds.includes(pricingLevelId) || packageIds.includes(bundle?.bundleId ?? ''),
    );
}

function welcomes(tables: Tables, business: Business, span: Span) {
  const type = TYPE.WELCOME_NEW_CLIENTS;
  const { daysAfterFirstAppointment, servicesInFirstAppointment } = triggerOf(tables, business.id, type);
  // Unlike in `winningBack`, `hasHeard` gets no starting time, so the check isn't tied to this
  // visit. An earlier walk-in purchase of a service also means that this visit isn't the first.
  return afterVisits(
    tables,
    business,
    span,
    type,
    Number(daysAfterFirstAppointment) * DAY,
    (visit, others) =>
      isFirst(visit, others) &&
      !tables.clients.get(visit.appointment.clientId)?.wasClientBefore &&
      isIn(servicesInFirstAppointment!, tables, visit.appointment) &&
      !hasHeard(tables, visit.appointment.clientId!, type),
  );
}

function birthdayGreetings(tables: Tables, business: Business, span: Span): Due[] {
  const type = TYPE.BIRTHDAY;
  const mornings = morningsIn(business, span);
  if (!mornings.length || !isSwitchedOn(tables, business.id, type)) return [];
  const days = Number(triggerOf(tables, business.id, type).daysBeforeBirthday);
  const clients = tables.clientsOf(business.id);
  const since = ruleSince(tables, business.id, type);
  return mornings.flatMap(({ day, at }) => {
    // With 7 days, the morning of 1 March looks for birthdays on 8 March, and a new rule for all
    // next ones up to then. ISO dates sort correctly as text.
    const last = day.add({ days }).toString();
    // On its first morning, a new rule also greets those whose greeting it has put into the past.
    const isNew = since > at - DAY;
    return clients
      .filter(({ id: clientId, birthday }) => {
        const next = birthday && nextBirthday(birthday, day.toString());
        if (!next || !(isNew ? next <= last : next === last)) return false;
        // Half a year back separates this birthday's greeting from the previous one: for 8 March,
        // only a greeting since 8 September counts as already sent.
        const lastYear = Temporal.PlainDate.from(next).subtract({ months: 6 });
        return !hasHeard(tables, clientId, type, Date.parse(lastYear.toString()));
      })
      .map((client) => ({
        at,
        type,
        client,
        text: ({ say }) => say(wordingOf(tables, business.id, type).tell),
      }));
  });
}

const OCCASIONS = [wishesToRebook, winningBack, welcomes, birthdayGreetings, pointSummaries, rewardSummaries];

/** Sends what has become due in a span, in its order. */
export function sendDue(world: World, span: Span) {
  const { tables } = world;
  const due = tables.businesses.all().flatMap((business) => {
    // Reminders get the whole span, because they deal with a corrected clock themselves through
    // `clockCorrected`.
    const newTimes = newTimesIn(business, span);
    return [
      ...reminders(world, business, span),
      ...OCCASIONS.flatMap((find) => find(tables, business, newTimes)),
    ];
  });
  // The sort is stable, so at equal times a business's reminders stay ahead of its other messages.
  for (const { at, type, client, ...wording } of due.toSorted((a, b) => a.at - b.at))
    world.alone(() => {
      sendAutomated(world, client, type, { ...wording, at: new Date(at).toISOString() });
    });
}
