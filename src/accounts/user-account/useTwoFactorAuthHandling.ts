/*
 * Turns an API error into two-factor state. An error asking for the second factor carries a run
 * token, which is stored and makes `showTwoFactorAuth` true. An invalid-token error clears the
 * stored token and shows a toast. Any other error changes nothing and is handed back to the
 * caller.
 */
import { useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { API_ERROR_CODES } from '#src/core/json-api/errorTexts.ts';
import { getApiErrorMeta, hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';

type Demand = Partial<Record<'2FaRequired' | '2faRequired', { twoFactorRunToken?: string }>>;

export function getTwoFactorRunTokenFromError(error: unknown): string | null {
  const details = getApiErrorMeta<Demand>(error, API_ERROR_CODES.TWO_FACTOR_REQUIRED);
  // Accepts either spelling of the key and gives null if no token came along.
  return (details?.['2FaRequired'] ?? details?.['2faRequired'])?.twoFactorRunToken || null;
}

export const isTwoFactorTokenInvalidError = (error: unknown) =>
  hasApiErrorCode(error, API_ERROR_CODES.TWO_FACTOR_TOKEN_INVALID);

/** The run that a rejected request has opened. While there is one, the page shows `TwoFactorAuth`. */
export function useTwoFactorAuthHandling() {
  const [twoFactorAuthToken, setTwoFactorAuthToken] = useState<string | null>(null);

  /** False leaves it to the caller to report a failure. */
  function handleTwoFactorAuthError(error: unknown): boolean {
    const token = getTwoFactorRunTokenFromError(error);
    if (!token && !isTwoFactorTokenInvalidError(error)) return false;
    // With an invalid-token error `token` is null here, so this also closes a dialog that was open
    // for the ended run.
    setTwoFactorAuthToken(token);
    if (!token) toastService.addErrorToast(__('Two-factor authentication token expired. Please try again.'));
    return true;
  }

  return {
    twoFactorAuthToken,
    showTwoFactorAuth: twoFactorAuthToken !== null,
    handleTwoFactorAuthError,
    handleTwoFactorAuthClose: () => setTwoFactorAuthToken(null),
    setTwoFactorAuthToken,
  };
}
