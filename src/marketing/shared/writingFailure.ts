/*
 * Turns a failed writing into a sentence for the person. One GraphQL error with the
 * TOO_MANY_REQUESTS detail is enough for the advice to wait; other errors get the general
 * sentence.
 */
import { CombinedError } from '@urql/core';
import { __ } from '#src/marketing/texts.ts';

export const isTooManyRequestsError = (error: unknown) =>
  error instanceof CombinedError &&
  error.graphQLErrors.some(({ extensions }) => extensions?.errorCodeDetail === 'TOO_MANY_REQUESTS');

/** Why no text came from the service that writes them. */
export const writingFailureText = (error: unknown) =>
  isTooManyRequestsError(error)
    ? __('You’ve asked for a lot of drafts in a short time. Please wait a few minutes, then try again.')
    : __('We couldn’t write the text. Please try again.');
