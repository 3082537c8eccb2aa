// Card payments for self-employed people go into their own wallet, so only the rest of what they earn is owed.
import { walletPartsOf } from '#sandbox/engines/wallets/cardMoney.ts';
import { earnerAmong, merchantsAt, partPaidByCard, type Sold } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';

/** Includes agreements that have ended: money paid under them stays in that wallet. */
const merchantIdsOf = (tables: Tables, businessId: string, employeeId: string) =>
  tables
    .merchantAgreementsOf(businessId)
    .filter((agreement) => agreement.employeeId === employeeId)
    .map(({ merchantProviderId }) => merchantProviderId);

/** Whether part of a payment went into this person's own wallet. */
export function isOwnTaking(tables: Tables, payment: Payment, employeeId: string): boolean {
  const own = merchantIdsOf(tables, payment.businessId, employeeId);
  return (
    own.length > 0 &&
    walletPartsOf(tables, payment, true).some(({ merchantId }) => merchantId && own.includes(merchantId))
  );
}

/** What is owed of a tip or a commission, if anything. A refund takes back the same part of it. */
export function lessOwnTakings(
  tables: Tables,
  line: PayLine,
  sold: Omit<Sold, 'employeeId'> & {
    /** A tip that was given after the sale, with a payment of its own. */
    isPostTip?: boolean;
  },
): PayLine[] {
  const { employeeId, saleId } = line;
  const sale = tables.sales.need(saleId);
  const { createdAt } = tables.sales.get(sale.originalSaleId) ?? sale;
  const merchants = merchantsAt(tables, sale.businessId, createdAt);
  const earner = merchants.size ? earnerAmong(merchants)({ ...sold, employeeId }) : undefined;
  if (!earner || earner !== merchants.get(employeeId)) return [line];
  const part = 1 - partPaidByCard(tables, sale, sold.isPostTip);
  const amount = roundAmount(multiplyAmount(line.amount, part), sale.places);
  return Number(amount) ? [{ ...line, amount }] : [];
}
