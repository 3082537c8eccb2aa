/*
 * Reads a survey's error code out of a failed GraphQL request and maps it to the codes known here.
 */
import type { CombinedError } from '@urql/core';

export const SURVEY_ERROR = {
  SURVEY_NOT_FOUND: 'SURVEY_NOT_FOUND',
  SURVEY_EXPIRED: 'SURVEY_EXPIRED',
  SURVEY_REVOKED: 'SURVEY_REVOKED',
  SURVEY_DISMISSED: 'SURVEY_DISMISSED',
  PROVIDER_DETAILS_UNAVAILABLE: 'PROVIDER_DETAILS_UNAVAILABLE',
  /** Everything else, a line that is down included. */
  SURVEY_UNAVAILABLE: 'SURVEY_UNAVAILABLE',
} as const;
export type SurveyErrorCode = keyof typeof SURVEY_ERROR;

type Failure = Partial<Pick<CombinedError, 'networkError' | 'graphQLErrors'>>;

/**
 * Takes the first GraphQL error only, and prefers `errorCodeDetail` to `code` if it is a string. A
 * network error hides both.
 */
function codeOf({ networkError, graphQLErrors }: Failure) {
  const { errorCodeDetail, code } = graphQLErrors?.[0]?.extensions ?? {};
  return networkError ? undefined : [errorCodeDetail, code].find((text) => typeof text === 'string');
}

/**
 * `Object` turns null and undefined into an empty object, which `codeOf` can take apart without
 * throwing.
 */
export const isSurveyCompletedError = (error: unknown) =>
  codeOf(Object(error) as Failure) === 'SURVEY_COMPLETED';

/**
 * SURVEY_COMPLETED isn't in the table, so it comes out as SURVEY_UNAVAILABLE here; test for
 * completion with `isSurveyCompletedError`.
 */
export function getSurveyErrorCode(error: unknown): SurveyErrorCode | null {
  if (!error) return null;
  const code = codeOf(error as Failure);
  return Object.values(SURVEY_ERROR).find((known) => known === code) ?? SURVEY_ERROR.SURVEY_UNAVAILABLE;
}
