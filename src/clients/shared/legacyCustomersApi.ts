import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** What the business API knows of clients. Reviews are read by their appointment's id. */
export const { readAppointmentReview } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          appointmentReviewSearch: {
            url: 'appointment-reviews-search',
            operations: [['read', { actionName: 'readAppointmentReview' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legacy-customers-api',
  ),
);
