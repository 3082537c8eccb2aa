import type { Appointment, AppointmentSeries, Booking } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import type { Cart, Item } from '#sandbox/model/orders.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY, nextDay } from '#sandbox/world/wallClock.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { noteActivity, watchAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { assignResources } from '#sandbox/engines/calendar/freeTimes.ts';
import { followAppointment, isFixedAgainst } from '#sandbox/engines/orders/followAppointment.ts';
import { splitOrders } from '#sandbox/engines/orders/splitOrders.ts';
import { movedByClient } from '#sandbox/engines/prices/clientsCart.ts';
import { withoutMissedDeals } from '#sandbox/engines/prices/deals.ts';
import { isPaidAhead } from '#sandbox/engines/prices/ledgers.ts';
import { hasLeft } from '#sandbox/engines/protection/protect.ts';
import { splitProtection } from '#sandbox/engines/protection/splitProtection.ts';
import { twinsIn, usualVisitOf } from '#sandbox/engines/calendar/series.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { isSameLength, segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import { changesForAuthor } from '#sandbox/engines/access/sight.ts';
import { daysApart } from '#sandbox/engines/work/workingDays.ts';
import { tellingOthers } from '#sandbox/world/tellTeam.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { canMove, hasBegun } from '#sandbox/engines/calendar/canMove.ts';
import type { Author } from '#sandbox/world/author.ts';

/** For a repeating appointment: only this one, this and those after it, or every one. */
export type UpdateType = 'on_date' | 'future' | 'all';

export interface Move {
  date: string;
  startInSeconds: number;
  locationId: string;
  employeeId: string | null;
  resourceIds: string[];
  segments: Segment[];
}

/** Whether the series goes on with the client of this visit. If not, it keeps its days when theirs move. */
export function goesOnWith(author: Pick<Author, 'tables' | 'now'>, { seriesId, clientId }: Appointment) {
  const { tables } = author;
  const toCome = tables
    .appointmentsOfSeries(seriesId ?? '')
    .filter((one) => canMove(one) && !hasBegun(author, one))
    .map((one) => ({ one, start: startOf(tables, one).epochMilliseconds }))
    .toSorted((a, b) => a.start - b.start);
  const usual = usualVisitOf(
    tables,
    toCome.map(({ one }) => one),
  );
  return !usual || !hasLeft(usual, clientId);
}

/** A client who has arrived and comes on another day hasn't arrived there. */
export function awaitAnew(tables: Tables, id: string) {
  const { businessId, status } = tables.appointments.change(id, { hasCome: undefined });
  if (status !== BOOKING_STATUS.ARRIVED && status !== BOOKING_STATUS.STARTED) return;
  const statusLabelId = labelFor(tables, businessId, BOOKING_STATUS.CONFIRMED);
  tables.appointments.change(id, { status: BOOKING_STATUS.CONFIRMED, statusLabelId });
}

/**
 * The other services of a visit that moves as a whole, as they are then: at the same distance, and in rooms that are
 * free.
 */
function takenAlong(
  tables: Tables,
  booking: Booking,
  move: Partial<Move> & Pick<Move, 'date' | 'locationId'>,
) {
  const { date, locationId, employeeId = booking.employeeId, startInSeconds = booking.startInSeconds } = move;
  const isElsewhere = locationId !== booking.locationId;
  const later = daysApart(booking.date, date) * DAY + startInSeconds - booking.startInSeconds;
  const others = tables.bookingsOf(booking.appointmentId).filter(({ id }) => id !== booking.id);
  if (!others.length || (!later && !isElsewhere)) return [];
  const day = openDay(tables, { locationId, date, excludeAppointmentId: booking.appointmentId });
  const items = others.map((other) => {
    const start = other.startInSeconds + later;
    const days = Math.floor(start / DAY);
    const time = { date: nextDay(other.date, days), startInSeconds: start - days * DAY };
    const place = isElsewhere && {
      locationId,
      employeeId,
      resourceIds: [],
      areResourcesChosen: false,
      segments: segmentsWith(tables, other, { locationId, employeeId }),
    };
    return {
      service: serviceOf(tables, other.pricingLevelId).service,
      line: { ...other, ...time, ...place },
    };
  });
  for (const item of items)
    if (isElsewhere || (item.line.resourceIds.length && !item.line.areResourcesChosen))
      assignResources(tables, day, item, items);
  return items.map(({ line }) => line);
}

/**
 * The other services of a visit in which somebody takes over who needs longer: the client can’t be in two places, so those
 * that would overlap follow later.
 */
function pushedBack(tables: Tables, booking: Booking, move: Move) {
  const keepsStart = (['date', 'startInSeconds', 'locationId'] as const).every(
    (key) => move[key] === booking[key],
  );
  const others = tables
    .bookingsOf(booking.appointmentId)
    .filter(({ id }) => id !== booking.id)
    .toSorted((a, b) => a.startInSeconds - b.startInSeconds);
  const formerEnd = booking.startInSeconds + lengthOf(booking.segments);
  let end = move.startInSeconds + lengthOf(move.segments);
  const after = others.map((other) => {
    const isLate =
      other.date === move.date && other.startInSeconds >= formerEnd && other.startInSeconds < end;
    if (!isLate) return other;
    const startInSeconds = end;
    end += lengthOf(other.segments);
    return { ...other, startInSeconds };
  });
  return keepsStart && after.some((other, index) => other !== others[index]) ? after : [];
}

