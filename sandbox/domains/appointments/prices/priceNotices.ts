// Why a visit costs more than was agreed, and from when on its series does.
import { agreedCartOf, cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { dayOfVisit, isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import { findBenefit } from '#sandbox/engines/prices/packageBenefits.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { coversOn, isPrepaidBenefit, keptForVisits, usesIn } from '#sandbox/engines/prices/setAside.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { datesOfSeries, type Rule } from '#sandbox/engines/calendar/series.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Discount } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';

/**
 * Looks at the whole cart and at each line, so a discount on two lines is returned twice. Manual
 * and predefined discounts drop out unless they are marked `isUnchecked`.
 */
const heldIn = ({ items, discounts }: Cart) =>
  [...discounts, ...items.flatMap((item) => item.discounts)].filter(
    (discount) => isPrepaidBenefit(discount) || discount.type === 'REWARD' || discount.isUnchecked,
  );

/**
 * Returns the last day as the first ten characters of a timestamp, or as the membership’s
 * `validUntil`. A reward without expiry, and any other type, has no last day, which leads
 * explainLoss to its general sentence.
 */
function termsOf(tables: Tables, { id, type }: Discount) {
  if (type === 'REWARD') return { isPaused: false, lastDay: tables.rewards.need(id).expiresAt?.slice(0, 10) };
  if (type === 'PACKAGE_BENEFIT') {
    const { pausedAt, expiresAt } = findBenefit(tables, id).sold;
    return { isPaused: pausedAt !== null, lastDay: expiresAt.slice(0, 10) };
  }
  if (type !== 'PAID_PLAN_INSTANCE') return { isPaused: false };
  const { status, validUntil } = tables.memberships.need(id);
  return { isPaused: status === 'PAUSED', lastDay: validUntil };
}

function explainLoss({ tables, words }: Visit, lost: Discount, date: string) {
  // A pause is named before an end, even if both apply. Days are compared as text, which works for
  // year-month-day: a last day of 2026-04-15 is before a visit on 2026-04-16, whereas one on the
  // same day is not.
  const { isPaused, lastDay } = termsOf(tables, lost);
  if (isPaused) return words.say('“$1” is paused and doesn’t pay for this visit.', lost.name);
  return lastDay && lastDay < date
    ? words.say('“$1” ends before this visit.', lost.name)
    : words.say('“$1” has been used up or is no longer valid.', lost.name);
}

const sayFrom = ({ words, workspace }: Visit, date: string, total: string) =>
  words.say('From $1, visits in this series cost $2.', words.date(date), words.money(total, workspace));

/** None if there are too many: the save says so. */
function datesPlanned(first: string, rule: Rule): string[] {
  try {
    return datesOfSeries(first, rule);
  } catch (error) {
    // Only a Refusal means that the rule can’t be planned. Any other error goes on to the caller.
    if (error instanceof Refusal) return [];
    throw error;
  }
}

/** For a series that isn't booked yet: from when on nothing pays any more for what is covered on its first day. */
export function noticesForSeries(visit: Visit, cart: Cart, first: string, rule: Rule): string[] {
  const { tables } = visit;
  const covered = cart.items.filter(({ discounts }) => discounts.some(isPrepaidBenefit));
  // What this visit itself has set aside is left out, since the loop below counts its lines anew.
  // The filter also makes a new array, which the loop may add to.
  const kept = keptForVisits(tables, cart.clientId).filter(
    ({ bookingId }) => tables.bookings.need(bookingId).appointmentId !== cart.visitId,
  );
  // Without a covered line there is nothing to lose, so the dates aren’t even worked out.
  for (const date of covered.length ? datesPlanned(first, rule) : []) {
    const covers = coversOn(tables, { ...cart, id: null }, date);
    const open = covered.filter((item) => {
      const cover = covers.find(
        ({ discount, left, isFor }) =>
          isFor(item) && !item.declined?.includes(discount.id) && usesIn(kept, discount).length < left,
      );
      // Each cover found is noted as a use at once, so that later lines and later dates see it. If
      // `left` is 2 and usesIn already finds 1, this line still passes (1 < 2), and the next finds
      // 2 < 2 false and stays open. The dates must therefore be gone through in order.
      if (cover) kept.push({ discount: cover.discount, bookingId: item.id, date });
      return !cover;
    });
    if (!open.length) continue;
    // Only the open lines lose their prepaid benefits. Their other discounts stay, and so does
    // everything on lines that are still covered.
    const items = cart.items.map((item) =>
      open.includes(item)
        ? { ...item, discounts: item.discounts.filter((discount) => !isPrepaidBenefit(discount)) }
        : item,
    );
    // The first date with an open line ends the search, so there is at most one notice.
    return [sayFrom(visit, date, priceCart({ ...cart, items }).total)];
  }
  return [];
}

/** The first later visit of the series that nothing pays for any more, if something pays for this one. */
function dearerLater(visit: Visit, { id, seriesId, clientId }: Appointment, now: Cart) {
  const { tables } = visit;
  if (!seriesId || !now.items.some(({ discounts }) => discounts.some(isPrepaidBenefit))) return [];
  const covered = new Set(keptForVisits(tables, clientId).map(({ bookingId }) => bookingId));
  // A visit without a day gets an empty text, which sorts before any date and so never counts as
  // later.
  const dayOf = (visit: Appointment) => dayOfVisit(tables.bookingsOf(visit.id)) ?? '';
  // The sort has to come before `find`, which takes the earliest visit without a covered booking.
  // One covered booking is enough for a visit to be passed over.
  const later = tables
    .appointmentsOfSeries(seriesId)
    .filter((visit) => visit.id !== id && visit.clientId === clientId && isUnpaid(tables, visit))
    .filter((visit) => dayOf(visit) > now.visitDate!)
    .toSorted((a, b) => dayOf(a).localeCompare(dayOf(b)))
    .find((visit) => !tables.bookingsOf(visit.id).some((booking) => covered.has(booking.id)));
  if (!later) return [];
  const total = priceOfVisit(tables, later);
  // Being uncovered is not enough: a later visit that costs the same or less is not worth a
  // notice.
  if (compareAmounts(total, priceCart(now).total) <= 0) return [];
  return [sayFrom(visit, dayOf(later), total)];
}

export function priceNoticesOf(visit: Visit, appointment: Appointment): string[] {
  const { tables } = visit;
  if (!appointment.clientId || !isUnpaid(tables, appointment)) return [];
  const now = cartOfAppointment(tables, appointment);
  const held = heldIn(now);
  // Matched by type and id, not by object, because the two carts are built separately.
  const lost = heldIn(agreedCartOf(tables, appointment)).filter(
    ({ id, type }) => !held.some((one) => one.id === id && one.type === type),
  );
  const isDearer =
    compareAmounts(priceCart(now).total, priceCart(agreedCartOf(tables, appointment)).total) > 0;
  // A loss is only explained if it makes the visit dearer. A membership lost on two lines gives
  // the same sentence twice, and the Set below keeps one.
  const reasons = isDearer ? lost.map((one) => explainLoss(visit, one, now.visitDate!)) : [];
  return [...new Set(reasons), ...dearerLater(visit, appointment, now)];
}
