import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { readerOf, whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { moveBooking, planMoves, readStart, type UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import {
  seesBooking,
  seesCalendarOf,
  visibleAppointment,
  visibleLocation,
} from '#sandbox/engines/access/sight.ts';
import { isMoved, refuseTakenDates } from '#sandbox/engines/calendar/takenDates.ts';
import { requestForms, splitForms } from '#sandbox/engines/forms/requestForms.ts';
import { protect } from '#sandbox/engines/protection/protect.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { withAddOnTime } from '#sandbox/engines/menu/segments.ts';
import { segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import { attributesOf, jsonApi, refusedForm, relatedIds, relatedRecords } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { leaveUntold } from '#sandbox/world/footprint.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import { PRICE_CHANGES } from '#src/appointments/wire.ts';
import { bookingResource } from './resources.ts';
import {
  type Dropped,
  placesAfter,
  priceChangeOf,
  settleDrop,
} from '#sandbox/domains/appointments/saving/drops.ts';
import { conflictsOfDrop } from '#sandbox/domains/appointments/saving/warnings.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { refuseUnassigned } from '#sandbox/domains/appointments/saving/refuseUnassigned.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Changes {
  /** "2026-03-19T14:00", as the salon's clock shows it, or a moment with its offset. */
  start: string;
  /** Whether the client is told about it. */
  sendRescheduleNotification: boolean;
  updateType: UpdateType;
  notes: string;
  /** The new price that the person was asked about. */
  seenPrice: string;
  /** The person knows on which dates of the series something is in the way. */
  isConfirmed: boolean;
}

interface SentSegment {
  attributes: { type: Segment['type']; baseDurationInSeconds: number; isMainServicingTime: boolean };
}

/** The questions that somebody has to answer before an appointment moves. They tell what the move does to the price. */
function refuseUnanswered(
  visit: Visit,
  booking: Booking,
  dropped: Dropped,
  isMoved: boolean,
  changes: Partial<Changes>,
) {
  const { world, tables } = visit;
  const appointment = tables.appointments.need(booking.appointmentId);
  const { timeZone } = tables.businesses.need(appointment.businessId);
  const start = Temporal.ZonedDateTime.from(momentText(dropped.date, dropped.startInSeconds, timeZone));
  // Who is there already needs no message, unless later visits move, too.
  const isNews =
    start.epochMilliseconds > world.clock.milliseconds ||
    (appointment.seriesId && visitsToCome(world, appointment).length > 0);
  const reader = readerOf(tables, appointment, whoHearsOf(tables, appointment));
  const canHear = isNews && waysTo(world, reader, 'RESCHEDULE').length > 0;
  const missing: (keyof Changes)[] = [];
  if (isMoved && canHear && changes.sendRescheduleNotification === undefined)
    missing.push('sendRescheduleNotification');
  if (appointment.seriesId && changes.updateType === undefined) missing.push('updateType');
  const price =
    isMoved || dropped.employeeId !== booking.employeeId ? priceChangeOf(visit, booking, dropped) : undefined;
  const meta = price && { price };
  if (missing.length) throw refusedForm(missing.map((field) => ({ code: 'required', field, meta })));
  if (price && changes.seenPrice !== price.to) throw refusedForm([{ code: PRICE_CHANGES, meta }]);
}

function refuseTakenMoves(visit: Visit, booking: Booking, dropped: Dropped, updateType: UpdateType) {
  const { isInChosenRoom, ...move } = dropped;
  const plan = planMoves(authorOf(visit), booking, move, updateType);
  if (plan.length < 2) return;
  const visits = plan.map(({ twin, changes, rest }) => {
    const { line, ...places } = placesAfter(visit, twin, { ...twin, ...changes, isInChosenRoom });
    const lines = [line, ...rest];
    return {
      ...places,
      lines: isMoved(twin, { ...twin, ...changes }) ? lines : [],
      all: rest.length ? lines : places.all,
    };
  });
  refuseTakenDates(
    visit,
    visits,
    plan.map(({ twin }) => twin.appointmentId),
  );
}

/** Forms, and what the client was asked for, as after a save in the drawer. */
function followUp(
  visit: Visit,
  twins: readonly Booking[],
  moved: readonly Booking[],
  repriced: Iterable<string>,
) {
  const { tables } = visit;
  const find = (id: string) => tables.appointments.need(id);
  for (const [index, { appointmentId }] of moved.entries())
    if (twins[index]!.appointmentId !== appointmentId)
      splitForms(tables, find(twins[index]!.appointmentId), find(appointmentId));
  const ids = new Set([...twins, ...moved].map(({ appointmentId }) => appointmentId));
  requestForms(visit, [...ids].map(find));
  for (const id of repriced) protect(visit.world, id, null, false);
}

export default restDomain({
  'GET /bookings/:id': (visit) => jsonApi(bookingResource(visit, bookingOf(visit, visit.params.id))),

  /** What a drop on the calendar sends: another start, place, person, room or length. */
  'PATCH /bookings/:id': (visit) => {
    const { world, tables, workspace, body } = visit;
    const booking = bookingOf(visit, visit.params.id);
    const appointment = tables.appointments.need(booking.appointmentId);
    const changes = attributesOf<Changes>(body);
    visit.demand('CAN_BOOK_APPOINTMENTS');
    if (!seesBooking(visit, booking)) throw new Refusal(403, 'You can’t change this appointment.');
    if (!canMove(appointment)) throw refusedForm([{ code: 'not-reschedulable' }]);

    const move = readMove(visit, booking, changes);
    const dropped = { ...move, isInChosenRoom: relatedIds(body, 'rooms') !== undefined };
    if (!seesCalendarOf(visit, move.employeeId))
      throw new Refusal(403, 'You can’t book appointments on this calendar.');
    refuseUnassigned(visit, { ...booking, ...move }, booking);
    const isElsewhen = (['date', 'startInSeconds', 'locationId'] as const).some(
      (key) => move[key] !== booking[key],
    );
    refuseUnanswered(visit, booking, dropped, isElsewhen, changes);
    const { updateType = 'on_date' } = changes;
    if (!changes.isConfirmed) refuseTakenMoves(visit, booking, dropped, updateType);
    const isPart = tables.bookingsOf(appointment.id).length > 1;
    const author = authorOf(visit);
    if (changes.notes) reviseAppointment(author, appointment.id, { note: changes.notes });
    const twins = planMoves(author, booking, move, updateType).map(({ twin }) => twin);
    const { settle, repricedIds } = settleDrop(visit, author, booking, dropped);
    const moved = moveBooking(author, booking, move, updateType, settle);
    followUp(visit, twins, moved, repricedIds);
    const touched = moved.flatMap(({ appointmentId }) => tables.bookingsOf(appointmentId));
    world.publish({ table: 'bookings', businessId: workspace.id, ids: touched.map(({ id }) => id) });
    const changed = tables.bookings.need(booking.id);
    // A browser may send a request again if its answer was lost. By then nothing moves any more, and nobody is told
    // again.
    if (changes.sendRescheduleNotification === false) leaveUntold('clients');
    else if (isElsewhen && changes.sendRescheduleNotification)
      tellOfMove(visit.world, changed.appointmentId, updateType, isPart ? [changed] : []);
    return jsonApi(bookingResource(visit, changed), {
      meta: conflictsOfDrop(visit, changed),
      included: touched.filter(({ id }) => id !== booking.id).map((other) => bookingResource(visit, other)),
    });
  },
});

function readMove(visit: Visit & { body: unknown }, booking: Booking, { start }: Partial<Changes>) {
  const { tables, workspace, body, own } = visit;
  const locationId = relatedIds(body, 'location')?.[0] ?? booking.locationId;
  if (locationId !== booking.locationId) visibleLocation(visit, locationId);
  const employeeId = relatedIds(body, 'employee')?.[0] ?? booking.employeeId;
  const resourceIds = (relatedIds(body, 'rooms') ?? booking.resourceIds).filter(
    // An appointment that moves to another location loses its rooms.
    (id) => own(tables.resources, id).locationId === locationId,
  );
  if (employeeId) own(tables.employees, employeeId);
  const segments = relatedRecords<SentSegment>(body, 'bookingTimeSegments')?.map(({ attributes }) => ({
    type: attributes.type,
    durationInSeconds: attributes.baseDurationInSeconds,
    isMainServicingTime: attributes.isMainServicingTime,
  }));
  if (segments && !(segments.length && segments.every(({ durationInSeconds }) => durationInSeconds > 0)))
    throw refusedForm([{ code: 'invalid', field: 'bookingTimeSegments' }]);
  const time = start ? readStart(start, workspace.timeZone) : booking;
  if (!time) throw refusedForm([{ code: 'invalid', field: 'start' }]);
  const { date, startInSeconds } = time;
  return {
    date,
    startInSeconds,
    locationId,
    employeeId,
    resourceIds,
    segments: segments
      ? withAddOnTime(segments, booking.addOns)
      : segmentsWith(tables, booking, { employeeId, locationId }),
  };
}

function bookingOf(visit: Visit, id: string | undefined): Booking {
  const booking = visit.own(visit.tables.bookings, id);
  visibleAppointment(visit, booking.appointmentId);
  return booking;
}
