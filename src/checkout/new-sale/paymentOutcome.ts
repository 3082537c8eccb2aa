import { ORDER_ERROR_CODES } from '#src/checkout/wire.ts';

interface PaidOrder {
  status: string;
  saleId: string | null;
  intendedTransactions: readonly unknown[];
  transactions: readonly { status: string }[];
}

export const runningPaymentOf = <Payment extends { status: string }>(order: {
  transactions: readonly Payment[];
}) => order.transactions.find(({ status }) => status === 'PROCESSING' || status === 'PENDING_AUTHORIZATION');

/** A cart that is being paid is about to be replaced, so what it shows in the meantime isn't announced. */
export const amountAnnouncement = (order: PaidOrder) =>
  order.saleId || runningPaymentOf(order) ? 'off' : 'polite';

type PaymentOutcome = 'sold' | 'running' | 'saved' | 'changed' | 'failed' | 'unknown';

/** The result of a payment. It depends on the order's state afterwards, since the answer may have been lost. */
export function getPaymentOutcome(
  before: PaidOrder,
  after: PaidOrder | null,
  failure?: { code?: string },
): PaymentOutcome {
  if (!after) return 'unknown';
  // Another desk's payment may have completed the sale. Payments planned here haven't been taken.
  if (failure?.code === ORDER_ERROR_CODES.ORDER_CHANGED) return 'changed';
  // A visit that is paid ahead has no sale before its day.
  if (after.saleId || after.status === 'COMPLETED') return 'sold';
  if (runningPaymentOf(after)) return 'running';
  if (!failure) return 'saved';
  const hasMovedOn = before.status !== 'OPEN' || after.transactions.length > before.transactions.length;
  return after.status === 'OPEN' && !after.intendedTransactions.length && hasMovedOn ? 'saved' : 'failed';
}
