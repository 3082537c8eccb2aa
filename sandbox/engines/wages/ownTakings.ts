// Card payments for self-employed people go into their own wallet, so only the rest of what they earn is owed.
import { walletsPaidBy } from '#sandbox/engines/wallets/cardMoney.ts';
import { addUp } from '#sandbox/engines/sales/refundable.ts';
import { walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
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
  const own = merchantIdsOf(tables, payment.businessId, employeeId).map((id) => walletIdOf('merchant', id));
  return own.length > 0 && walletsPaidBy(tables, payment).some((id) => own.includes(id));
}

interface Sold {
  /** The merchant chosen as the seller. */
  merchantId?: string | null;
  /** A tip that was given after the sale, with a payment of its own. */
  isPostTip?: boolean;
}

/** What is owed of a tip or a commission, if anything. A refund takes back the same part of it. */
export function lessOwnTakings(
  tables: Tables,
  line: PayLine,
  { merchantId, isPostTip = false }: Sold,
): PayLine[] {
  const { employeeId, saleId } = line;
  const { id, businessId, originalSaleId, places } = tables.sales.need(saleId);
  if (merchantId && !merchantIdsOf(tables, businessId, employeeId).includes(merchantId)) return [line];
  const payments = tables
    .paymentsOfSale(originalSaleId ?? id)
    .filter((payment) => payment.status === 'COMPLETED' && Boolean(payment.isPostTip) === isPostTip);
  const own = payments.filter((payment) => isOwnTaking(tables, payment, employeeId));
  if (!own.length) return [line];
  const part = 1 - Number(addUp(own, places)) / Number(addUp(payments, places));
  const amount = roundAmount(multiplyAmount(line.amount, part), places);
  return Number(amount) ? [{ ...line, amount }] : [];
}
