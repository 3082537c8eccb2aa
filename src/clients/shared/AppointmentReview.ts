import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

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
  booking: string;
  location: string;
}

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
  getAppointmentReviewDict: (session) =>
    Object.fromEntries(session.all(AppointmentReviewSearchResult).map((review) => [review.id, review])),
});
