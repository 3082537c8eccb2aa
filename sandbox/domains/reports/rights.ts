/** Who may send what: see sandbox/rights.test.ts. */
export default {
  ACCESS_REPORTS: ['getPermissions', 'getReport', 'updateCustomReportConfig'],
  CAN_EXPORT_REPORTS: ['GET /services/reports/api/reports/:type/all'],
  INVOICES: ['GET /services/reports/api/reports/:type'],
};
