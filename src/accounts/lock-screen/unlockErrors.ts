/*
 * Turns a failed unlock into one of a fixed set of messages for the keypad's heading. The texts
 * are functions, so they are translated when shown.
 */
import { firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { __ } from '#src/accounts/texts.ts';
import { UNLOCK_REFUSALS } from '#src/accounts/wire.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';

export const UNLOCK_ERRORS = {
  UNLOCK_DEFAULT: () =>
    __('There was an issue unlocking the screen. Please try again or try logging in with your email.'),
  UNLOCK_SIGNED_OUT: () => __('PIN switching session expired. Please log in with your email.'),
  UNLOCK_DISABLED_FOR_USER: () => __('PIN switching was disabled. Please log in with your email.'),
  UNLOCK_DISABLED_FOR_PROVIDER: () =>
    __('PIN switching was disabled for workspace. Please log in with your email.'),
  WRONG_PIN: () => __('That PIN isn’t right. Try again.'),
  ONLY_OWN_PIN: () =>
    __('That PIN isn’t right. Only your own PIN works here until a manager signs in on this device.'),
  // Not a result of unlockErrorOf: the lock screen sets it itself when signing out leaves the
  // screen in place.
  SIGN_OUT_FAILED: () => __('We couldn’t sign you out. Please try again.'),
};

export type UnlockError = keyof typeof UNLOCK_ERRORS;

const BY_CODE: Record<string, UnlockError> = {
  [UNLOCK_REFUSALS.WRONG_PIN]: 'WRONG_PIN',
  [UNLOCK_REFUSALS.ONLY_OWN_PIN]: 'ONLY_OWN_PIN',
  [UNLOCK_REFUSALS.DISABLED_FOR_USER]: 'UNLOCK_DISABLED_FOR_USER',
  [UNLOCK_REFUSALS.DISABLED_FOR_PROVIDER]: 'UNLOCK_DISABLED_FOR_PROVIDER',
};

/**
 * The status is checked first, so a 401 means signed out whatever code comes with it. Otherwise
 * the first error code decides, and a missing or unlisted one gives UNLOCK_DEFAULT.
 */
export const unlockErrorOf = (error: unknown): UnlockError =>
  (error as ApiRequestError).status === 401
    ? 'UNLOCK_SIGNED_OUT'
    : (BY_CODE[firstErrorCode(error) ?? ''] ?? 'UNLOCK_DEFAULT');
