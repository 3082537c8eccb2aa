import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { enrichStatement, groupByMonth, type StatementResource } from './statements.ts';
import { readMonthlyStatements } from './walletsApi.ts';

export function useMerchantId() {
  const { merchantProviderId } = useOwnAccount();
  return merchantProviderId ? String(merchantProviderId) : undefined;
}

/** One entry for each statement of the person's own merchant account. */
export function useMerchantFeeMonths() {
  const merchantId = useMerchantId();
  const today = useSelector(providerSelectors.providerMoment)().toPlainDate();
  const { data, error, isLoading, retry } = useNewestRead(merchantId, async (id) => {
    const { body } = await readMonthlyStatements<{ data: StatementResource[] }>({
      __pid: id,
      updateStore: false,
    });
    return body.data;
  });
  useEffect(() => {
    if (error) reportAndToastError(error, __('Invoices and fees could not be fetched'));
  }, [error]);
  return {
    loading: isLoading,
    months: data?.map((resource) => enrichStatement(resource, today)) ?? [],
    hasFailed: Boolean(error),
    reload: retry,
  };
}

export function useMerchantMonthlyStatements() {
  const { months, ...reading } = useMerchantFeeMonths();
  return { ...reading, statements: groupByMonth(months) };
}

export type Reading = Omit<ReturnType<typeof useMerchantFeeMonths>, 'months'>;
