/** Who may send what: see sandbox/rights.test.ts. */
export default {
  ACCESS_REPORTS: ['getPermissions', 'getReport', 'updateCustomReportConfig'],
  'INVOICES and CAN_EXPORT_REPORTS or ACCESS_OWN_SALES_INVOICES and CAN_EXPORT_REPORTS': [
    'GET /services/reports/api/reports/:type/all',
  ],
  'INVOICES or ACCESS_OWN_SALES_INVOICES': ['GET /services/reports/api/reports/:type'],
};
