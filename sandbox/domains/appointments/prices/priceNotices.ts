// Why a visit costs more than was agreed, and from when on its series does.
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { agreedCartOf, cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import { findBenefit } from '#sandbox/engines/prices/packageBenefits.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { dayOfVisit, isPrepaidBenefit, keptForVisits } from '#sandbox/engines/prices/setAside.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Discount } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';

const heldIn = ({ items, discounts }: Cart) =>
  [...discounts, ...items.flatMap((item) => item.discounts)].filter(
    (discount) => isPrepaidBenefit(discount) || discount.type === 'REWARD',
  );

function termsOf(tables: Tables, { id, type }: Discount) {
  if (type === 'REWARD') return { isPaused: false, lastDay: tables.rewards.need(id).expiresAt?.slice(0, 10) };
  if (type === 'PACKAGE_BENEFIT') {
    const { pausedAt, expiresAt } = findBenefit(tables, id).sold;
    return { isPaused: pausedAt !== null, lastDay: expiresAt.slice(0, 10) };
  }
  const { status, validUntil } = tables.memberships.need(id);
  return { isPaused: status === 'PAUSED', lastDay: validUntil };
}

function explainLoss({ tables, words }: Visit, lost: Discount, date: string) {
  const { isPaused, lastDay } = termsOf(tables, lost);
  if (isPaused) return words.say('“$1” is paused and doesn’t pay for this visit.', lost.name);
  return lastDay && lastDay < date
    ? words.say('“$1” ends before this visit.', lost.name)
    : words.say('“$1” has been used up or is no longer valid.', lost.name);
}

/** The first later visit of the series that nothing pays for any more, if something pays for this one. */
function dearerLater(
  { tables, words, workspace }: Visit,
  { id, seriesId, clientId }: Appointment,
  now: Cart,
) {
  if (!seriesId || !now.items.some(({ discounts }) => discounts.some(isPrepaidBenefit))) return [];
  const covered = new Set(keptForVisits(tables, clientId).map(({ bookingId }) => bookingId));
  const dayOf = (visit: Appointment) => dayOfVisit(tables.bookingsOf(visit.id)) ?? '';
  const later = tables
    .appointmentsOfSeries(seriesId)
    .filter((visit) => visit.id !== id && visit.clientId === clientId && isUnpaid(tables, visit))
    .filter((visit) => dayOf(visit) > now.visitDate!)
    .toSorted((a, b) => dayOf(a).localeCompare(dayOf(b)))
    .find((visit) => !tables.bookingsOf(visit.id).some((booking) => covered.has(booking.id)));
  if (!later) return [];
  const { total } = priceCart(cartOfAppointment(tables, later));
  if (compareAmounts(total, priceCart(now).total) <= 0) return [];
  const price = describeMoney(total, workspace.currencyCode);
  return [words.say('From $1, visits in this series cost $2.', words.date(dayOf(later)), price)];
}

export function priceNoticesOf(visit: Visit, appointment: Appointment): string[] {
  const { tables } = visit;
  if (!appointment.clientId || !isUnpaid(tables, appointment)) return [];
  const now = cartOfAppointment(tables, appointment);
  const held = heldIn(now);
  const lost = heldIn(agreedCartOf(tables, appointment)).filter(
    ({ id, type }) => !held.some((one) => one.id === id && one.type === type),
  );
  const isDearer =
    compareAmounts(priceCart(now).total, priceCart(agreedCartOf(tables, appointment)).total) > 0;
  const reasons = isDearer ? lost.map((one) => explainLoss(visit, one, now.visitDate!)) : [];
  return [...new Set(reasons), ...dearerLater(visit, appointment, now)];
}
