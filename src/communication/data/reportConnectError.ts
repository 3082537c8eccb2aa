import type { CombinedError } from '@urql/core';
import { reportError, type ErrorExtra } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';

export const CONNECT_AREA = { area: 'connect-customer' };

/** Says it to the person. Monitoring hears only of what is nobody's line and no server's refusal. */
export function reportConnectError(error: unknown, toastText?: string, extra?: ErrorExtra) {
  if (toastText) toastService.addErrorToast(toastText);
  const { networkError, graphQLErrors, status } = Object(error) as Partial<CombinedError> & {
    status?: number;
  };
  const isOurs = graphQLErrors
    ? !networkError && graphQLErrors.length > 0
    : error instanceof Error && status === undefined;
  if (isOurs) reportError(error, extra, CONNECT_AREA);
}
