/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: [
    'Partners_employee',
    'Partners_employees',
    'GET /api/employee-avatars',
    'GET /api/employees',
    'GET /api/employees-with-deleted',
    'GET /api/employees/:id',
    'GET /api/v2/employees',
  ],
  EMPLOYEES: [
    'GET /api/v2/employees/:id',
    'POST /api/v2/employees',
    'PATCH /api/v2/employees/:id',
    'POST /api/employee-photos/presign',
    'POST /api/employee-archive-requests',
    'POST /api/employee-deletion-requests',
    'POST /api/employee-invitation-requests',
    'POST /api/employee-restore-requests',
    'PATCH /api/employees/:id/place',
  ],
  'whose it is': ['Merchants_signedMerchantAgreements', 'Merchants_terminateMerchantAgreement'],
  'CAN_CHECKOUT_SALES or INVOICES or EMPLOYEES or MANAGE_MERCHANT_AGREEMENTS': [
    'Merchants_merchantAgreements',
  ],
};
