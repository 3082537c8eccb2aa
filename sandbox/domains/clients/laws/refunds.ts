// What regulars have bought is refunded, in part or as a whole, or voided.
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, pounds, sumOf, total } from '#sandbox/laws/numbers.ts';
import { OWNER } from '#sandbox/laws/Salon.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { refundItems } from '#src/checkout/refund/refund.graphql.ts';
import { offeredMethodsOf, shareRefund } from '#src/checkout/refund/refundMethods.ts';
import type { Regulars } from './regulars.ts';

/**
 * Gives back what was sold earlier, or voids it. A recent sale that isn't voided is picked from
 * the shared list, and what can still be refunded is read anew before one piece, an amount or
 * everything goes back. Afterwards the sale and its refunds are read again, to tell whether the
 * sale counts as undone. Voiding goes backwards: the last refund that stands goes first, and the
 * sale itself only when none is left. With nothing to give back, an action gives nothing.
 */
export function refundsOf({ salon, random, desk, saleSince, keysOf }: Regulars): Record<string, Action> {
  const { tables, graphql } = salon;
  const { below, pick } = random;

  /** Gives pieces back, and with all of them also tips and service charges. */
  async function refundPieces(saleId: string, left: RefundableFragment, isAll: boolean) {
    // One entry for each unit, so that a single one of several equal units can be picked: an item
    // with 2 units gives 2 pieces.
    const pieces = left.items.flatMap(({ id, units }) =>
      units.map(({ number, amount }) => ({ id, number, amount: cents(amount) })),
    );
    if (!pieces.length) return false;
    const back = isAll ? pieces : [pick(pieces)];
    const extras = isAll ? sumOf(left.serviceCharges) + cents(left.tips) : 0;
    const methods = offeredMethodsOf(left);
    const [method] = methods;
    // The first method offered is preferred, and the amount is shared out over the methods from
    // there. Only shares of other methods are listed below, which are told apart by identity, so
    // the shares must hold the very objects that were passed in.
    const shares = shareRefund(methods, method, pounds(total(back, ({ amount }) => amount) + extras));
    const details = {
      saleId,
      seenAmount: left.amount,
      paymentMethodId: method!.id,
      employeeId: OWNER,
      reason: 'other',
      otherShares: shares
        .filter((share) => share.method !== method)
        .map((share) => ({ paymentMethodId: share.method.id, amount: share.amount })),
    };
    // Pieces go back to one entry per item: units 1 and 2 of one item and unit 1 of another become
    // two entries, with [1, 2] and [1].
    const items = [...Map.groupBy(back, ({ id }) => id)].map(([id, same]) => ({
      id,
      units: same.map(({ number }) => number),
    }));
    const serviceChargeIds = isAll ? left.serviceCharges.map(({ id }) => id) : [];
    // A new key each time makes every call a refund of its own and not a repetition of the last.
    await graphql(refundItems, {
      input: { idempotencyKey: crypto.randomUUID(), details, items, serviceChargeIds, withTips: isAll },
    });
    return true;
  }
  async function refundAmount(saleId: string, left: RefundableFragment) {
    // At least 100 cents are drawn, but never more than is left. If 2100 are drawn and 500 are
    // left, it is 500, and with a limit of 300 on the method, 300 go back.
    const amount = Math.min(cents(left.amount), 100 + below(3000));
    if (amount <= 0) return false;
    const [method] = offeredMethodsOf(left);
    await salon.refund(saleId, left.amount, method!.id, pounds(Math.min(amount, cents(method!.limit))));
    return true;
  }

  /** Whether neither money nor goods of a sale are left with anybody. */
  async function isUndone(saleId: string) {
    const standing = [tables.sales.need(saleId), ...tables.refundsOf(saleId)].filter(
      ({ voidance }) => !voidance,
    );
    // Voided sales and refunds are out already, so this reaches zero only when the standing
    // refunds outweigh exactly what the sale brought in.
    const kept = sumOf(
      standing.flatMap(({ items }) => items),
      'gross',
    );
    // A sum of zero isn't enough, since units that can still be given back are goods that are
    // still with somebody.
    const left: RefundableFragment = await salon.refundable(saleId);
    return !kept && left.items.every(({ units }) => !units.length);
  }

  async function refund(days: number, what: 'item' | 'amount' | 'all') {
    const sale = saleSince(days);
    if (!sale) return undefined;
    const left: RefundableFragment = await salon.refundable(sale.id);
    const isDone =
      what === 'amount'
        ? await refundAmount(sale.id, left)
        : await refundPieces(sale.id, left, what === 'all');
    if (!isDone) return undefined;
    // The shared list doesn't keep the order of a sale, so it comes from the table.
    const { orderId } = tables.sales.need(sale.id);
    return {
      did: `refunded: ${what}`,
      of: keysOf({ id: orderId, appointmentIds: [...sale.visits] }, sale.id),
      undone: (await isUndone(sale.id)) ? `sale ${sale.id}` : undefined,
      isVoid: true,
      leavesSessions: what === 'amount',
    };
  }

  return {
    'item refunded': () => refund(20, 'item'),
    'amount refunded': () => refund(20, 'amount'),
    'all refunded': () => refund(10, 'all'),
    async voided() {
      const sale = saleSince(2);
      if (!sale) return;
      // A sale with two standing refunds takes three of these steps until it is voided itself.
      // Only the last of them reports the sale as undone.
      const refunded = tables.refundsOf(sale.id).findLast(({ voidance }) => !voidance);
      await desk.voidSale((refunded ?? sale).id);
      const order = { id: tables.sales.need(sale.id).orderId, appointmentIds: [...sale.visits] };
      const of = keysOf(order, sale.id);
      return refunded
        ? { did: 'refund voided', of, isVoid: true, leavesSessions: true }
        : { did: 'sale voided', of, undone: `sale ${sale.id}`, isVoid: true };
    },
  };
}