/**
 * Where a booking goes, and with it the same booking of other appointments in its series. If it is its whole visit, the
 * others move as a whole, too: `rest` is what else the client has there.
 */
export function planMoves(
  author: Pick<Author, 'tables' | 'employeeId' | 'now'>,
  booking: Booking,
  move: Move,
  updateType: UpdateType,
) {
  const { tables } = author;
  const days = daysApart(booking.date, move.date);
  const isLengthSet = !isSameLength(move.segments, segmentsWith(tables, booking, move));
  // The rest of a series keeps what is its own, such as another colleague. Only rooms don't come along elsewhere.
  const shared = move.locationId === booking.locationId ? changedFields<Move>(booking, move) : move;
  const isWhole = tables.bookingsOf(booking.appointmentId).length === 1;
  return twinsOf(author, booking, updateType).map((twin) => {
    const { locationId = twin.locationId } = shared;
    // A visit that was moved alone to another location keeps who and what is there.
    const isElsewhere = twin.locationId !== booking.locationId && locationId === twin.locationId;
    const kept = isElsewhere && pick(twin, ['employeeId', 'resourceIds']);
    const place = { ...shared, ...kept, locationId, date: nextDay(twin.date, days) };
    const segments = isLengthSet ? move.segments : segmentsWith(tables, twin, { ...twin, ...place });
    const changes = { ...place, segments };
    const theirs = { ...twin, ...changes };
    const pushed = isLengthSet ? [] : pushedBack(tables, twin, theirs);
    return { twin, changes, rest: isWhole ? takenAlong(tables, twin, changes) : pushed };
  });
}

/** What a booking gets besides its new place, such as another price. It is asked before the booking moves. */
type Settle = (booking: Booking, move: Move) => Partial<Booking>;

/**
 * Moves a booking, and the same booking of other appointments in its series. Gives all that changed. Without `settle`,
 * the client keeps the agreed price.
 */
export function moveBooking(
  author: Author,
  booking: Booking,
  move: Move,
  updateType: UpdateType,
  settle: Settle = () => ({}),
): Booking[] {
  const { tables } = author;
  const plan = planMoves(author, booking, move, updateType);
  const twins = plan.map(({ twin }) => twin);
  const told = tables.bookingsOf(booking.appointmentId).map(({ employeeId }) => employeeId);
  const authorOfTwins = tellingOthers(author, [...told, move.employeeId]);
  const moved = plan.map(({ twin, changes, rest }) => {
    const { date, locationId } = changes;
    const stays = rest.length > 0 || (date === twin.date && locationId === twin.locationId);
    const mover = twin.id === booking.id ? author : authorOfTwins;
    const noteChanges = watchAppointment(mover, twin.appointmentId);
    const appointmentId = stays ? twin.appointmentId : appointmentFor(author, twin).id;
    tables.appointments.change(appointmentId, { locationId });
    const isParted = appointmentId !== twin.appointmentId;
    if (isParted) splitBundle(tables, twin, appointmentId);
    const own = isParted ? tables.bookings.change(twin.id, { appointmentId }) : twin;
    const askForParted =
      isParted &&
      splitProtection(
        author,
        tables.appointments.need(twin.appointmentId),
        tables.appointments.need(appointmentId),
      );
    const updateCarts = followAppointment(author, tables.appointments.need(appointmentId));
    for (const other of rest) tables.bookings.change(other.id, other);
    const changed = tables.bookings.change(twin.id, { ...changes, ...settle(own, { ...own, ...changes }) });
    if (changed.date !== twin.date) awaitAnew(tables, appointmentId);
    const isElsewhen = changed.date !== twin.date || changed.startInSeconds !== twin.startInSeconds;
    for (const one of isElsewhen ? [changed, ...rest] : rest) dropMissedDeals(author, one);
    if (askForParted) askForParted();
    noteChanges();
    updateCarts();
    return changed;
  });
  // A service that leaves its visit changes that one, too.
  for (const id of new Set([...twins, ...moved].map(({ appointmentId }) => appointmentId))) {
    tables.appointments.change(id, { version: tables.appointments.need(id).version + 1 });
  }
  const appointment = tables.appointments.need(booking.appointmentId);
  const series = tables.appointmentSeries.get(appointment.seriesId);
  const parted = moved.filter(({ appointmentId }, index) => appointmentId !== twins[index]!.appointmentId);
  if (series && parted.length) leaveSeries(tables, series, parted);
  else if (series && updateType !== 'on_date' && goesOnWith(author, appointment))
    tables.appointmentSeries.change(series.id, {
      startsAt: nextDay(series.startsAt, daysApart(booking.date, move.date)),
    });
  return moved;
}

