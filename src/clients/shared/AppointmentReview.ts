import type { REVIEW_REPLY_DISPLAY_AS, REVIEW_REPLY_VISIBLE_FOR } from '#src/clients/wire.ts';
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { ValueOf } from '#src/core/wire.ts';
import { Booking } from './Booking.ts';
import { CustomerV2 } from './CustomerV2.ts';

/** What a client said of a visit. */
export interface AppointmentReviewSearchResult {
  id: string;
  /** 1 to 5. */
  rating: number;
  text: string;
  createdAt: string;
  customerFirstName: string;
  customerLastName: string;
  customer: string;
  appointment: string;
  /** Null for who may not open the visit. */
  booking: string | null;
  location: string;
  appointmentRef?: string;
  status?: string;
  /** As it was before the client changed it. */
  originalRating?: number | null;
  originalText?: string | null;
  updatedAt?: string;
  privateReplyAvailable?: boolean;
  /** What the visit was, and who served it. */
  serviceName?: string;
  employeeName?: string;
}

/** What the business answered. */
export interface AppointmentReviewReply {
  id: string;
  review: string;
  text: string;
  displayAs: ValueOf<typeof REVIEW_REPLY_DISPLAY_AS>;
  visibleFor: ValueOf<typeof REVIEW_REPLY_VISIBLE_FOR>;
  /** Who wrote it, and for which location. */
  employee?: { id: string; name: string } | null;
  location?: { id: string; name: string } | null;
  createdAt: string;
  updatedAt?: string | null;
}

export const AppointmentReviewReply = new ApiModel<AppointmentReviewReply>({
  modelName: 'AppointmentReviewReply',
  jsonApiType: 'appointment-review-reply',
  fields: { review: relation('appointment-reviews-search') },
});

export const AppointmentReviewSearchResult = new ApiModel<AppointmentReviewSearchResult>({
  modelName: 'AppointmentReviewSearchResult',
  jsonApiType: 'appointment-reviews-search',
  fields: {
    customer: relation('customers'),
    appointment: relation('appointments'),
    booking: relation('bookings'),
    location: relation('locations'),
  },
});

export const appointmentReviewSelectors = wrapSelectors({
  /** Null until all that it names is loaded. */
  getAppointmentReviewById: (session, id: string) => {
    const review = session.get(AppointmentReviewSearchResult, id);
    const customer = session.get(CustomerV2, review?.customer);
    const booking = session.get(Booking, review?.booking);
    const location = session.get(Location, review?.location);
    if (!review || !customer || !booking || !location) return null;
    const { rating, originalRating, createdAt, updatedAt, status, text, originalText } = review;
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
        name: [review.customerFirstName, review.customerLastName].filter(Boolean).join(' '),
      },
      booking: { id: booking.id, reference: review.appointmentRef },
      location: { id: location.id, name: teamNameOf(location) },
      reply: session.all(AppointmentReviewReply).find((reply) => reply.review === id),
    };
  },
  getAppointmentReviewReply: (session, reviewId: string) =>
    session.all(AppointmentReviewReply).find(({ review }) => review === reviewId),
  getAppointmentReviewDict: (session) =>
    Object.fromEntries(session.all(AppointmentReviewSearchResult).map((review) => [review.id, review])),
});
