import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** What the business API knows of clients. Reviews are read by their appointment's id. */
export const { readAppointmentReview, readCustomerRecentlyBookedAppointments } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          appointmentReviewSearch: {
            url: 'appointment-reviews-search',
            operations: [['read', { actionName: 'readAppointmentReview' }]],
          },
          customerRecentlyBookedAppointments: {
            url: 'customers/:id/recently-booked-appointments',
            operations: [['read', { queryParams: ['limit', 'locationId'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legacy-customers-api',
  ),
);
