import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/payment-processing/shared/texts.ts';
import { readMonthlyStatements } from '#src/payment-processing/shared/walletsApi.ts';
import { enrichStatement, groupByMonth, type StatementResource } from './statements.ts';

export function useMerchantId() {
  const { merchantProviderId } = useOwnAccount();
  return merchantProviderId ? String(merchantProviderId) : undefined;
}

/** One entry for each statement of the person's own merchant account. */
export function useMerchantFeeMonths() {
  const merchantId = useMerchantId();
  const today = useSelector(providerSelectors.providerMoment)().toPlainDate();
  const [answer, setAnswer] = useState<{ resources: StatementResource[]; hasFailed: boolean }>();
  const loading = Boolean(merchantId) && !answer;

  useEffect(() => {
    if (!loading) return undefined;
    let isWanted = true;
    readMonthlyStatements<{ data: StatementResource[] }>({ __pid: merchantId, updateStore: false }).then(
      ({ body }) => isWanted && setAnswer({ resources: body.data, hasFailed: false }),
      (error: unknown) => {
        if (!isWanted) return;
        reportAndToastError(error, __('Invoices and fees could not be fetched'));
        setAnswer({ resources: [], hasFailed: true });
      },
    );
    return () => void (isWanted = false);
  }, [loading, merchantId]);

  return {
    loading,
    months: answer?.resources.map((resource) => enrichStatement(resource, today)) ?? [],
    hasFailed: answer?.hasFailed ?? false,
    reload: () => setAnswer(undefined),
  };
}

export function useMerchantMonthlyStatements() {
  const { months, ...reading } = useMerchantFeeMonths();
  return { ...reading, statements: groupByMonth(months) };
}

export type Reading = Omit<ReturnType<typeof useMerchantFeeMonths>, 'months'>;