/**
 * An agreed cart at the booking's new time: without the deals that aren't for it, unless money has fixed the price. A
 * client who moves the visit pays the price of its new hour.
 */
export function cartAtTimeOf(
  { tables, now, isClient }: Pick<Author, 'tables' | 'now' | 'isClient'>,
  agreed: Cart,
  booking: Booking,
) {
  const appointment = tables.appointments.need(booking.appointmentId);
  if (isPaidAhead(tables, appointment.id)) return agreed;
  const atNewTime = (item: Item): Item =>
    (isClient ? movedByClient : withoutMissedDeals)(tables, agreed, item, booking, Date.parse(now));
  const items = agreed.items.map((item) => (item.booked?.bookingId === booking.id ? atNewTime(item) : item));
  return isFixedAgainst(tables, appointment, { ...agreed, items }) ? agreed : { ...agreed, items };
}

function dropMissedDeals(author: Author, booking: Booking) {
  const { appointments, orders } = author.tables;
  const agreed = orders.get(appointments.need(booking.appointmentId).purchaseOrderId);
  const { items } = agreed ? cartAtTimeOf(author, agreed, booking) : {};
  if (items && !deepEqual(items, agreed!.items)) orders.change(agreed!.id, { items });
}

/** Services that have left their visits together continue as their own series; a single one no longer repeats. */
function leaveSeries(
  { appointments, appointmentSeries }: Tables,
  series: AppointmentSeries,
  parted: readonly Booking[],
) {
  const own = {
    ...series,
    id: appointmentSeries.newId(series.businessId),
    startsAt: parted[0]!.date,
    occurrences: series.occurrences && parted.length,
    written: parted.length,
  };
  const seriesId = parted.length > 1 ? appointmentSeries.add(own).id : null;
  for (const { appointmentId } of parted) appointments.change(appointmentId, { seriesId });
}

/**
 * Without what was given to another client, and what a colleague has whose appointments the person may not change.
 */
function twinsOf(
  author: Pick<Author, 'tables' | 'employeeId' | 'now'>,
  booking: Booking,
  updateType: UpdateType,
): Booking[] {
  const { tables } = author;
  const { seriesId, clientId } = tables.appointments.need(booking.appointmentId);
  if (!seriesId || updateType === 'on_date') return [booking];
  const visit = tables.bookingsOf(booking.appointmentId);
  return tables
    .appointmentsOfSeries(seriesId)
    .filter((one) => one.id === booking.appointmentId || !hasBegun(author, one))
    .filter((one) => canMove(one) && !hasLeft(one, clientId) && changesForAuthor(author, one.id))
    .flatMap(({ id }) => twinsIn(tables.bookingsOf(id), visit).get(booking.id) ?? [])
    .filter(({ date }) => updateType === 'all' || date >= booking.date);
}

/** One service of a longer visit that goes to another day or place becomes a visit of its own. */
function appointmentFor(author: Author, booking: Booking): Appointment {
  const { tables } = author;
  const appointment = tables.appointments.need(booking.appointmentId);
  if (tables.bookingsOf(appointment.id).length === 1) return appointment;
  const own = tables.appointments.add({
    ...appointment,
    id: tables.appointments.newId(appointment.businessId),
    version: 0,
    purchaseOrderId: undefined,
    feeOrderId: undefined,
  });
  splitOrders(tables, appointment, own, booking.id);
  noteActivity(author, own.id, { type: 'created' });
  return own;
}

/** A bundle is one visit. Once a service has left it, the others are single services too, each at its share of the price. */
function splitBundle(tables: Tables, { appointmentId, bundle }: Booking, partedId: string) {
  const parts = tables.bookingsOf(appointmentId).filter((other) => bundle && other.bundle?.id === bundle.id);
  for (const { id } of parts) tables.bookings.change(id, { bundle: undefined });
  const isPart = ({ booked }: Item) => parts.some(({ id }) => id === booked?.bookingId);
  for (const id of parts.length ? [appointmentId, partedId] : []) {
    const order = tables.orders.get(tables.appointments.need(id).purchaseOrderId);
    const items = order?.items.map((item) =>
      isPart(item) ? { ...item, bundleItemId: undefined, bundleKey: undefined } : item,
    );
    if (order) tables.orders.change(order.id, { items });
  }
}

/** A day and a time on the business's clock, from "2026-03-19T14:00" or from a moment with an offset. */
export function readStart(text: string, timeZone: string): Pick<Move, 'date' | 'startInSeconds'> | undefined {
  const isMoment = /(Z|[+-]\d\d:?\d\d)(\[.*])?$/.test(text);
  try {
    const clock = isMoment
      ? Temporal.Instant.from(text).toZonedDateTimeISO(timeZone).toPlainDateTime()
      : Temporal.PlainDateTime.from(text);
    return {
      date: clock.toPlainDate().toString(),
      startInSeconds: clock.hour * 3600 + clock.minute * 60 + clock.second,
    };
  } catch {
    return undefined;
  }
}
