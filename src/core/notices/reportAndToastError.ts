import type { ReactNode } from 'react';
import { reportError, type ErrorTags } from '#src/core/monitoring/reportError.ts';
import { toastService } from './toastService.ts';

// A service that refuses is part of a normal day; only what nobody foresaw is worth a report.
const isAnswer = (error: unknown) =>
  typeof error === 'object' && error !== null && 'status' in error && error.status;

/** Tells the user that something failed, and monitoring why. */
export function reportAndToastError(error: unknown, message?: ReactNode, tags?: ErrorTags) {
  if (error && !isAnswer(error)) reportError(error, {}, tags);
  console.error(error);
  toastService.addErrorToast(message);
}

/** For the end of a promise: `.catch(appErrorHandler({ toastMessage: __('Could not load taxes') }))`. */
export const appErrorHandler =
  ({ toastMessage }: { toastMessage?: ReactNode } = {}) =>
  (error: unknown) =>
    reportAndToastError(error, toastMessage);

/**
 * One toast for how a write ended. The promise is passed on, failure included, so that whoever started the write
 * knows, too.
 */
export function withOutcome<T>(
  write: Promise<T>,
  { done, failed }: { done: ReactNode; failed: ReactNode },
): Promise<T> {
  write.then(
    () => toastService.addSuccessToast(done),
    (error) => reportAndToastError(error, failed),
  );
  return write;
}
