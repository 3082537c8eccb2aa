// A series that never ends is always in the calendar for a year ahead.
import type { Appointment, AppointmentSeries, Booking } from '#sandbox/model/appointments.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { leaveUntold } from '#sandbox/world/footprint.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { noteActivity, sendAbout } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { serviceOf, timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { daysOf, type Span } from '#sandbox/world/everyMinute.ts';
import { requestForms } from '#sandbox/engines/forms/requestForms.ts';
import { assignResources, teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { wayTo } from '#sandbox/engines/prepaid/tellMember.ts';
import { serviceItem } from '#sandbox/engines/prices/items.ts';
import { isOfferedAt } from '#sandbox/engines/menu/offers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { PriceChange } from '#src/appointments/wire.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { agreedCartOf, storePurchaseOrder } from '#sandbox/engines/prices/appointmentCart.ts';
import { withoutMissedDeals } from '#sandbox/engines/prices/deals.ts';
import { dayOfVisit } from '#sandbox/engines/prices/ledgers.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { protectRepeats } from '#sandbox/engines/protection/protectRepeats.ts';
import { isEndless, nextDatesOf, usualVisitOf } from '#sandbox/engines/calendar/series.ts';
import { takenBy } from '#sandbox/engines/calendar/takenDates.ts';
import { isEmployedOn } from '#sandbox/engines/work/employment.ts';
import { daysApart } from '#sandbox/engines/work/workingDays.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

/** A reward is good for one visit, and what is paid for ahead is worked out for each day. */
const isRepeated = ({ type }: Discount) => type !== 'REWARD' && !isPrepaidBenefit({ type });

/** At what the menu says now, unless the desk has given it a price of its own. */
function atPriceOfMenu(tables: Tables, cart: Cart, item: Item): Item {
  // Prices from the desk stay as agreed, and so do services of a bundle, whose price is that of
  // the bundle.
  if (item.manualPrice !== null || item.bundleItemId) return item;
  // An item without a parent is the service itself. Only its list price is taken from the menu,
  // and the rest stays as agreed.
  if (!item.parent) return { ...item, listPrice: serviceItem(tables, cart, item).listPrice };
  const addOn = tables.addOns.get(item.catalogId);
  // An add-on that can no longer be found keeps the price that was agreed.
  return addOn ? { ...item, listPrice: roundAmount(addOn.price, cart.places) } : item;
}

/**
 * One visit that has been added to a series.
 */
interface Repeat {
  visit: Appointment;
  /** If the menu has changed. */
  price?: PriceChange;
}

/** Copies a visit, as it was agreed, with its bookings as they are on the new day. */
function addRepeat(author: Author, visit: Appointment, planned: readonly Booking[]): Repeat {
  // The bookings planned for the new day still have the ids of the old ones. That is how the items
  // of the agreed cart find their copies, so `planned` has to come from the bookings of this same
  // visit.
  const { tables, now } = author;
  const { businessId, locationId, clientId, seriesId, note } = visit;
  // The copy starts unconfirmed and belongs to no group. It has no channel either, so it does not
  // count among the visits that clients have booked themselves.
  const appointment = tables.appointments.add({
    id: tables.appointments.newId(businessId),
    businessId,
    locationId,
    clientId,
    seriesId,
    note,
    groupId: null,
    status: 'UNCONFIRMED',
    statusLabelId: labelFor(tables, businessId, 'UNCONFIRMED'),
    createdAt: now,
    version: 1,
  });
  // From the id of an old booking to its copy.
  const copies = new Map(
    planned.map((booking) => {
      const id = tables.bookings.newId(businessId);
      // The new ids have to come after the spread, or the copy would keep those of the old
      // booking.
      return [booking.id, tables.bookings.add({ ...booking, id, appointmentId: appointment.id })];
    }),
  );
  const agreed = agreedCartOf(tables, visit);
  const repeated = agreed.items.map((item) => {
    const kept = { ...item, discounts: item.discounts.filter(isRepeated) };
    // Whether a deal still applies is judged by the copy, which is on the new day, and not by the
    // old booking.
    return withoutMissedDeals(tables, agreed, kept, copies.get(item.booked!.bookingId)!, Date.parse(now));
  });
  // Kept apart from `repeated`, which still has the old prices: the comparison below needs both.
  const items = repeated.map((item) => atPriceOfMenu(tables, agreed, item));
  // Add-ons belong to the same booking as their service and would overwrite its price with their
  // own. Services of a bundle keep the price that was copied.
  for (const { booked, parent, bundleItemId, listPrice: price } of items)
    if (!parent && !bundleItemId) tables.bookings.change(copies.get(booked!.bookingId)!.id, { price });
  // Tips and service charges belong to the visit on which they were given or added, so the copy
  // starts without them.
  const cart = {
    ...agreed,
    items,
    visitDate: dayOfVisit(planned),
    discounts: agreed.discounts.filter(isRepeated),
    serviceCharges: [],
    tips: [],
  };
  // Items keep their ids from the agreed cart, and only the bookings behind them change.
  const bookingIds = items.map(({ id, booked }) => [id, copies.get(booked!.bookingId)!.id]);
  storePurchaseOrder(tables, appointment, cart, Object.fromEntries(bookingIds));
  noteActivity({ tables, now, employeeId: null }, appointment.id, { type: 'created' });
  const added = tables.appointments.need(appointment.id);
  // Both totals leave out what is not repeated, so only the menu can make a difference. If a
  // service of 50 had 5 off as a reward and now costs 55, this compares 50 with 55, not 45 with
  // 55.
  const [from, to] = [priceCart({ ...cart, items: repeated }).total, priceCart(cart).total];
  // What a membership covers costs the same as before.
  const isAsked = from !== to && priceOfVisit(tables, added) === to;
  return { visit: added, ...(isAsked && { price: { from, to } }) };
}

/** Once the menu has changed, the client hears from when on the visits of a series cost something else. */
function tellOfPrice(world: World, { visit, price }: Repeat) {
  const client = readerOf(world.tables, visit);
  const way = wayTo(client);
  // Nobody is told if there is no client to read it, no way to reach them, or no change of price.
  if (!client || !way || !price) return;
  // The day of the first visit at the new price, from which the message says it applies.
  const date = dayOfVisit(world.tables.bookingsOf(visit.id))!;
  sendAbout(world, visit.id, client, ({ say, greet, wholeDay, price: amount }) => ({
    ...way,
    subject: say('The price of your regular appointment'),
    text: greet(
      client.firstName,
      say(
        'from $1, your regular appointment costs $2 instead of $3.',
        wholeDay(date),
        amount(price.to),
        amount(price.from),
      ),
    ),
  }));
}

/** The bookings of a visit on another day, with rooms that are free then, unless somebody has chosen them. */
function planOn(tables: Tables, locationId: string, bookings: readonly Booking[], date: string): Booking[] {
  // All bookings move by the same number of days, so a visit that is spread over several keeps its
  // gaps. From the 5th to the 12th is 7 days, and a booking on the 6th goes to the 13th.
  const days = daysApart(dayOfVisit(bookings)!, date);
  const day = openDay(tables, { locationId, date });
  // The lines are copies, so choosing other rooms below does not touch the bookings of the usual
  // visit. They keep their old ids for addRepeat.
  const items = bookings.map((booking) => ({
    service: serviceOf(tables, booking.pricingLevelId).service,
    line: { ...booking, date: nextDay(booking.date, days) },
  }));
  // Only bookings that had a room get one, and one that somebody has chosen stays even if it is
  // not free on that day. It then counts among the hindrances.
  for (const item of items)
    if (item.line.resourceIds.length && !item.line.areResourcesChosen)
      assignResources(tables, day, item, items);
  return items.map(({ line }) => line);
}

/** Whether a service is still on the menu, and whoever does it still works there on that day. */
const isStillDone = (tables: Tables, { pricingLevelId, locationId, employeeId, date }: Booking) =>
  isOfferedAt(serviceOf(tables, pricingLevelId).service, locationId) &&
  (!employeeId ||
    (teamAt(tables, locationId).some(({ id }) => id === employeeId) &&
      isEmployedOn(tables, employeeId, date)));

/**
 * Takes one coming visit as the pattern, plans it on each new date, and adds it where nothing new
 * stands in the way. Clients and team hear about it only after that, apart from dates that are
 * left out, which the team is told of at once.
 */
function continueSeries(world: World, author: Author, series: AppointmentSeries) {
  const { tables, today } = author;
  const { id, businessId } = series;
  // Any visit of the series will do to find those to come. A series without visits ends up without
  // a pattern and is left alone.
  const [member] = tables.appointmentsOfSeries(id);
  const toCome = member ? visitsToCome(world, member) : [];
  const { dates, written } = nextDatesOf(series, today);
  const usual = usualVisitOf(tables, toCome);
  // Returns before `written` is stored, so the series stays exactly as it was.
  if (!usual || !dates.length) return;

  const { locationId, clientId } = usual;
  // A series without a client goes on, as only a deleted record stops it.
  if (tables.clients.get(clientId)?.deletedAt) return;
  const bookings = tables.bookingsOf(usual.id);
  const usualDay = dayOfVisit(bookings)!;
  // Overlapping with something else is no reason to leave out a visit. `freed` names visits that
  // do not count, so that the usual one does not stand in its own way.
  const hindrancesOf = (date: string, lines: readonly Booking[], freed?: string[]) =>
    takenBy(tables, { locationId, date, lines, all: lines }, freed)
      .map(({ reason }) => reason)
      .filter((reason) => reason !== 'TAKEN');
  // Somebody who comes after the end of the shift every week will do so next year, too.
  const accepted: readonly string[] = hindrancesOf(usualDay, bookings, [usual.id]).filter(
    (reason) => reason !== 'CLOSED',
  );

  // Everybody knows that it goes on.
  leaveUntold('everybody');
  const repeats: Repeat[] = [];
  // Dates that have passed, and today, are skipped without telling the team.
  for (const date of dates.filter((day) => day > today)) {
    const planned = planOn(tables, locationId, bookings, date);
    // A date is left out for a reason that the usual visit does not have already. Being closed is
    // taken out of the accepted ones, so it hinders even if the usual day is closed, too.
    const isPossible =
      planned.every((booking) => isStillDone(tables, booking)) &&
      hindrancesOf(date, planned).every((reason) => accepted.includes(reason));
    if (isPossible) {
      repeats.push(addRepeat(author, usual, planned));
      continue;
    }
    const { timeZone } = tables.businesses.need(businessId);
    // There is no visit on this date to point to, so the team gets the usual one, with the start
    // that it would have had. Each employee is named once, and bookings without one are passed
    // over.
    author.tellTeam?.({
      type: 'appointment_left_out',
      businessId,
      locationId,
      clientId,
      appointmentId: usual.id,
      employeeIds: [...new Set(bookings.flatMap(({ employeeId }) => employeeId ?? []))],
      startsAt: planned.map((booking) => timesOf(booking, timeZone).start).toSorted()[0],
    });
  }
  // Stored even if every date was left out, so it has to come before the return below.
  tables.appointmentSeries.change(id, { written });
  const added = repeats.map(({ visit }) => visit);
  if (!added.length) return;
  // The first visit with another price, be it higher or lower. The client gets one message for all
  // of them.
  const dearer = repeats.find(({ price }) => price);
  if (dearer) tellOfPrice(world, dearer);
  // Takes the world from the author, and is passed over if the author has none.
  if (author.world) protectRepeats(author.world, usual, added);
  const office = { world, tables, workspace: tables.businesses.need(businessId) };
  requestForms(office, added, undefined, { isMailed: false });
  // Read from the tables, as the copies have ids of their own.
  const bookingIds = added.flatMap((visit) => tables.bookingsOf(visit.id).map((booking) => booking.id));
  world.publish({ table: 'bookings', businessId, ids: bookingIds });
  world.publish({ table: 'appointments', businessId, ids: added.map((visit) => visit.id) });
}

/**
 * Call it with the time that has passed since the last call, without gaps: a midnight that no span
 * covers would be missed.
 */
export function continueEndlessSeries(world: World, span: Span) {
  const { tables } = world;
  for (const business of tables.businesses.all()) {
    // Goes by the days of the business itself. A span within one day brings nothing new, while one
    // from 23:59 to 0:01 touches two days and lets the series go on.
    if (daysOf(business, span).length < 2) continue;
    const author = authorFor(world, business.id, null);
    const endless = tables.appointmentSeries.where(
      (series) => series.businessId === business.id && isEndless(series),
    );
    // Each series has its own turn, so that the work for one is not mixed with that for the next.
    for (const series of endless) world.alone(() => continueSeries(world, author, series));
  }
}
