/*
 * Turns an error from a checkout request into a monitoring report and an error toast, and reads
 * the server's code from a GraphQL error. The handler object stays the same between renders until
 * `area` changes, so effects and callbacks can depend on it.
 */
import type { CombinedError } from '@urql/core';
import { useMemo } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';

/** Why the server refused: one of `ORDER_ERROR_CODES`, or "FORBIDDEN". */
export const getOrderErrorCode = (error: CombinedError | null | undefined) =>
  error?.graphQLErrors[0]?.extensions.code as string | undefined;

export function useCheckoutErrorHandler(area = 'checkout') {
  return useMemo(
    () => ({
      /** Does nothing for a result without an error. */
      handleError({ error }: { error?: unknown }, texts: { defaultToast: string; sentryMessage: string }) {
        if (!error) return;
        reportError(error, { message: texts.sentryMessage }, { area });
        // If `offlineText` has a text for this error, it takes the place of the caller's default.
        toastService.addErrorToast(offlineText(error) ?? texts.defaultToast);
      },
    }),
    [area],
  );
}
