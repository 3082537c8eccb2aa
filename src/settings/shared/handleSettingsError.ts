import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';

interface Failure {
  status?: unknown;
  graphQLErrors?: readonly unknown[];
  networkError?: unknown;
}

/** A refusal and a lost line are part of a normal day. */
function isUnforeseen(error: unknown) {
  if (!(error instanceof Error)) return false;
  const { graphQLErrors, networkError } = error as Failure;
  return graphQLErrors ? graphQLErrors.length > 0 && !networkError : !('status' in error);
}

/** Tells the person that a write failed, and reports the error if it was unexpected. */
export function handleSettingsError(error: unknown, toastText: string, extra: Record<string, unknown> = {}) {
  toastService.addErrorToast(offlineText(error) ?? toastText);
  if (isUnforeseen(error)) reportError(error, extra, { area: 'settings' });
}
