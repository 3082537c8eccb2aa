import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { payments_chargeFailure } from './platformPayments.graphql.ts';

/** Whether the platform's last automatic charge failed. */
export function useHasChargeFailed(): boolean {
  const { data, reload } = useNewestQuery(payments_chargeFailure, {});
  useTableChanges(['messageAccounts'], reload);
  return data?.hasChargeFailed ?? false;
}
