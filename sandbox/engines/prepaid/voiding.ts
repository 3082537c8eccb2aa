/*
 * Finds out whether what a sale handed out has been used since, which matters before the sale is
 * voided. `hasBeenDrawnOn` goes through the gift cards, vouchers, memberships and packages it
 * sold, and stops at the first that others have used. For a refund, `isSpentAgain` also compares
 * what it gave back with what is left now, and `balanceBehind` supplies the balance where money
 * was returned. Nothing is written here.
 */
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keptByDrafts, sessionsFor } from '#sandbox/engines/prices/ledgers.ts';
import { findBenefit } from '#sandbox/engines/prices/packageBenefits.ts';
import { methodIdOf, wayOf } from '#sandbox/engines/payments/paymentKinds.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { creditLeftOf } from './paying.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
import { packageUsesOf, sessionsUsedOf } from './uses.ts';
import { redeemedValueOf, remainingValueOf, valuableOf } from './valuables.ts';

/**
 * Uses are stored as negative quantities, so subtracting gives a positive count: lines of -1 and
 * -2 make 3.
 */
const usedIn = (lines: readonly { quantity: number }[]) =>
  lines.reduce((sum, { quantity }) => sum - quantity, 0);

/** Other sales have drawn on what this one sold, or on what it has refunded. */
export function hasBeenDrawnOn(tables: Tables, sale: Sale): boolean {
  const { id } = sale;
  return (
    [...tables.giftCardsOfSale(id), ...tables.vouchersOfSale(id)].some((valuable) =>
      isPositive(redeemedValueOf(tables, valuable)),
    ) ||
    tables.membershipsOfSale(id).some((membership) => {
      // Sessions that the sale itself used don't stand in its way. If it sold a membership and
      // used one session at once, a total of 1 is fine and 2 means another sale took part. Its
      // "bought" lines are left out because they add sessions.
      const own = tables.sessionMovementsOf(membership.id).filter((line) => line.sourceId === id);
      return sessionsUsedOf(tables, membership) > usedIn(own.filter(({ reason }) => reason !== 'bought'));
    }) ||
    tables.packagesOfSale(id).some((sold) => {
      const own = tables.benefitMovementsOf(sold.id).filter((line) => line.saleId === id);
      return packageUsesOf(tables, sold) > usedIn(own);
    }) ||
    (sale.originalSaleId !== null && isSpentAgain(tables, sale))
  );
}

/** Whether voiding this refund would leave a negative balance, because what it returned was used again. */
function isSpentAgain(tables: Tables, { id, items }: Sale): boolean {
  // Each membership discount counts as one session, and items with a quantity of 0 are skipped.
  const sessions = items
    .filter(({ quantity }) => quantity)
    .flatMap(({ discounts }) => discounts.filter(({ type }) => type === 'PAID_PLAN_INSTANCE'));
  const uses = items
    .flatMap((item) => tables.benefitMovementsOfItem(item.id))
    .filter(({ saleId }) => saleId === id);
  return (
    [...Map.groupBy(sessions, (session) => session.id)].some(([membershipId, { length }]) => {
      const membership = tables.memberships.need(membershipId);
      const left = sessionsFor(tables, { clientId: membership.clientId }, membership);
      return left < length || withdrawalOf(tables, membership) !== null;
    }) ||
    [...Map.groupBy(uses, ({ benefitId }) => benefitId)].some(([benefitId, lines]) => {
      const { sold, benefit } = findBenefit(tables, benefitId);
      // Uses that drafts have set aside are no longer free. With 3 left and 2 of them kept, a
      // refund that returned 2 can't be voided.
      const kept = keptByDrafts(tables, { clientId: sold.clientId }, 'PACKAGE_BENEFIT', benefitId);
      const left = usesLeftOf(tables, sold, benefit) - kept;
      const isShort = left < lines.reduce((sum, { quantity }) => sum + quantity, 0);
      return isShort || withdrawalOf(tables, sold) !== null;
    }) ||
    [
      ...Map.groupBy(tables.paymentsOfSale(id), (payment) => methodIdOf(wayOf(tables, payment))).values(),
    ].some((alike) => {
      // Payments to the same card are checked together, since they share one balance. Refunds are
      // negative: two of -6 against 10 would each fit, but together they leave -2. Payments
      // without such a balance are passed over.
      const balance = balanceBehind(tables, alike[0]!);
      return balance !== undefined && Number(addAmounts(balance, ...alike.map(({ amount }) => amount))) < 0;
    })
  );
}

function balanceBehind(tables: Tables, payment: Payment) {
  // What had paid a deposit goes back onto it, too.
  const way = wayOf(tables, payment);
  if (way.paymentMethodType === 'QUORVEL_CREDIT')
    return creditLeftOf(tables, tables.platformCredits.need(way.paymentMethodId));
  // A withdrawn card has a balance of 0, so any refund onto it comes out negative. Other ways to
  // pay give undefined.
  const valuable = valuableOf(tables, way);
  return valuable && remainingValueOf(tables, valuable);
}
