// When a service becomes a visit of its own, what the client was asked for and has paid ahead goes with the services that
// it was for.
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { agreedCartOf } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { linksOfRequest } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { splitShares } from '#sandbox/engines/wallets/splitShares.ts';
import { dividedDeposit } from '#sandbox/engines/wallets/whoseMoney.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import {
  changeDeadline,
  deadlineSinceMove,
  deadlineToCome,
  feesOfAppointment,
  sendRequest,
  standingOf,
} from './protect.ts';
import type { Author } from '#sandbox/world/author.ts';

type Shares = (amount: string) => string[];

function splitDeposits(
  { tables, now }: Pick<Author, 'tables' | 'now'>,
  [from, to]: readonly [Appointment, Appointment],
  places: number,
  { shares, halves }: Record<'shares' | 'halves', Shares>,
) {
  for (const deposit of depositsFor(tables, [from.id])) {
    const [staying, leaving] = (deposit.isPrepayment ? halves : shares)(deposit.amount);
    if (!isPositive(leaving!)) continue;
    if (!isPositive(staying!)) {
      tables.deposits.change(deposit.id, { appointmentId: to.id });
      continue;
    }
    const id = tables.deposits.newId(deposit.businessId);
    const left = { ...deposit, id, appointmentId: to.id, amount: leaving!, partOfId: deposit.id };
    const wanted = deposit.shares && dividedDeposit(tables, left, now);
    const parts = splitShares(deposit.shares, leaving!, places, wanted);
    tables.deposits.change(deposit.id, { amount: staying!, shares: parts.staying });
    tables.deposits.add({ ...left, shares: parts.leaving });
  }
}

/**
 * Call it once both visits have their services, at the agreed prices, and the returned function once they have their
 * times.
 */
export function splitProtection(
  { tables, now, world }: Author,
  from: Appointment,
  to: Appointment,
): (() => void) | undefined {
  const known = tables.appliedProtections.get(from.id);
  if (!known && !depositsFor(tables, [from.id]).length) return undefined;
  const places = placesOf(tables.businesses.need(from.businessId).currencyCode);
  const fees = [from, to].map(({ id }) => feesOfAppointment(tables, tables.appointments.need(id)));
  const totals = fees.map(({ total }) => total);
  const asked = fees.map(({ strategy, depositAmount, total }) => {
    if (strategy === 'NO_PROTECTION') return '0';
    return known?.strategy === 'CARD_CONFIRMATION' ? total : depositAmount;
  });
  // A fee that somebody has set was for the whole visit, and the policy may have changed since.
  const weights = known?.hasOwnFee || !asked.some(isPositive) ? totals : asked;
  const shares = (amount: string) => shareOut(amount, weights, places);

  const isOpen = known && standingOf(tables, known).status === 'PENDING';
  // Who has paid everything has also paid the tip and the charges.
  const agreed = [from, to].map(({ id }) => {
    const { total, totalTips } = priceCart(agreedCartOf(tables, tables.appointments.need(id)));
    return sumOf([total, totalTips], places);
  });
  const halves: Shares = (amount) => shareOut(amount, agreed, places);
  splitDeposits({ tables, now }, [from, to], places, { shares, halves });
  if (!known) return undefined;
  const [deposits, cancellationFees, noShowFees] = [
    known.depositAmount,
    known.cancellationFeeAmount,
    known.noShowFeeAmount,
  ].map(shares);
  const partOf = (side: 0 | 1): AppliedProtection => ({
    ...known,
    total: totals[side]!,
    depositAmount: deposits![side]!,
    // No fee is more than what the visit costs now.
    cancellationFeeAmount: smallerOf(cancellationFees![side]!, totals[side]!),
    noShowFeeAmount: smallerOf(noShowFees![side]!, totals[side]!),
  });
  const [stays, leaves] = weights.some(isPositive) ? weights.map(isPositive) : [true, true];
  if (stays) tables.appliedProtections.change(from.id, partOf(0));
  else tables.appliedProtections.remove(from.id);
  if (!leaves) return undefined;
  tables.appliedProtections.add({
    ...partOf(1),
    id: to.id,
    // The link that the client has is for what stays.
    ...(stays && { token: crypto.randomUUID(), sentTo: undefined }),
  });
  return () => {
    if (!world) return;
    const own = tables.appliedProtections.need(to.id);
    const promised = deadlineToCome(world, own);
    const asksAnew = stays && isOpen && linksOfRequest(tables, known).length > 0;
    const autoCancelAt = asksAnew ? (deadlineSinceMove(world, to) ?? promised) : promised;
    changeDeadline(world, to.id, autoCancelAt);
    // The client has read of one amount for everything.
    if (asksAnew) sendRequest(world, tables.appliedProtections.need(from.id));
    if (asksAnew && !sendRequest(world, own)) changeDeadline(world, to.id, null);
  };
}
