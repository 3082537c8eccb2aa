import { LINKED_SALE_PAYMENT_STATUS as STATUS } from '#src/appointments/wire.ts';
import { linkedSalesPaymentsQuery } from '#src/checkout/shared/payments.graphql.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { appointmentProtectionEnforcement } from './ending.graphql.ts';

const PAUSE = 700;
const MOST_FAILED_READS = 8;

export const RUNNING_STATUSES = [STATUS.INITIAL, STATUS.PENDING_AUTHORIZATION, STATUS.PROCESSING];

export const hasAnyStatus = (items: readonly { status: string }[], statuses: readonly string[]) =>
  items.some(({ status }) => statuses.includes(status));

const fetchLinkedSalesPayments = (saleId: string) =>
  queryAnew(linkedSalesPaymentsQuery, { saleIdOrRefundId: Number(saleId) });

/**
 * Waits for the payment of a fee. "unpaid" means that no payment is running and none was made; "unknown" that the
 * server can't be reached.
 */
export async function awaitFee(id: string, isWanted: () => boolean): Promise<'paid' | 'unpaid' | 'unknown'> {
  for (let failures = 0; failures < MOST_FAILED_READS && isWanted();) {
    const enforcement = (await queryAnew(appointmentProtectionEnforcement, { id })).data?.enforcement;
    failures = enforcement ? 0 : failures + 1;
    if (enforcement?.saleId) {
      // The sale may exist before its payment has ended. People who can't read the payments rely on the sale.
      const sales = (await fetchLinkedSalesPayments(enforcement.saleId)).data?.linkedSales ?? [];
      if (!sales.some(({ payments }) => hasAnyStatus(payments, RUNNING_STATUSES))) return 'paid';
    } else if (enforcement && !hasAnyStatus(enforcement.payments, RUNNING_STATUSES)) {
      return hasAnyStatus(enforcement.payments, [STATUS.COMPLETED]) ? 'unknown' : 'unpaid';
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
  return 'unknown';
}
