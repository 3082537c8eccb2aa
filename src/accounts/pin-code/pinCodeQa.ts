/**
 * Holds the fixed strings that the PIN card, its tiles and its modals pass on as `qaType` or
 * `data-qa`, one group for each part of the interface, with `as const` keeping the values literal.
 */
export const PIN_CARD_QA = { ACTIONS_BUTTON: 'pin-switching-actions-button' } as const;

export const PIN_PASSWORD_QA = {
  PIN_SWITCHING_CODE_PASSWORD_MODAL: 'pin-switching-password-modal',
  SUBMIT_BUTTON: 'submit-button',
  INPUT_PASSWORD: 'input-password',
  ERROR_MESSAGE: 'error-message',
} as const;

export const PIN_CODE_QA = {
  PIN_SWITCHING_CODE_MODAL: 'pin-switching-code-modal',
  DONE_BUTTON: 'done-button',
  COPY_BUTTON: 'copy-button',
  REQUEST_BUTTON: 'request-button',
  PIN_AREA: 'pin-area',
} as const;

export const REGENERATE_PIN_QA = {
  REGENERATE_PIN_CONFIRMATION_MODAL: 'regenerate-pin-confirmation-modal',
  CONFIRM_BUTTON: 'confirm-button',
  CANCEL_BUTTON: 'cancel-button',
} as const;
