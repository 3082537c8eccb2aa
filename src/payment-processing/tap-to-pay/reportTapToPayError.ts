import { type ErrorExtra, logError, reportError } from '#src/core/monitoring/reportError.ts';

/** The tags make these errors easy to find. Only a terminal's codes are sent, never its answer. */
export function reportTapToPayError(error: unknown, message: string, extra: ErrorExtra = {}) {
  const context = { msg: message, ...extra };
  reportError(error instanceof Error ? error : new Error(message), context, {
    tapToPayFlow: true,
    tapToPayError: typeof extra.message === 'string' ? extra.message : 'Unknown',
  });
  logError(error, context);
}
