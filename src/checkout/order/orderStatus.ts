// The status of an order, from its payments and items.

interface Transaction {
  status: string;
  /**
   * A missing amount becomes NaN, which is not below zero, so such a transaction does not count as
   * a refund.
   */
  amount?: string;
}

interface Paid {
  status: string;
  saleId: string | null;
  deposits: readonly unknown[];
  transactions: readonly Transaction[];
}

export type OrderDisplayStatus = 'DRAFT' | 'CANCELLED' | 'REFUNDED' | 'FULLY_PAID' | 'PART_PAID' | 'UNPAID';

/**
 * A refund counts once it is completed: "-10.00" with the status FAILED is ignored.
 */
const hasRefund = ({ transactions }: Paid) =>
  transactions.some(({ status, amount }) => status === 'COMPLETED' && Number(amount) < 0);
/**
 * Looks at the status alone and so would accept a refund too; both callers test hasRefund first.
 */
const hasPayment = ({ transactions }: Paid) => transactions.some(({ status }) => status === 'COMPLETED');

/**
 * The order of the checks decides: an open order is a DRAFT whatever has been paid or refunded.
 */
export function getOrderDisplayStatus(
  order: Paid & { leftToPay: string; intendedTransactions: readonly unknown[] },
): OrderDisplayStatus {
  const { status, saleId, leftToPay, intendedTransactions, deposits } = order;
  if (status === 'OPEN') return 'DRAFT';
  if (status === 'CANCELLED') return 'CANCELLED';
  if (hasRefund(order)) return 'REFUNDED';
  // One intended transaction or deposit is enough to keep a settled sale from FULLY_PAID.
  if (saleId && Number(leftToPay) <= 0 && !intendedTransactions.length && !deposits.length)
    return 'FULLY_PAID';
  return hasPayment(order) ? 'PART_PAID' : 'UNPAID';
}

/** Here a refund outranks the cancellation. */
export function getOrderBadgeStatus(order: Paid): OrderDisplayStatus {
  if (hasRefund(order)) return 'REFUNDED';
  if (order.status === 'CANCELLED') return 'CANCELLED';
  // A deposit is enough for PART_PAID, while a completed payment counts only as long as the order
  // has no sale.
  return order.deposits.length || (hasPayment(order) && !order.saleId) ? 'PART_PAID' : 'UNPAID';
}

/**
 * Accepts a type with or without the "_FEE" ending; a null order gives false for both kinds.
 */
export function getOrderFeeKinds(order: { items: readonly { type: string }[] } | null) {
  const has = (fee: string) =>
    Boolean(order?.items.some(({ type }) => type === fee || type === `${fee}_FEE`));
  return { isNoShowFee: has('APPOINTMENT_NO_SHOW'), isCancellationFee: has('APPOINTMENT_CANCELLATION') };
}

/** A client may have several cards, so the failed one is identified by its transaction. */
export function getFailedCardOnFilePayment(
  order: {
    transactions: readonly Record<'status' | 'amount' | 'paymentMethodType' | 'description', string>[];
  } | null,
) {
  const failed = order?.transactions.findLast(
    ({ status, paymentMethodType }) => status === 'FAILED' && paymentMethodType === 'QUORVEL_PAY',
  );
  // An empty description becomes null, so callers have one value to test for.
  return failed ? { amount: Number(failed.amount), formattedCardDetails: failed.description || null } : null;
}

const PAYMENT_METHOD_SLUGS = new Map([
  ['CASH', 'cash'],
  ['QUORVEL_PAY', 'card-on-file'],
  ['MANUAL_CARD_ENTRY', 'manual-card-entry'],
  ['PAY_BY_LINK', 'pay-by-link'],
  ['PAY_BY_QR', 'qr-code'],
  ['TAP_TO_PAY', 'tap-to-pay'],
  ['TERMINAL', 'terminal'],
]);

/**
 * Gives undefined for a type that is not in the map.
 */
export const getPaymentMethodSlug = (type: string) => PAYMENT_METHOD_SLUGS.get(type);
