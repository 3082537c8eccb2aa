/**
 * Ties the three report exports to a condition naming two rights.
 */
export default {
  'ACCESS_REPORTS and CAN_EXPORT_REPORTS': ['exportReport', 'exportReportToEmail', 'exportReportV2'],
};
