/**
 * Lists the two dashboard queries under the right they need.
 */
export default { ACCESS_REPORTS: ['getDashboard', 'getStatDashboard'] };
