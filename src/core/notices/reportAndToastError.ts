import type { ReactNode } from 'react';
import { reportError, type ErrorTags } from '#src/core/monitoring/reportError.ts';
import { isWrittenAgain } from '#src/core/rest/joinedWrites.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { queueToast, takeBackErrorToast, toastService } from './toastService.ts';

// Refusals by a service are normal; only unexpected failures are worth a report.
const isAnswer = (error: unknown) =>
  typeof error === 'object' && error !== null && 'status' in error && error.status;

/** Tells the person that something failed, and reports the cause to monitoring. */
export function reportAndToastError(error: unknown, message?: ReactNode, tags?: ErrorTags) {
  if (isWrittenAgain()) return;
  const offline = offlineText(error);
  if (error && !offline && !isAnswer(error)) reportError(error, {}, tags);
  console.error(error);
  if (offline) queueToast({ kind: 'error', content: offline, failed: message });
  else toastService.addErrorToast(message);
}

/** For the end of a promise: `.catch(appErrorHandler({ toastMessage: __('Could not load taxes') }))`. */
export const appErrorHandler =
  ({ toastMessage }: { toastMessage?: ReactNode } = {}) =>
  (error: unknown) =>
    reportAndToastError(error, toastMessage);

interface Outcomes {
  done: ReactNode;
  /** Leave this out where the failure shows elsewhere, such as at a form's field. */
  failed?: ReactNode;
}

/**
 * Shows one toast for the result of a write, replacing the one from the last attempt. Returns the same promise, so that
 * the caller also learns of a failure.
 */
export function withOutcome<Write extends Promise<unknown>>(write: Write, { done, failed }: Outcomes): Write {
  if (failed) takeBackErrorToast(failed);
  write.then(
    () => toastService.addSuccessToast(done),
    (error: unknown) => failed && reportAndToastError(error, failed),
  );
  return write;
}
