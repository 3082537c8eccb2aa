/*
 * Builds the addresses of the two review reply dialogs and names the access keys for reviews.
 */
import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';

/** Who answers reviews must be able to find them. */
export const REVIEWS_ACCESS = { keys: ['marketing', 'appointment_review_reply'], any: true } as const;

export const REPLY_MODAL_KEYS = { CREATE: 'reply-to-review', EDIT: 'edit-review-reply' } as const;

/**
 * The key fixes the pattern, such as `/reply-to-review/:reviewId`; the returned function fills in
 * the review's id.
 */
const overThisPage = (key: string) => (reviewId: string) =>
  getModalRouteUrl({ pattern: `/${key}/:reviewId` })({ reviewId });

export const createReviewReplyPath = overThisPage(REPLY_MODAL_KEYS.CREATE);
export const editReviewReplyPath = overThisPage(REPLY_MODAL_KEYS.EDIT);
