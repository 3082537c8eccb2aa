import type { ReactNode } from 'react';
import { reportError, type ErrorTags } from '#src/core/monitoring/reportError.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { queueToast, takeBackErrorToast, toastService } from './toastService.ts';

// A service that refuses is part of a normal day; only what nobody foresaw is worth a report.
const isAnswer = (error: unknown) =>
  typeof error === 'object' && error !== null && 'status' in error && error.status;

/** Tells the user that something failed, and monitoring why. */
export function reportAndToastError(error: unknown, message?: ReactNode, tags?: ErrorTags) {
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
  /** Left out where the failure shows elsewhere: a form has it at the field. */
  failed?: ReactNode;
}

/**
 * One toast for how a write ended, which takes the place of what the last attempt said. The promise is passed on, failure included, so that whoever started the write
 * knows, too.
 */
export function withOutcome<Write extends Promise<unknown>>(write: Write, { done, failed }: Outcomes): Write {
  if (failed) takeBackErrorToast(failed);
  write.then(
    () => toastService.addSuccessToast(done),
    (error: unknown) => failed && reportAndToastError(error, failed),
  );
  return write;
}
