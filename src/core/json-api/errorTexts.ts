import { __ } from '#src/core/texts.ts';

export const API_ERROR_CODES = {
  TWO_FACTOR_REQUIRED: 'two-factor-required',
  TWO_FACTOR_TOKEN_INVALID: 'two-factor-token-invalid',
} as const;

export const defaultErrorText = () => __('Oops, something went wrong');

/** The message for each error code of the services. Looked up each time it is shown, to follow the language. */
export const JSON_API_ERROR_MESSAGES: Readonly<Record<string, string>> = {
  get blank() {
    return __('Please fill this in');
  },
  get required() {
    return __('Please fill this in');
  },
  get invalid() {
    return __('This isn’t valid');
  },
  get taken() {
    return __('This is already in use');
  },
  get too_long() {
    return __('This is too long');
  },
  get too_short() {
    return __('This is too short');
  },
  get 'invalid-email'() {
    return __('Please enter a valid email address');
  },
  get 'invalid-contact-number'() {
    return __('Please enter a valid phone number');
  },
  get [API_ERROR_CODES.TWO_FACTOR_TOKEN_INVALID]() {
    return __('The code isn’t right. Please try again.');
  },
};

/** For answers whose body has no message for people. */
export const STATUS_MESSAGES: Readonly<Record<number, string>> = {
  get 401() {
    return __('Please sign in again');
  },
  get 403() {
    return __('You don’t have permission to do this');
  },
  get 404() {
    return __('This no longer exists');
  },
  get 409() {
    return __('Someone else made changes in the meantime. Please reload the page.');
  },
  get 413() {
    return __('This file is too big');
  },
  get 429() {
    return __('Too many attempts. Please wait a moment and try again.');
  },
  get 503() {
    return __('The service isn’t available right now. Please try again in a few minutes.');
  },
};

/** Form field names, by the service's name for the field where the two differ. */
export const SERVER_FIELD_ERROR_MAP: Readonly<Record<string, string>> = { tax_number: 'taxNumber' };
