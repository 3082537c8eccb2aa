/*
 * Turns a caught value of unknown type into something a screen can act on: the first JSON:API
 * error in the response, a match against a set of codes, or a sentence to show. The code checks go
 * through `firstErrorOf`, so a value without a response body gives undefined or false instead of
 * throwing.
 */
import { __ } from '#src/accounts/texts.ts';
import type { JsonApiErrorDocument, JsonApiError } from '#src/core/json-api/jsonApiDocument.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { offlineText } from '#src/core/rest/offline.ts';

export const isBadRequestError = (error: unknown) => error instanceof ApiRequestError && error.status === 400;

export function firstErrorOf(error: unknown): JsonApiError | undefined {
  const body = (error as ApiRequestError | undefined)?.response?.body;
  return (body as Partial<JsonApiErrorDocument> | null | undefined)?.errors?.[0];
}

export const firstErrorCode = (error: unknown) => firstErrorOf(error)?.code;

/**
 * An error without a code matches nothing, because the listed values are strings.
 */
export const isErrorCodeOf = (error: unknown, codes: Record<string, string>) =>
  Object.values(codes).some((code) => code === firstErrorCode(error));

/** For a failure that isn't the person's fault, over REST or GraphQL. */
export function describeFailure(error: unknown): string {
  const offline = offlineText(error);
  if (offline) return offline;
  // A plain `Error` has neither mark, so it gets the second text although it has no response
  // either.
  const isUnanswered =
    error instanceof Error && (error instanceof ApiRequestError || 'networkError' in error);
  return isUnanswered && !(error as { response?: unknown }).response
    ? __('We couldn’t reach Quorvel. Check your connection and try again.')
    : __('Something went wrong on our end. Please try again.');
}
