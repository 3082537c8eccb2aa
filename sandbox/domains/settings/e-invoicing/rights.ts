/** Who may send what: see sandbox/rights.test.ts. */
export default {
  BUSINESS_SETTINGS: ['AccountingDocuments_eInvoicingActivity'],
  EDIT_BILLING_INFO: ['AccountingDocuments_onboardEInvoicing', 'GET /tax-office/one-time-password'],
};
