/*
 * Reads, writes and deletes the reply to a review. Requests go through the legacy API, while a
 * reply that has been read is taken from the store, so the request has to finish before the
 * selector runs.
 */
import { AppointmentReviewReply } from '#src/clients/shared/AppointmentReview.ts';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

export type ReplyAttributes = Pick<AppointmentReviewReply, 'text' | 'displayAs' | 'visibleFor'>;

export const appointmentReviewReplyPayload = (
  attributes: ReplyAttributes & { appointmentReviewId?: string },
) => ({
  data: { type: 'appointmentReviewReply', attributes },
});

/**
 * This changes the store and sends no request; `removeReply` does both.
 */
export const { deleteAppointmentReviewReply } = bindDispatchers(
  store,
  createOrmActions({
    deleteAppointmentReviewReply: (session, replyId: string) =>
      session.delete(AppointmentReviewReply, replyId),
  }),
);

/** The current reply; nothing if somebody has deleted it. */
export async function readReply(reviewId: string): Promise<ReplyAttributes | undefined> {
  // The response itself isn't used. The state is fetched after the wait, so that the selector
  // doesn't work on what was there before the request.
  await legacyCustomersApi.readAppointmentReviewList({ reviewIds: [reviewId] });
  const reply = appointmentReviewSelectors.getAppointmentReviewReply(store.getState(), reviewId);
  return reply && { text: reply.text, displayAs: reply.displayAs, visibleFor: reply.visibleFor };
}

/**
 * Without a reply id a new reply is created, and only then does the payload name the review.
 */
export const saveReply = (reviewId: string, replyId: string | undefined, attributes: ReplyAttributes) =>
  replyId
    ? legacyCustomersApi.updateAppointmentReviewReply(replyId, appointmentReviewReplyPayload(attributes))
    : legacyCustomersApi.createAppointmentReviewReply(
        appointmentReviewReplyPayload({ ...attributes, appointmentReviewId: String(reviewId) }),
      );

export async function removeReply(replyId: string) {
  // The request comes first: if it fails, the error leaves the function here and the reply stays
  // in the store.
  await legacyCustomersApi.deleteAppointmentReviewReply(replyId);
  deleteAppointmentReviewReply(replyId);
}
