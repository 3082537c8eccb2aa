/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /pay/:token', 'POST /pay/:token'],
  everybody: ['GET /api/terminals'],
  'whose it is': ['GET /api/billings/quorvel-invoice', 'GET /api/monthly-statements'],
  CAN_CHECKOUT_SALES: [
    'Checkout_authorizePayment',
    'Checkout_repeatSale',
    'PUT /api/api/payments/pay_by_app/retry',
    'POST /services/checkout/payment-authorization-create-requests',
    'POST /services/checkout/payment-cancellations',
  ],
};
