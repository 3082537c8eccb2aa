import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { payments_chargeFailure } from './platformPayments.graphql.ts';

/** Whether the platform's last automatic charge failed. */
export function useHasChargeFailed(): boolean {
  const { data } = useNewestQuery(payments_chargeFailure, {});
  return data?.hasChargeFailed ?? false;
}
