/**
 * Puts the operation `applyFilters` under the right `ACCESS_REPORTS`.
 */
export default { ACCESS_REPORTS: ['applyFilters'] };
