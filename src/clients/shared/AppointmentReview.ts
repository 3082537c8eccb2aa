/*
 * Defines the store models for appointment reviews and for the replies to them, linked through the
 * reply's review relation.
 */
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

/**
 * The wire row plus optional fields, so readers must allow for their absence.
 */
export type AppointmentReviewSearchResult = WireRow<'appointment-reviews-search'> & {
  appointmentRef?: string;
  /** The review before the client changed it. */
  originalRating?: number | null;
  originalText?: string | null;
  updatedAt?: string;
};
export type AppointmentReviewReply = WireRow<'appointment-review-reply'>;

/**
 * Shares its name with the type above; TypeScript keeps types and values apart, so one import
 * brings both.
 */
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
