import { __ } from '#src/clients/texts.ts';
import { type ErrorExtra, type ErrorTags, reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';

const usualMessage = () => __('Oops, something went wrong!');

/** For errors that the view itself shows. Failed requests aren't reported to monitoring, other errors are. */
export function noteCustomersError(error?: unknown, message = usualMessage()) {
  if (error && !('status' in Object(error))) reportError(error, { message }, { area: 'customers' });
  console.error(error);
}

/** Also shows a toast. */
export function reportCustomersError(error?: unknown, message = usualMessage()) {
  noteCustomersError(error, message);
  toastService.addErrorToast(offlineText(error) ?? message);
}

/** Shows a toast, and reports every error to monitoring. */
export function reportCustomersErrorWithContext(
  error: unknown,
  given?: string,
  extra?: ErrorExtra,
  tags?: ErrorTags,
) {
  const message = given || usualMessage();
  reportError(error, { message, ...extra }, { area: 'customers', ...tags });
  toastService.addErrorToast(offlineText(error) ?? message);
}
