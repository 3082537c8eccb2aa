/**
 * Lists two operation names, performanceDashboard and performanceDashboardLayout, under the key
 * ACCESS_REPORTS.
 */
export default { ACCESS_REPORTS: ['performanceDashboard', 'performanceDashboardLayout'] };
