/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /bank/:id', 'POST /bank/:id', 'GET /pay/:token', 'POST /pay/:token'],
  everybody: ['GET /api/terminals'],
  'whose it is': ['GET /api/billings/quorvel-invoice', 'GET /api/monthly-statements'],
  EDIT_BILLING_INFO: [
    'AdyenPlatform_deleteBankAccount',
    'LegalEntities_initializeInstantBankVerification',
    'GET /api/banks',
    'GET /api/checkout-bank-accounts',
    'Payments_initializeTwoFactorAuth',
    'POST /api/checkout-bank-account-update-requests',
    'POST /api/legal-entity-documents/presign',
  ],
  CAN_CHECKOUT_SALES: [
    'Checkout_authorizePayment',
    'Checkout_repeatSale',
    'PUT /api/api/payments/pay_by_app/retry',
    'POST /services/checkout/payment-authorization-create-requests',
    'POST /services/checkout/payment-cancellations',
  ],
};
