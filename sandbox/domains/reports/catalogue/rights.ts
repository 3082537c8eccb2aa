/**
 * Names the operations in graphql.ts that demand ACCESS_REPORTS.
 */
export default {
  ACCESS_REPORTS: [
    'addToFavourites',
    'deleteFromFavourites',
    'getAllFolders',
    'getFolder',
    'getReportGroups',
  ],
};
