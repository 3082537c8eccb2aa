import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, compareAmounts } from '#src/localisation/money/money.ts';
import { usesOf } from './packageState.ts';
import { redeemedValueOf, remainingValueOf, valuableOf } from './valuables.ts';

/** Other sales have drawn on what this one sold, or on what it refunded to a gift card or voucher. */
export function hasBeenDrawnOn(tables: Tables, { id }: Sale): boolean {
  const sessionsUsed = (membershipId: string) =>
    tables
      .sessionMovementsOf(membershipId)
      .reduce((sum, { reason, quantity }) => (reason === 'bought' ? sum : sum - quantity), 0);
  return (
    [...tables.giftCardsOfSale(id), ...tables.vouchersOfSale(id)].some((valuable) =>
      isPositive(redeemedValueOf(tables, valuable)),
    ) ||
    tables.membershipsOfSale(id).some((membership) => sessionsUsed(membership.id) > 0) ||
    tables.packagesOfSale(id).some((sold) => sold.benefits.some((one) => usesOf(tables, sold, one) > 0)) ||
    tables.paymentsOfSale(id).some((payment) => {
      const valuable = valuableOf(tables, payment);
      return (
        valuable && compareAmounts(addAmounts(remainingValueOf(tables, valuable), payment.amount), 0) < 0
      );
    })
  );
}
