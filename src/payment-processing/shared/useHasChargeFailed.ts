import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { payments_chargeFailure } from './platformPayments.graphql.ts';

/** Whether something that the platform charges by itself could last not be paid. */
export function useHasChargeFailed(): boolean {
  const { data, lastData, reload } = useNewestQuery(payments_chargeFailure, {});
  useTableChanges(['messageAccounts'], reload);
  return (data ?? lastData)?.hasChargeFailed ?? false;
}
