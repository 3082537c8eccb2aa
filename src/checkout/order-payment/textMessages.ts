/*
 * Holds the texts for a refused text message code and the request that sends a code again. The
 * request goes through API actions that are bound to the store once, when the module loads.
 */
import { __ } from '#src/checkout/texts.ts';
import { JSON_API_ERROR_MESSAGES } from '#src/core/json-api/errorTexts.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

export const TEXT_MESSAGE_CODE_FORM_NAME = 'quorvel-code';
export const RESEND_CODE_COUNTDOWN = { MAX_SECONDS: 59, TIMEOUT: 1000 };

/**
 * The keys are compared with the error codes as they arrive, so renaming one sends its code to the
 * default text.
 */
export const TEXT_MESSAGE_CODE_ERRORS = {
  DEFAULT: () => __('Failed to authorize the transaction'),
  EXPIRED_AUTHORIZATION_CODE: () => __('Text message code you entered is expired.'),
  INVALID_AUTHORIZATION_CODE: () => __('Text message code you entered is invalid.'),
  TRANSACTION_NOT_FOUND: () => __('Authorization in progress'),
};

/**
 * The map holds the table's own entries only, so a code such as “constructor” gets the default
 * text and not an inherited member.
 */
export const describeCodeError = (code = '') =>
  (new Map(Object.entries(TEXT_MESSAGE_CODE_ERRORS)).get(code) ?? TEXT_MESSAGE_CODE_ERRORS.DEFAULT)();

/**
 * Unlike describeCodeError, this gives null for an unknown or empty code, so the caller needs a
 * text of its own.
 */
export const getErrorCodeMessage = (code = '') =>
  (Object.hasOwn(JSON_API_ERROR_MESSAGES, code) && JSON_API_ERROR_MESSAGES[code]) || null;

/**
 * Drops whitespace first, so 600 12 34 gives 1234. Other separators stay and count: 12-34 gives
 * 2-34. No number gives an empty text.
 */
export const phoneNumberLastDigits = (number?: string | null) =>
  (number ?? '').replaceAll(/\s/g, '').slice(-4);

/**
 * The action's name is built from the key and the operation, which is why the call below starts
 * with “update”.
 */
const legacyPointOfSalesApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          resendMarketplaceTokenSms: { url: 'api/payments/pay_by_app/retry', operations: ['single-update'] },
        },
        { rootUrl: serviceAt('LEGACY_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'legacy-point-of-sales-api',
  ),
);

/** Sends a waiting payment's code or link once more. */
export const resendMarketplaceTokenSms = (token: string) =>
  legacyPointOfSalesApi.updateResendMarketplaceTokenSms({
    data: { type: 'marketplace-payment-tokens', attributes: { token } },
  });
