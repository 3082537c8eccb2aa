// Whatever has changed their visit, clients hear of it, unless the road that it came by has told them already.
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import type { ChangedVisit, WholeVisit } from '#sandbox/engines/calendar/changedVisits.ts';
import { whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import { tellOfRefund } from './tellOfRefund.ts';
import { movedServices } from '#sandbox/engines/calendar/movedServices.ts';
import { daysApart } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { ClientMessage } from '#sandbox/model/automatedMessages.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import { DAY } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { tellOfChange } from './changeWords.ts';
import { confirmAppointment, sendOfAppointment } from './send.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';

interface News {
  type: 'CONFIRMATION' | 'RESCHEDULE' | 'CANCELLATION';
  appointment: Appointment;
  clientId: string;
  start: string;
}

const OF_VISITS = ['CONFIRMATION', 'RESCHEDULE', 'CANCELLATION', 'NO_SHOW'];

/**
 * Reads the rows that the write has left in clientMessages. One message about visits is enough to
 * keep back the rest of this client's news.
 */
function clientsTold(traces: readonly Trace[]) {
  const messages = traces.flatMap(({ table, after }) =>
    table.name === 'clientMessages' && after ? (after as ClientMessage) : [],
  );
  return new Set(messages.filter(({ type }) => OF_VISITS.includes(type)).map(({ clientId }) => clientId));
}

const isOver = ({ appointment }: WholeVisit) => isFinalBookingStatus(appointment.status);

/**
 * Counts both sides from the first day of `was`, so a service that keeps its hour but goes to the
 * next day differs: 10:00 is 36,000 before and DAY + 36,000 after. `was` must have a booking.
 */
function hasMoved(was: WholeVisit, is: WholeVisit) {
  const [first] = was.bookings;
  const timed = ({ bookings }: WholeVisit) =>
    bookings.map((one) => ({ ...one, start: daysApart(first!.date, one.date) * DAY + one.startInSeconds }));
  return movedServices(timed(was), timed(is)).isMoved;
}

/** Whether somebody else serves a client who had chosen a person. */
const isGivenToOthers = (was: WholeVisit, is: WholeVisit) =>
  is.bookings.some(({ id, employeeId }) =>
    was.bookings.some((one) => one.id === id && one.employeeRequested && one.employeeId !== employeeId),
  );

/**
 * Gives one item of news or none. The services are compared last, once it is clear that the visit
 * is open, was open before, and has the same hearer or one whose former record is gone.
 */
function newsOf({ tables, clock }: World, { was, is }: ChangedVisit, isKnown: (id: string) => boolean) {
  const visit = is ?? was!;
  const { appointment, bookings } = visit;
  const { timeZone } = tables.businesses.need(appointment.businessId);
  const start = bookings.map((booking) => timesOf(booking, timeZone).start).toSorted()[0]!;
  const clientId = whoHearsOf(tables, appointment);
  if (!clientId || Temporal.ZonedDateTime.from(start).epochMilliseconds <= clock.milliseconds) return [];
  const tell = (type: News['type']): News[] => [{ type, appointment, clientId, start }];
  // A service has joined if its id was in another changed visit before. When b2 leaves a visit of
  // b1 and b2 for a second one, the second has been joined. An added service with a new id doesn't
  // count.
  const hasJoined = is?.bookings.some(({ id }) => isKnown(id) && !was?.bookings.some((one) => one.id === id));
  // The visit that its services have joined is the news.
  if (!is && was!.bookings.some(({ id }) => tables.bookings.get(id))) return [];

  if (!is || isOver(is))
    return was && !isOver(was) && appointment.status !== 'COMPLETED' ? tell('CANCELLATION') : [];
  // A service that goes to another day becomes a visit of its own.
  if (!was) return tell(hasJoined ? 'RESCHEDULE' : 'CONFIRMATION');
  // Whoever heard of the visit before gets nothing here. The new hearer gets a confirmation, even
  // of a visit that was over and is open again, so this comes before the check for that.
  const former = whoHearsOf(tables, was.appointment);
  // Of two records that are merged, one is gone.
  if (former !== clientId && (!former || tables.clients.get(former))) return tell('CONFIRMATION');
  if (isOver(was)) return [];
  return hasJoined || hasMoved(was, is) || (appointment.clientId && isGivenToOthers(was, is))
    ? tell('RESCHEDULE')
    : [];
}

/** One message for what happened to the visits of a series. */
function send(world: World, news: readonly [News, ...News[]]) {
  const { tables } = world;
  const isOf = (type: News['type']) => news.some((one) => one.type === type);
  const [{ appointment, clientId }] = news;
  // A reschedule outranks a confirmation, and that a cancellation, so a mixed group still gets a
  // single message.
  if (isOf('RESCHEDULE')) {
    const visits = news.map((one) => one.appointment) as [Appointment, ...Appointment[]];
    const { text, subject } = tellOfChange(tables, visits);
    sendOfAppointment(world, appointment, 'RESCHEDULE', text, { subject, isForSeries: visits.length > 1 });
  } else if (isOf('CONFIRMATION')) {
    // The earliest open visit still to come that this client hears of, which may be one that
    // hasn't changed. If there is none, nothing is sent.
    const first = visitsToCome(world, appointment).find((one) => whoHearsOf(tables, one) === clientId);
    if (first) confirmAppointment(world, first.id);
  } else
    sendOfAppointment(
      world,
      appointment,
      'CANCELLATION',
      tellOfVisits(tables, 'CANCELLATION', [appointment], tellOfRefund(tables, appointment)),
    );
}

export function tellClientsOfChanges(
  world: World,
  changed: readonly ChangedVisit[],
  traces: readonly Trace[],
) {
  const told = clientsTold(traces);
  // Collected over all changes beforehand, as a service may come from a visit that is later in the
  // list.
  const known = new Set(changed.flatMap(({ was }) => was?.bookings.map(({ id }) => id) ?? []));
  const all = changed
    .flatMap((one) => newsOf(world, one, (id) => known.has(id)))
    .filter(({ clientId }) => !told.has(clientId));
  // The visits of a series may have been put into the calendar anew, on the same days.
  const timesOfAll = (isGone: boolean) =>
    new Set(
      all
        .filter(({ type }) => (type === 'CANCELLATION') === isGone)
        .map(({ clientId, start }) => `${clientId} ${start}`),
    );
  // A client with a cancellation and other news for the same start hears of neither. The client is
  // part of the key, so when a slot passes from one client to another, both still hear.
  const [gone, there] = [timesOfAll(true), timesOfAll(false)];
  // send() takes the first item of a group as the one to write about, so the sorting has to come
  // before the grouping, which keeps the order.
  const news = all
    .filter(({ clientId, start }) => !(gone.has(`${clientId} ${start}`) && there.has(`${clientId} ${start}`)))
    .toSorted((a, b) => a.start.localeCompare(b.start));
  // Two clients in one series get a message each, and a visit without a series is a group of its
  // own.
  const groups = Map.groupBy(
    news,
    ({ clientId, appointment: { id, seriesId } }) => `${clientId} ${seriesId ?? id}`,
  );
  for (const group of groups.values()) send(world, group as [News, ...News[]]);
}
