export default { CAN_EXPORT_REPORTS: ['exportReport', 'exportReportToEmail'] };
