import { AppointmentReviewReply } from '#src/clients/shared/AppointmentReview.ts';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

type ReplyAttributes = Pick<AppointmentReviewReply, 'text' | 'displayAs' | 'visibleFor'>;

export const appointmentReviewReplyPayload = (
  attributes: ReplyAttributes & { appointmentReviewId?: string },
) => ({
  data: { type: 'appointmentReviewReply', attributes },
});

export const { deleteAppointmentReviewReply } = bindDispatchers(
  store,
  createOrmActions({
    deleteAppointmentReviewReply: (session, replyId: string) =>
      session.delete(AppointmentReviewReply, replyId),
  }),
);

export const saveReply = (reviewId: string, replyId: string | undefined, attributes: ReplyAttributes) =>
  replyId
    ? legacyCustomersApi.updateAppointmentReviewReply(replyId, appointmentReviewReplyPayload(attributes))
    : legacyCustomersApi.createAppointmentReviewReply(
        appointmentReviewReplyPayload({ ...attributes, appointmentReviewId: String(reviewId) }),
      );

export async function removeReply(replyId: string) {
  await legacyCustomersApi.deleteAppointmentReviewReply(replyId);
  deleteAppointmentReviewReply(replyId);
}
