/**
 * Keeps the demo's addresses in one place, so that the routes registered in module.ts and the
 * links built elsewhere agree. A parameter ending in a question mark may be left out.
 */
export const DEMO_PATH = '/dev/gallery/shell';
export const CALENDARS_PATH = `${DEMO_PATH}/calendars`;
export const FORM_PATH = `${DEMO_PATH}/form`;

export const CLIENT_DRAWER = '/demo-client/:clientId/:tab?';
export const VISIT_DRAWER = '/demo-visit/:visitId';

export const LISTS_PATH = '/dev/gallery/lists';
export const BRACKET_LIST_PATH = `${LISTS_PATH}/brackets`;
export const LIST_PARTS_PATH = `${LISTS_PATH}/parts`;
export const ROW_DRAWER = '/demo-row/:rowId';
export const FEED_PATH = '/dev/gallery/feed-drawer';
export const FEED_DRAWER = '/demo-feed/:tab?';
