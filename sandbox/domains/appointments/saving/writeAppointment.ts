/*
 * Creates appointments and carries later changes through to their repeats, bookings, purchase
 * orders and series. A new visit is planned, checked for taken dates and then written once per day
 * of its rule. An update first reads the series and splits the later visits into those to replace
 * and those to cancel. It then either changes the visits in place, if the pace is kept, or puts
 * the visit into a new series or none. Both ways run their refusals before the first write, and
 * both write existing visits through the same rewrite step.
 */
import { noteActivity, watchAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { stopDepositPayments } from '#sandbox/engines/orders/deposits.ts';
import {
  followAppointment,
  isFixedAgainst,
  leaveOtherCarts,
} from '#sandbox/engines/orders/followAppointment.ts';
import { storePurchaseOrder } from '#sandbox/engines/prices/appointmentCart.ts';
import { endAppointment } from '#sandbox/engines/protection/endAppointment.ts';
import { isBookedWithDoubt } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { withoutBooker } from '#sandbox/engines/calendar/withoutBooker.ts';
import { hasLeft, leaveClient, refuseUnlessClientCanLeave } from '#sandbox/engines/protection/protect.ts';
import { awaitAnew, goesOnWith, type UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import { datesOfSeries, hasSameEnd, hasSamePace, type Rule } from '#sandbox/engines/calendar/series.ts';
import { changesAppointment } from '#sandbox/engines/access/sight.ts';
import { isMoved, type PlannedVisit, refuseTakenDates } from '#sandbox/engines/calendar/takenDates.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay, readDay, todayAt } from '#sandbox/world/wallClock.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { inputForRepeat } from './inputForRepeat.ts';
import { bookedOn, readAppointment, type Wanted } from './readAppointment.ts';
import { tellingOthers } from '#sandbox/world/tellTeam.ts';
import { tellTeamOfVisit } from '#sandbox/engines/calendar/tellTeamOfVisit.ts';
import { canMove, hasBegun } from '#sandbox/engines/calendar/canMove.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Dates are written year first, so sorting them as text puts the earliest first. The appointment
 * needs at least one booking.
 */
const dateOf = (tables: Tables, { id }: Appointment) =>
  tables
    .bookingsOf(id)
    .map(({ date }) => date)
    .toSorted()[0]!;

/** Without an appointment, it is a new visit. */
function planOn(tables: Tables, wanted: Wanted, date: string, appointment?: Appointment): PlannedVisit {
  const items = wanted.itemsOn(date);
  const formers = appointment ? tables.bookingsOf(appointment.id) : [];
  // Only lines that differ from their former booking are listed as changed, so a visit that stays
  // where it is isn't held up by an overlap it already had.
  const changed = items.filter((item) =>
    isMoved(formers[item.place], bookedOn(wanted.locationId, date, item)),
  );
  return {
    locationId: wanted.locationId,
    date,
    lines: changed.map(({ line }) => line),
    all: items.map(({ line }) => line),
  };
}

/**
 * Creates, changes and removes bookings until the appointment and its purchase order match what is wanted. Remaining
 * bookings keep their ids.
 */
function writeBookings(
  tables: Tables,
  appointment: Appointment,
  wanted: Wanted,
  date: string,
  isNew = false,
) {
  const { id: appointmentId, businessId } = appointment;
  // The list is read once, before any change, because an item's place refers to this order.
  const formers = isNew ? [] : tables.bookingsOf(appointmentId);
  const items = date === wanted.date ? wanted.items : wanted.itemsOn(date);
  const kept = items.map((item) => {
    const fields = { ...bookedOn(wanted.locationId, date, item), appointmentId, businessId };
    const former = formers[item.place];
    if (former) return tables.bookings.change(former.id, fields).id;
    return tables.bookings.add({ ...fields, id: tables.bookings.newId(businessId) }).id;
  });
  // Former bookings that no item took over go. With bookings a, b and c and items at places 0 and
  // 2, a and c are changed and b is removed.
  for (const { id } of formers) if (!kept.includes(id)) tables.bookings.remove(id);
  // The cart knows its lines by item key, and new bookings have just got their ids, so the
  // purchase order can't be stored any earlier.
  const bookingIds = Object.fromEntries(items.map(({ key }, index) => [key, kept[index]!]));
  storePurchaseOrder(tables, appointment, wanted.cartOn(date), bookingIds);
}

/**
 * The given fields are spread last and win over the defaults; this is how the series, the save key
 * and the client links get in.
 */
function addAppointment(visit: Visit, wanted: Wanted, date: string, fields: Partial<Appointment>) {
  const { world, tables, workspace } = visit;
  const appointment = tables.appointments.add({
    id: tables.appointments.newId(workspace.id),
    businessId: workspace.id,
    locationId: wanted.locationId,
    clientId: wanted.clientId,
    groupId: null,
    seriesId: null,
    status: BOOKING_STATUS.UNCONFIRMED,
    statusLabelId: labelFor(tables, workspace.id, BOOKING_STATUS.UNCONFIRMED),
    note: wanted.note,
    createdAt: world.clock.now().toString(),
    version: 1,
    ...fields,
  });
  writeBookings(tables, appointment, wanted, date, true);
  noteActivity(authorOf(visit), appointment.id, { type: 'created' });
  return appointment;
}

/**
 * The number of days is stored as written, so it stays known how far the series got even when
 * visits are taken out later.
 */
const addSeries = ({ tables, workspace }: Visit, rule: Rule, dates: readonly string[]) =>
  tables.appointmentSeries.add({
    ...rule,
    startsAt: dates[0]!,
    written: dates.length,
    id: tables.appointmentSeries.newId(workspace.id),
    businessId: workspace.id,
  }).id;

export function createAppointment(
  visit: Visit,
  wanted: Wanted,
  saveKey: string,
  isConfirmed?: boolean | null,
): Appointment {
  const { date, rule } = wanted;
  const dates = rule ? datesOfSeries(date, rule) : [date];
  // Every day of the series is checked before the first one is written. The empty list says that
  // no existing appointment is being changed.
  if (!isConfirmed)
    refuseTakenDates(
      visit,
      dates.map((day) => planOn(visit.tables, wanted, day)),
      [],
    );
  const seriesId = rule && addSeries(visit, rule, dates);
  // The save key goes on the first visit alone, since it stands for the whole save.
  const first = addAppointment(visit, wanted, date, { seriesId, saveKey });
  for (const day of dates.slice(1)) addAppointment(visit, wanted, day, { seriesId });
  // One notice for the first visit: a weekly rule with three occurrences writes three appointments
  // and tells the team once.
  tellTeamOfVisit(visit.tables, authorOf(visit).tellTeam, first.id, [{ type: 'created' }]);
  return first;
}

function rewrite(visit: Visit, appointment: Appointment, wanted: Wanted, author = authorOf(visit)) {
  const { tables } = visit;
  const { locationId, clientId, date, note } = wanted;
  // This and the next line take note of the former state and return functions for the end. Called
  // after the writes instead, they would have nothing to compare with.
  const noteChanges = watchAppointment(author, appointment.id);
  const updateCarts = followAppointment(authorOf(visit), appointment);
  const formerDate = dateOf(tables, appointment);
  // The former price levels have to be collected before the bookings are rewritten, as they decide
  // below whether something was added.
  const booked = new Set(tables.bookingsOf(appointment.id).map(({ pricingLevelId }) => pricingLevelId));
  leaveClient(visit, appointment, clientId);
  writeBookings(tables, appointment, wanted, date);
  // The client has asked for more. Whoever has booked in her name isn’t told what.
  const isMore = tables.bookingsOf(appointment.id).some(({ pricingLevelId }) => !booked.has(pricingLevelId));
  // Read again, because leaving the client and writing the bookings may have changed the record
  // since it was passed in.
  const now = tables.appointments.need(appointment.id);
  if (isMore && (now.isClaimed || isBookedWithDoubt(tables, now)))
    tables.appointments.change(appointment.id, { ...withoutBooker(appointment), isClaimed: true });
  // Compares days, not times: a visit that goes from 10:00 to 11:00 on the same day isn't awaited
  // anew.
  if (dateOf(tables, appointment) !== formerDate) awaitAnew(tables, appointment.id);
  tables.appointments.change(appointment.id, {
    locationId,
    clientId,
    note,
    version: appointment.version + 1,
  });
  noteChanges();
  updateCarts();
}

/**
 * What has taken place, has reached the till or has had a deposit stays, even when its series ends before it. So does
 * what a colleague has, if the person may not change it.
 */
const canDrop = (visit: Visit, appointment: Appointment) =>
  canMove(appointment) &&
  !hasBegun(authorOf(visit), appointment) &&
  changesAppointment(visit, appointment.id) &&
  !appointment.saleId &&
  !appointment.salesOrderId &&
  !visit.tables.depositsOf(appointment.id).length;

/** Visits that are put into the calendar anew, on the same days. */
function replaceRepeats(visit: Visit, repeats: readonly Appointment[]) {
  const { tables } = visit;
  for (const appointment of repeats) {
    // Payments and carts are dealt with while the bookings and the appointment still exist; the
    // bookings then go before the appointment they point to.
    stopDepositPayments(authorOf(visit), appointment.id);
    leaveOtherCarts(authorOf(visit), [appointment.id]);
    for (const { id } of tables.bookingsOf(appointment.id)) tables.bookings.remove(id);
    tables.appointments.remove(appointment.id);
  }
}

/** Visits that the series no longer has. */
function cancelRepeats(visit: Visit, repeats: readonly Appointment[]) {
  const author = tellingOthers(authorOf(visit), []);
  for (const { id } of repeats) {
    // Taken out of the series first, so the ended visit no longer counts among its members.
    const single = visit.tables.appointments.change(id, { seriesId: null });
    // No message from here: prepareTelling in tellOfSave.ts sends one for all canceled visits
    // together.
    endAppointment(author, single, { status: 'CANCELLED', sendNotification: false });
  }
}

/**
 * Whether the appointment keeps repeating at the interval of its series. If not, its later repeats are created again.
 */
export function staysInSeries(tables: Tables, { seriesId }: Appointment, { rule }: Wanted) {
  // The end isn't looked at: a series that merely gets longer or shorter stays the same series.
  // Without a series or without a rule the answer is false.
  const series = tables.appointmentSeries.get(seriesId);
  return Boolean(series && rule && hasSamePace(series, rule));
}

/** The visits of the series in order, and those after the appointment that don't belong to it any more. */
function readSeries(visit: Visit, appointment: Appointment, wanted: Wanted, reach: UpdateType) {
  const { tables } = visit;
  const { rule } = wanted;
  const series = tables.appointmentSeries.get(appointment.seriesId);
  // An appointment without a series is treated as a series of one, so the place below is found
  // either way.
  const members = (series ? tables.appointmentsOfSeries(series.id) : [appointment])
    .map((member) => ({ member, date: dateOf(tables, member) }))
    .toSorted((a, b) => a.date.localeCompare(b.date));
  const place = members.findIndex(({ member }) => member.id === appointment.id);
  /** Without those that were given to another client: they stay theirs. */
  const membersFrom = (from: number) =>
    members.slice(from).filter(({ member }) => !hasLeft(member, appointment.clientId));
  const known = { members, place };

  if (!series || !rule || !staysInSeries(tables, appointment, wanted)) {
    // The first date is the visit itself and is left out. Without a rule there are no later days,
    // and the later visits have no new day to match.
    const later = rule ? datesOfSeries(wanted.date, rule).slice(1) : [];
    return { ...known, series, later, former: membersFrom(place + 1), kept: undefined };
  }
  // Signed: from 16 to 18 April gives 2, back from 18 to 16 April gives -2.
  const days = readDay(members[place]!.date).until(readDay(wanted.date)).days;
  const isShifted = reach !== 'on_date' && goesOnWith(authorOf(visit), appointment);
  // The start of the series moves by the same days as the visit. If the fourth visit moves by two
  // days, a start on 2 April becomes 4 April.
  const startsAt = nextDay(series.startsAt, isShifted ? days : 0);
  // Undefined means that the end hasn't changed, so no visits are added and none are canceled.
  const dates = hasSameEnd(series, rule) ? undefined : datesOfSeries(startsAt, rule, todayAt(visit));
  const { written = members.length } = series;
  // Where days were left out, a visit has another place in the series than its day.
  const hasGaps = written > members.length;
  const lastDate = dates?.at(-1) ?? '';
  // Says how many members remain. Without gaps it is the number of dates: five members and three
  // dates leave three. If the second of the five is already gone, counting to three would keep one
  // too many, so the members up to the last date are counted, which gives two.
  const count = hasGaps ? members.filter(({ date }) => date <= lastDate).length : dates?.length;
  // Never reaches back to the saved visit or those before it: with three dates and the fourth
  // visit being saved, place 3, only the fifth is cut off.
  const former = dates ? membersFrom(Math.max(count!, place + 1)) : [];
  const kept = { series, rule, days, startsAt, dates, written };
  return { ...known, series, later: [] as string[], former, kept };
}

type Series = ReturnType<typeof readSeries>;

function splitFormer(visit: Visit, { former, later }: Series) {
  // Whatever can't be dropped appears in neither list. Say a weekly series on 16, 23 and 30 April
  // and 7 May turns fortnightly from 16 April: the visit of 30 April is replaced, those of 23
  // April and 7 May are canceled. If the pace is kept there are no later days, so all that is
  // dropped is canceled.
  const dropped = former.filter(({ member }) => canDrop(visit, member));
  const isReplaced = ({ date }: Series['former'][number]) => later.includes(date);
  const appointmentsOf = (entries: Series['former']) => entries.map(({ member }) => member);
  return {
    replaced: appointmentsOf(dropped.filter(isReplaced)),
    canceled: appointmentsOf(dropped.filter((entry) => !isReplaced(entry))),
  };
}

/** The later visits that a save cancels, because the series ends before them or has another pace. */
export const repeatsToCancel = (...save: Parameters<typeof readSeries>): Appointment[] =>
  splitFormer(save[0], readSeries(...save)).canceled;

/**
 * If the pace is kept, the reached visits are rewritten in place and the function returns early.
 * Otherwise the later visits are cleared away and created again under a new series, and the old
 * one is closed.
 */
export function updateAppointment(
  visit: Visit,
  appointment: Appointment,
  wanted: Wanted,
  reach: UpdateType,
  isConfirmed?: boolean | null,
) {
  const { tables } = visit;
  // All is counted and read before anything is written: a series that is too long is refused.
  const around = readSeries(visit, appointment, wanted, reach);
  const { members, place, kept, later, former } = around;
  const { replaced, canceled } = splitFormer(visit, around);

  if (kept) {
    const { series, rule, days, startsAt, dates, written } = kept;
    // The saved visit counts whatever its state. Among five visits with place 2, "future" adds
    // places 3 and 4, "all" adds the other four, and "on_date" adds none; begun visits and those
    // of another client are passed over.
    const isReached = (member: Appointment, at: number) =>
      at === place ||
      (!hasBegun(authorOf(visit), member) &&
        !hasLeft(member, appointment.clientId) &&
        (reach === 'all' || (reach === 'future' && at > place)));
    // Cut at the number once written, not at the members present, so a day that was left out on
    // purpose isn't filled again. With three written and five dates, the last two are added.
    const added = dates?.slice(written) ?? [];
    // A repeat gets the change applied to its own bookings and keeps its distance: if the saved
    // visit moves by two days, the repeat of 23 April goes to 25 April.
    const wantedOf = (member: Appointment, date: string) => {
      if (member.id === appointment.id) return wanted;
      const input = inputForRepeat(tables, wanted.input, appointment, member, nextDay(date, days));
      return readAppointment(visit, input, tables.bookingsOf(member.id), { isRepeat: true });
    };
    // The order matters: the cart can be compared only after the visit's wanted state has been
    // read, and visits about to be canceled are sorted out before that work. A visit whose cart is
    // fixed against the change is left as it is.
    const changes = members
      .filter(
        ({ member }, at) => isReached(member, at) && canMove(member) && changesAppointment(visit, member.id),
      )
      .filter(({ member }) => !canceled.includes(member))
      .map(({ member, date }) => ({ member, theirs: wantedOf(member, date) }))
      .filter(({ member, theirs }) => !isFixedAgainst(tables, member, theirs.cartOn(theirs.date)));
    // Runs through all visits before the first rewrite, so a refusal for the last one comes before
    // anything has changed.
    for (const { member, theirs } of changes) refuseUnlessClientCanLeave(visit, member, theirs.clientId);
    if (!isConfirmed) {
      // The ids of the changing visits go along, since the times they hold now are about to be
      // written over.
      const planned = changes.map(({ member, theirs }) => planOn(tables, theirs, theirs.date, member));
      refuseTakenDates(
        visit,
        [...planned, ...added.map((date) => planOn(tables, wanted, date))],
        changes.map(({ member }) => member.id),
      );
    }
    // Has to be read before the rewrites, which may replace the former colleagues. It takes in
    // both those who had the visit and those who get it.
    const told = [...tables.bookingsOf(appointment.id), ...wanted.items.map(({ line }) => line)];
    const authorOfRepeats = tellingOthers(
      authorOf(visit),
      told.map(({ employeeId }) => employeeId),
    );
    // Passing undefined makes rewrite fall back on its default author, so the saved visit is told
    // in the ordinary way and the repeats through the other author.
    for (const { member, theirs } of changes)
      rewrite(visit, member, theirs, member.id === appointment.id ? undefined : authorOfRepeats);
    // If the end hasn't changed, the count of written days stays too.
    tables.appointmentSeries.change(series.id, { ...rule, startsAt, written: dates?.length ?? written });
    cancelRepeats(visit, canceled);
    for (const date of added) addAppointment(visit, wanted, date, { seriesId: series.id });
    return;
  }

  const { series } = around;
  const { rule } = wanted;
  /** Nobody comes twice on a day on which a visit stays, because it has been paid ahead for example. */
  const staying = former.filter(
    ({ member, date }) => later.includes(date) && canMove(member) && !replaced.includes(member),
  );
  // If 23 and 30 April are wanted and the visit of 23 April has a deposit, that one stays and only
  // 30 April is added.
  const added = later.filter((day) => !staying.some(({ date }) => date === day));
  refuseUnlessClientCanLeave(visit, appointment, wanted.clientId);
  if (!isConfirmed) {
    const planned = [planOn(tables, wanted, wanted.date, appointment)];
    refuseTakenDates(
      visit,
      [...planned, ...added.map((date) => planOn(tables, wanted, date))],
      [appointment, ...replaced, ...canceled].map(({ id }) => id),
    );
  }
  // Collected before the old visits are removed, since their dates are read from their bookings.
  // If the visit goes to another client, the links of the former one aren't carried over.
  const linksOn = new Map(
    hasLeft(appointment, wanted.clientId)
      ? []
      : replaced.map((one) => [dateOf(tables, one), one.clientLinks] as const),
  );
  replaceRepeats(visit, replaced);
  cancelRepeats(visit, canceled);
  // What stays behind may come after this visit: another client’s, for example.
  const last = members.findLast((entry, at) => at !== place && !former.includes(entry));
  // The old series now ends with the last visit it keeps. If the second of three weekly visits
  // from 16 April is saved, that is 16 April. The count of occurrences is cleared, so the date
  // alone sets the end.
  if (series && last) tables.appointmentSeries.change(series.id, { endsAt: last.date, occurrences: null });
  // Counts all later days, including those on which a visit stays, because these visits join the
  // new series below.
  const seriesId = rule && addSeries(visit, rule, [wanted.date, ...later]);
  // The new series is set first and the changed record passed on, so rewrite already works with
  // the appointment as a member of it.
  rewrite(visit, tables.appointments.change(appointment.id, { seriesId }), wanted);
  for (const { member } of staying) tables.appointments.change(member.id, { seriesId });
  // A day on which no visit was replaced has no links to take over.
  for (const date of added) addAppointment(visit, wanted, date, { seriesId, clientLinks: linksOn.get(date) });
}
