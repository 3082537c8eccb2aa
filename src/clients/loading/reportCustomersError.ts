import { __ } from '#src/clients/texts.ts';
import { type ErrorExtra, type ErrorTags, reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';

const usualMessage = () => __('Oops, something went wrong!');

/** For a failure that its view shows by itself. Monitoring hears only of what is no failed request. */
export function noteCustomersError(error?: unknown, message = usualMessage()) {
  if (error && !('status' in Object(error))) reportError(error, { message }, { area: 'customers' });
  console.error(error);
}

/** Tells the person, too. */
export function reportCustomersError(error?: unknown, message = usualMessage()) {
  noteCustomersError(error, message);
  toastService.addErrorToast(offlineText(error) ?? message);
}

/** Tells the person and, whatever the failure, monitoring. */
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
