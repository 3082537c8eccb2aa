import type { CombinedError } from '@urql/core';
import { reportError, type ErrorExtra } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';

export const CONNECT_AREA = { area: 'connect-customer' };

/** Monitoring hears of every error except lost connections and refusals by the server. */
export function isForMonitoring(error: unknown): boolean {
  const { networkError, graphQLErrors, status } = Object(error) as Partial<CombinedError> & {
    status?: number;
  };
  if (graphQLErrors) return !networkError && graphQLErrors.length > 0;
  return error instanceof Error && status === undefined;
}

/** Shows the error to the person, and reports it if it is one for monitoring. */
export function reportConnectError(error: unknown, toastText?: string, extra?: ErrorExtra) {
  if (toastText) toastService.addErrorToast(offlineText(error) ?? toastText);
  if (isForMonitoring(error)) reportError(error, extra, CONNECT_AREA);
}
