/*
 * Reads reviews and their replies from the store's tables. wrapSelectors turns functions of a
 * session into selectors that components call with the state. The full review and the single-reply
 * selector share `replyTo`, so they can't disagree on whether a review is answered.
 */
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { REVIEW_STATUS } from '#src/clients/wire.ts';
import type { Session } from '#src/core/store/Session.ts';
import { AppointmentReviewReply, AppointmentReviewSearchResult } from './AppointmentReview.ts';
import { Booking } from './Booking.ts';
import { CustomerV2 } from './CustomerV2.ts';

/** None if the newest answer says so: a colleague may have deleted a reply that still lies in the tables. */
const replyTo = (session: Session, reviewId: string) =>
  session.get(AppointmentReviewSearchResult, reviewId)?.status === REVIEW_STATUS.NOT_REPLIED
    ? undefined
    : session.all(AppointmentReviewReply).find(({ review }) => review === reviewId);

export const appointmentReviewSelectors = wrapSelectors({
  /** Null until all related records have loaded. */
  getAppointmentReviewById: (session, id: string) => {
    // The review comes first because it holds the ids of the other three; without it they are
    // looked up with undefined.
    const review = session.get(AppointmentReviewSearchResult, id);
    const customer = session.get(CustomerV2, review?.customer);
    const booking = session.get(Booking, review?.booking);
    const location = session.get(Location, review?.location);
    // The reply isn't among the conditions: an unanswered review is complete, with `reply`
    // undefined.
    if (!review || !customer || !booking || !location) return null;
    const { rating, originalRating, createdAt, updatedAt, status, text, originalText } = review;
    // The client's name is put together from the review's own fields, while the id comes from the
    // client record. The two names can therefore differ.
    return {
      rating,
      originalRating,
      createdAt,
      updatedAt,
      status,
      text,
      originalText,
      privateReplyAvailable: review.privateReplyAvailable,
      customer: {
        id: customer.id,
        name: fullNameOf({ firstName: review.customerFirstName, lastName: review.customerLastName }),
      },
      booking: { id: booking.id, reference: review.appointmentRef },
      location: { id: location.id, name: teamNameOf(location) },
      reply: replyTo(session, id),
    };
  },
  getAppointmentReviewReply: replyTo,
  // Keyed by review id, for callers that look up many reviews at once.
  getAppointmentReviewDict: (session) =>
    Object.fromEntries(session.all(AppointmentReviewSearchResult).map((review) => [review.id, review])),
});
