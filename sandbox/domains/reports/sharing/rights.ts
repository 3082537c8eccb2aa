/**
 * Puts both sharing operations under the right `ACCESS_REPORTS`.
 */
export default { ACCESS_REPORTS: ['getSharedWith', 'shareResource'] };
