/** These names are used in the address. */
export const TRANSFER_WIZARD_STEPS = {
  SEND_MONEY: 'send-money',
  REVIEW_TRANSFER: 'review-transfer',
  TRANSFER_COMPLETED: 'transfer-completed',
  SELECT_ACCOUNT_FROM_STEP: 'account-from-step',
  SELECT_ACCOUNT_TO_TYPE_STEP: 'account-to-type-step',
  SELECT_ACCOUNT_TO_STEP: 'account-to-step',
  TWO_FACTOR_AUTH: 'two-factor-auth',
} as const;

/** Between what kinds of accounts money moves. */
export const TRANSFER_ACCOUNT_TYPES = {
  EMPLOYEE: 'employee',
  EMPLOYEE_OR_LOCATION: 'employee-or-location',
  LOCATION: 'location',
  BANK_ACCOUNT: 'bankAccount',
  CREDIT_CARD: 'creditCard',
  PERSONAL_TO_MERCHANT: 'personal-to-merchant',
  MERCHANT_TO_PERSONAL: 'merchant-to-personal',
} as const;
