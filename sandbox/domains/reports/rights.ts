/** Who may send what: see sandbox/rights.test.ts. */
export default {
  CAN_EXPORT_REPORTS: ['GET /services/reports/api/reports/:type/all'],
  INVOICES: ['GET /services/reports/api/reports/:type'],
};
