import { CombinedError } from '@urql/core';
import { TIMESHEET_ERRORS } from '#src/team/wire.ts';

const firstErrorOf = (error: unknown) =>
  error instanceof CombinedError ? error.graphQLErrors[0] : undefined;

/** The clock action was refused, because the device isn't near the location. */
export const isTooFarError = (error: unknown) => firstErrorOf(error)?.message === TIMESHEET_ERRORS.TOO_FAR;

/** The error from the service, with its `extensions`. */
export function getOriginalError(error: unknown) {
  const first = firstErrorOf(error);
  return first?.originalError ?? first;
}

/** How many metres the device was away, when that is why a clock action has been refused. */
export function refusedDistance(error: unknown): number | undefined {
  const { message, extensions } = (error ?? {}) as { message?: string; extensions?: Record<string, unknown> };
  return message === TIMESHEET_ERRORS.TOO_FAR ? Number(extensions?.distanceMeters) : undefined;
}

export const isAtWorkElsewhere = (error: unknown) =>
  firstErrorOf(error)?.message === TIMESHEET_ERRORS.ACTIVE_EXISTS;
