// What self-employed people sell is theirs. Cards pay it into their own wallets, and the rest is in the salon's till until
// the next pay run.
import type { Sale } from '#sandbox/model/sales.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import { isLateTip, ownersIn, sharesOf, type SoldLine } from '#sandbox/engines/wallets/whoseMoney.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

/** Includes agreements that have ended: what was sold under them stays that person's. */
const sellersOf = (tables: Tables, businessId: string) =>
  new Map(
    tables
      .merchantAgreementsOf(businessId)
      .map(({ merchantProviderId, employeeId }) => [merchantProviderId, employeeId]),
  );

/** Whether somebody gets all that was paid for a line, and so no commission on it. */
export function isTheirOwn(tables: Tables, sale: Sale): (line: SoldLine) => boolean {
  const sellers = sellersOf(tables, sale.businessId);
  if (!sellers.size) return () => false;
  const ownerOf = ownersIn(tables, sale);
  return (line) => {
    const { ownerId, employeeId } = ownerOf(line);
    return ownerId !== null && sellers.get(ownerId) === employeeId;
  };
}

/** Whether part of a payment went into this person's own wallet. */
export function isOwnTaking(tables: Tables, payment: Payment, employeeId: string): boolean {
  const sellers = sellersOf(tables, payment.businessId);
  return (
    sellers.size > 0 &&
    sharesOf(tables, payment).some(
      ({ isInWallet, ownerId }) => isInWallet && sellers.get(ownerId!) === employeeId,
    )
  );
}

type Held = Pick<PayLine, 'employeeId' | 'amount' | 'name'> & {
  type: 'COMMISSIONS' | 'TIPS';
  lineKey: string;
};

/** What the salon's till holds of a sale for those who have sold it, line by line. A refund takes it off. */
export function heldOf(tables: Tables, sale: Sale): Held[] {
  const sellers = sellersOf(tables, sale.businessId);
  if (!sellers.size) return [];
  const { places, items, tips, receiptNumber } = sale;
  const ownerOf = ownersIn(tables, sale);
  const lines = [
    ...items.map((item) => ({
      type: 'COMMISSIONS' as const,
      lineKey: item.id,
      name: item.name,
      amount: item.gross,
      ownerId: ownerOf(item).ownerId,
      isLater: false,
    })),
    ...tips.map((tip, index) => ({
      type: 'TIPS' as const,
      lineKey: String(index),
      name: receiptNumber,
      amount: tip.amount,
      ownerId: ownerOf(tip).ownerId,
      isLater: isLateTip(tip) && !sale.originalSaleId,
    })),
  ].filter(({ ownerId }) => ownerId !== null);
  if (!lines.length) return [];
  const payments = tables.paymentsOfSale(sale.id).filter(({ status }) => status === 'COMPLETED');
  return [...Map.groupBy(lines, ({ ownerId, isLater }) => `${ownerId} ${isLater}`).values()].flatMap(
    (own) => {
      const { ownerId, isLater } = own[0]!;
      const held = payments
        .filter(({ isPostTip = false }) => isPostTip === isLater)
        .flatMap((payment) => sharesOf(tables, payment))
        .filter((share) => share.ownerId === ownerId && !share.isInWallet);
      const parts = shareOut(
        addUp(held, places),
        own.map(({ amount }) => amount),
        places,
      );
      return own.map(({ type, lineKey, name }, index) => ({
        type,
        lineKey,
        name,
        employeeId: sellers.get(ownerId!)!,
        amount: parts[index]!,
      }));
    },
  );
}
