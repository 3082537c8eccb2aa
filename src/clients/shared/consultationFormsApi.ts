import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** The forms that clients have been asked to fill in. */
export const { readConsultationFormsRequestsList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          consultationFormsRequests: {
            url: 'requests',
            operations: [
              [
                'list',
                {
                  queryParams: [
                    'definitionId',
                    'customerId',
                    'appointmentId',
                    'includes',
                    'sortBy',
                    'sortOrder',
                    'status',
                    'limit',
                    'offset',
                    'showWalkIns',
                  ],
                },
              ],
            ],
          },
        },
        { rootUrl: settings.CONSULTATION_FORMS_API_URL, adapter: 'jsonapi' },
      ],
    ],
    'consultation-forms-api',
  ),
);
