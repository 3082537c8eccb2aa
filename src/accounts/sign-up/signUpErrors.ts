/*
 * Turns a rejected registration into form errors, keyed by field name or by _error for the whole
 * form. The texts are functions, so they are translated when needed rather than when the module
 * loads.
 */
import { describeFailure, firstErrorOf } from '#src/accounts/auth-flow/authErrors.ts';
import { __ } from '#src/accounts/texts.ts';
import { SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

export const EMAIL_ALREADY_INVITED_TEXT = () =>
  __(
    'Sorry, this email address has already been invited to join Quorvel Partner. Please use the link provided in the Join Quorvel email.',
  );
export const EMAIL_UNSUPPORTED_CHARACTERS_TEXT = () => __('Email contains unsupported characters');

/** The form errors for a rejected registration. Without a field for the address, its error concerns the whole form. */
export function describeSignUpFailure(error: unknown, emailField: 'email' | '_error') {
  // Shared by two codes: both a taken address and a required merge mean that an account exists.
  const taken = __('An account with this email address already exists. Sign in instead.');
  const refusal = firstErrorOf(error);
  switch (refusal?.code) {
    case SIGN_UP_ERRORS.INVALID_EMAIL_CHARACTERS:
      return { [emailField]: EMAIL_UNSUPPORTED_CHARACTERS_TEXT() };
    case SIGN_UP_ERRORS.EMAIL_ALREADY_INVITED:
      return { [emailField]: EMAIL_ALREADY_INVITED_TEXT() };
    case SIGN_UP_ERRORS.EMAIL_TAKEN:
    case SIGN_UP_ERRORS.MERGE_REQUIRED:
      return { [emailField]: taken };
    case SIGN_UP_ERRORS.INVALID_TOKEN:
      return { _error: __('Your sign-up has expired. Go back and start over.') };
    default:
      // Codes are matched first, and only then the pointer to the rejected value. A refusal that
      // points anywhere else gets a general text, and an error without a source, such as a lost
      // connection, is left to describeFailure.
      if (refusal?.source?.pointer === '/data/attributes/mobile-number')
        return { mobileNumber: __('Check the phone number and its country code') };
      return {
        _error: refusal?.source
          ? __('Please make sure that provided data are correct')
          : describeFailure(error),
      };
  }
}
