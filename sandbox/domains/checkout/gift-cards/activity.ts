/*
 * Rebuilds a gift card's history as one list, latest first. Ledger movements are walked with a
 * running balance, which shows when a redemption has used up the card; events, a withdrawal and
 * the expiry then add entries of their own. The list is derived anew on each call, and the ids are
 * prefixed by source so that entries from different tables don't collide.
 */
import { refundedValueOf } from '#sandbox/engines/prepaid/refundedValue.ts';
import { endOfDay, latestFirst, withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { GiftCard } from '#sandbox/model/soldPrepaid.ts';
import type { WireRow } from '#src/core/wire.ts';
import { addAmounts, compareAmounts } from '#src/localisation/money/money.ts';
import type { Till } from '#sandbox/world/author.ts';

type Entry = WireRow<'gift-card-activities'>;

/** A gift card's activity, from its ledger, its events, its sale and its expiry date. */
export function giftCardActivityOf(till: Till, card: GiftCard): Entry[] {
  const { tables } = till;
  const saleFacts = (saleId: string | null | undefined) => {
    const sale = tables.sales.get(saleId);
    return sale && { saleId: sale.id, receiptNumber: sale.receiptNumber };
  };
  // Carried from one movement to the next, so the result relies on the ledger running from oldest
  // to newest: 50, -20 and -30 give balances of 50, 30 and 0.
  let balance = '0';
  const moved = tables
    .giftCardMovementsOf(card.id)
    .map(({ id, amount, reason, paymentId, employeeId, at }): Entry & { isLast?: boolean } => {
      balance = addAmounts(balance, amount);
      // The sign is dropped because the activity type tells the direction: '-20.00' becomes
      // '20.00'.
      const common = { id: `line-${id}`, createdAt: at, employeeId, amount: amount.replace('-', '') };
      if (reason === 'sold' && card.voucherName)
        return { ...common, activityType: 'migrated_from_voucher', voucherName: card.voucherName };
      if (reason === 'sold') return { ...common, activityType: 'sold', ...saleFacts(card.saleId) };
      // A movement caused by a void has no receipt of its own.
      const sale = reason === 'void' ? undefined : saleFacts(tables.payments.get(paymentId)?.saleId);
      // Anything else that adds value counts as a top-up, including a positive movement from a
      // void, which then has no receipt.
      if (isPositive(amount)) return { ...common, activityType: 'topped_up', ...sale };
      // Refunds made after this movement are left out, so they don't change how an earlier
      // redemption is shown.
      const refunds = tables.refundsOf(card.saleId).filter(({ createdAt }) => createdAt <= at);
      // The comparison is with the refunded value, not with zero: if that is 20, a redemption that
      // leaves a balance of 20 already uses up the card.
      const isLast = compareAmounts(balance, refundedValueOf(tables, card, refunds)) <= 0;
      return { ...common, activityType: 'redeemed', ...sale, isLast };
    });
  const entries: Entry[] = [
    ...moved.flatMap(({ isLast, ...entry }): Entry[] =>
      isLast
        ? [entry, { id: `${entry.id}-last`, activityType: 'fully_redeemed', createdAt: entry.createdAt }]
        : [entry],
    ),
    ...tables
      .giftCardEventsOf(card.id)
      .map(({ id, type, at, clientId, businessId: _businessId, giftCardId: _giftCardId, ...details }) => ({
        ...details,
        id: `event-${id}`,
        activityType: type,
        createdAt: at,
        customerId: clientId,
      })),
  ];
  const withdrawal = withdrawalOf(tables, card);
  if (withdrawal)
    entries.push({
      id: `withdrawn-${card.id}`,
      activityType: withdrawal.reason,
      createdAt: withdrawal.at,
      employeeId: withdrawal.employeeId,
    });
  // The entry is dated at the end of the last valid day in the business's own time, not at the
  // moment of asking.
  if (valuableStatusOf(till, card) === 'expired')
    entries.push({
      id: `expired-${card.id}`,
      activityType: 'expired',
      createdAt: endOfDay(tables, card.businessId, card.expiresOn!),
    });
  return latestFirst(entries);
}
