/*
 * Prints the problem as it came, but reports it as an `Error`, because only an `Error` gives the
 * entry a stack.
 */
import { type ErrorExtra, type ErrorTags, reportError } from './reportError.ts';

const toError = (problem: unknown): Error => {
  if (problem instanceof Error) return problem;
  return new Error(typeof problem === 'string' ? problem : JSON.stringify(problem));
};

/** For failures that didn't stop anybody. */
export function warnAndReport(problem: unknown, extra?: ErrorExtra, tags?: ErrorTags) {
  console.warn(problem);
  reportError(toError(problem), extra, tags);
}
