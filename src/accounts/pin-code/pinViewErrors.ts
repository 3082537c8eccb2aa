/*
 * Turns a failed PIN request into a known error code or a text for the person, by comparing the
 * message of the first GraphQL error with the known codes.
 */
import type { CombinedError } from '@urql/core';
import { __ } from '#src/accounts/texts.ts';
import { PIN_VIEW_ERRORS, PIN_VIEW_WRONG_PASSWORD } from '#src/accounts/wire.ts';

export type PinViewError = (typeof PIN_VIEW_ERRORS)[keyof typeof PIN_VIEW_ERRORS];

/**
 * Functions, so each text is translated when it is shown and not when the module loads.
 */
export const PIN_VIEW_ERROR_MESSAGES: Record<PinViewError, () => string> = {
  invalid_token: () =>
    __('Cannot show your PIN. Please log in using your account, or get a new link and try again.'),
  no_pin: () => __('You have no PIN code set up yet. Ask your manager to enable PIN switching for you.'),
  unknown: () => __('An error occurred'),
};

/**
 * Gives undefined for a failure without GraphQL errors, such as a lost connection, which then
 * counts as unknown.
 */
function refusalIn(failure: unknown) {
  const first = (failure as Partial<CombinedError> | undefined)?.graphQLErrors?.[0];
  // The client wraps an error only when it comes without extensions.
  return (first?.originalError ?? first)?.message;
}

export const getPinViewErrorCode = (failure: unknown): PinViewError =>
  Object.values(PIN_VIEW_ERRORS).find((code) => code === refusalIn(failure)) ?? PIN_VIEW_ERRORS.UNKNOWN;

/**
 * Compares with the wrong-password refusal first, because the table of messages has no entry for
 * it.
 */
export const describePinViewFailure = (failure: unknown) =>
  refusalIn(failure) === PIN_VIEW_WRONG_PASSWORD
    ? __('This password is incorrect')
    : PIN_VIEW_ERROR_MESSAGES[getPinViewErrorCode(failure)]();
