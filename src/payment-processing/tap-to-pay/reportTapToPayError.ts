import { type ErrorExtra, logError, reportError } from '#src/core/monitoring/reportError.ts';

/** Found again by its tags. A terminal's answer never goes along, only its codes. */
export function reportTapToPayError(error: unknown, message: string, extra: ErrorExtra = {}) {
  const context = { msg: message, ...extra };
  reportError(error instanceof Error ? error : new Error(message), context, {
    tapToPayFlow: true,
    tapToPayError: typeof extra.message === 'string' ? extra.message : 'Unknown',
  });
  logError(error, context);
}
