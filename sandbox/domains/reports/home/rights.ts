/**
 * Lists the home page's requests under the right `HOME`.
 */
export default {
  HOME: [
    'GET /api/appointments-activity',
    'GET /api/booking-summary-entries',
    'GET /api/dashboard-chart-data',
    'GET /services/reporting/v1/reports/top_employees',
  ],
};
