/*
 * Holds the addresses of the clients area, the loyalty pages and the dialogs for review replies.
 * Constants with a `:name` in them are patterns, and the functions put real values into those
 * patterns, so callers don't join the strings themselves. Most patterns grow from ROOT or LIST, so
 * changing either moves what is built on it.
 */
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = '/clients';
const LIST = `${ROOT}/list`;
const MERGE = `${LIST}/merge/:customerId`;
/**
 * Also fits the MERGE pattern, with "all" as the customerId, so a route table that holds both must
 * let this one win.
 */
const MERGE_ALL = `${LIST}/merge/all`;

export const CLIENTS_PATHS = {
  ROOT,
  LIST,
  DRAWER: '/clients/:customerId/:tab?',
  IMPORT: `${ROOT}/import`,
  MERGE_ALL,
  MERGE_GROUP: `${MERGE_ALL}/group/:groupId`,
  CONFIRM_MERGE: `${MERGE_ALL}/confirm-merge/:duplicatesCount`,
  MERGE,
  MERGE_DETAILS: `${MERGE}/details`,
  MERGE_SEARCH: `${MERGE}/search`,
} as const;

/**
 * The leading slash lets these follow a client's drawer address: "/clients/42" + "/wallet" fits
 * DRAWER with "wallet" as the tab.
 */
export const CLIENT_DRAWER_SUBPATHS = { WALLET: '/wallet', REWARDS_ACTIVITY: '/rewards-activity' } as const;

export const clientMergeGroupPath = (groupId: string) => fillPattern(CLIENTS_PATHS.MERGE_GROUP, { groupId });
export const clientConfirmMergePath = (duplicatesCount: number) =>
  fillPattern(CLIENTS_PATHS.CONFIRM_MERGE, { duplicatesCount });
export const clientMergePath = (customerId: string) => fillPattern(MERGE, { customerId });
export const clientMergeDetailsPath = (customerId: string) =>
  fillPattern(CLIENTS_PATHS.MERGE_DETAILS, { customerId });
export const clientMergeSearchPath = (customerId: string) =>
  fillPattern(CLIENTS_PATHS.MERGE_SEARCH, { customerId });
export const clientDrawerPath = (customerId: string) =>
  fillPattern(`${LIST}${DRAWER_SEGMENT}/clients/:customerId`, { customerId });

export const CLIENT_SEGMENTS_PATH = `${ROOT}/segments`;
/**
 * URLSearchParams escapes the brackets, so segment "7" gives
 * "/clients/list?client-list-segment-ids%5B0%5D=7".
 */
export const segmentMembersPath = (segmentId: string) =>
  `${LIST}?${new URLSearchParams({ 'client-list-segment-ids[0]': segmentId })}`;

const LOYALTY = `${ROOT}/loyalty`;
const LOYALTY_TABS = { POINTS: 'points', TIERS: 'tiers', REFERRALS: 'referrals' } as const;
const LOYALTY_ADD_ON = '/loyalty-add-on';
const LOYALTY_PROMO_VIDEO = '/loyalty-promo-video';

export const LOYALTY_PATHS = {
  ROOT: LOYALTY,
  TABS: LOYALTY_TABS,
  POINTS: `${LOYALTY}/${LOYALTY_TABS.POINTS}`,
  TIERS: `${LOYALTY}/${LOYALTY_TABS.TIERS}`,
  REFERRALS: `${LOYALTY}/${LOYALTY_TABS.REFERRALS}`,
  SETTINGS: '/setup/loyalty/program',
  ADD_ON: LOYALTY_ADD_ON,
  PROMO_VIDEO: LOYALTY_PROMO_VIDEO,
  ADD_ON_PROMO_VIDEO: LOYALTY_ADD_ON + LOYALTY_PROMO_VIDEO,
} as const;

export const REPLY_MODAL_KEYS = { CREATE: 'reply-to-review', EDIT: 'edit-review-reply' } as const;

/**
 * Takes the key first and the review later, so getModalRouteUrl runs when an address is asked for,
 * not on import.
 */
const overThisPage = (key: string) => (reviewId: string) =>
  getModalRouteUrl({ pattern: `/${key}/:reviewId` })({ reviewId });

export const createReviewReplyPath = overThisPage(REPLY_MODAL_KEYS.CREATE);
export const editReviewReplyPath = overThisPage(REPLY_MODAL_KEYS.EDIT);
