import { CombinedError } from '@urql/core';
import { TIMESHEET_ERRORS } from '#src/team/wire.ts';

const firstErrorOf = (error: unknown) =>
  error instanceof CombinedError ? error.graphQLErrors[0] : undefined;

/** The clock action was refused, because the device isn't near the location. */
export const isTooFarError = (error: unknown) => firstErrorOf(error)?.message === TIMESHEET_ERRORS.TOO_FAR;

/** As the service has sent it, with its `extensions`. */
export function getOriginalError(error: unknown) {
  const first = firstErrorOf(error);
  return first?.originalError ?? first;
}
