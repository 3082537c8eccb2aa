/*
 * Reads monthly statements and prepares them for the fee views. A merchant id becomes the question
 * for useFeeMonths, which enriches each resource with what depends on today's date;
 * useMerchantMonthlyStatements then groups the result by month. Loading, failure and retry travel
 * beside the entries through each step.
 */
import { useEffect } from 'react';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { useToday } from '#src/core/entities/today.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { enrichStatement, groupByMonth, type StatementResource } from './statements.ts';
import { readMonthlyStatements } from './walletsApi.ts';

export function useMerchantId() {
  const { merchantProviderId } = useOwnAccount();
  return merchantProviderId ? String(merchantProviderId) : undefined;
}

/** One entry for each statement: those of a merchant account, or of the business. Without a question there are none. */
export function useFeeMonths(whose: { merchantId?: string } | undefined) {
  const today = useToday();
  // The business reads long dates, such as April 3, 2025; a merchant account gets the default
  // format.
  const dateFormat = whose?.merchantId ? undefined : 'longDateFormat';
  const { data, error, isLoading, retry } = useNewestRead(whose, async ({ merchantId }) => {
    const { body } = await readMonthlyStatements<{ data: StatementResource[] }>({
      __pid: merchantId,
      updateStore: false,
    });
    return body.data;
  });
  // Depends on the error alone, so rendering again with the same one doesn't repeat the toast.
  useEffect(() => {
    if (error) reportAndToastError(error, __('Invoices and fees could not be fetched'));
  }, [error]);
  return {
    loading: isLoading,
    months: data?.map((resource) => enrichStatement(resource, today, dateFormat)) ?? [],
    hasFailed: Boolean(error),
    reload: retry,
  };
}

/** The statements of the person's own merchant account. */
export function useMerchantFeeMonths() {
  const merchantId = useMerchantId();
  // Without an id this must be undefined and not an empty object, which would ask for the
  // business's statements instead.
  return useFeeMonths(merchantId ? { merchantId } : undefined);
}

export function useMerchantMonthlyStatements() {
  const { months, ...reading } = useMerchantFeeMonths();
  return { ...reading, statements: groupByMonth(months) };
}

export type Reading = Omit<ReturnType<typeof useFeeMonths>, 'months'>;
