/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: [
    'Partners_employee',
    'Partners_employees',
    'GET /api/employee-avatars',
    'GET /api/employees',
    'GET /api/employees-with-deleted',
    'GET /api/employees/:id',
  ],
  'whose it is': ['Merchants_signedMerchantAgreements', 'Merchants_terminateMerchantAgreement'],
  'CAN_CHECKOUT_SALES or INVOICES or EMPLOYEES or MANAGE_MERCHANT_AGREEMENTS': [
    'Merchants_merchantAgreements',
  ],
};
