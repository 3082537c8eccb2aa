/*
 * Declares REST endpoints as data and turns them into functions bound to the application's store.
 * The endpoints form one group with a common root address and the JSON:API adapter. Without an
 * `actionName`, a function is named after its operation and the entry's key: `single-read` of
 * `userAccountAvatar` is called as `readUserAccountAvatar`, so renaming a key also changes what
 * callers must use.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Sent as query parameters of `listAppointmentReviews`, beside `offset` and `limit`. `as const`
 * keeps the names as literal types.
 */
export const PROFILE_REVIEW_FILTER_KEYS = ['workspaceId', 'rating'] as const;

/** The calls about the signed-in person. */
export const userAccountsApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          userAccountProfileDetailsV2: {
            url: 'user-account-profile-details',
            operations: ['single-read'],
          },
          userAccountLanguage: {
            url: 'language-update-requests',
            operations: [['create', { actionName: 'updateUserAccountLanguage' }]],
          },
          userAccountAvatar: { url: 'user-account-avatar', operations: ['single-read'] },
          userEmailVerificationSendToken: {
            url: 'user-email-verification-send-token-requests',
            operations: ['create'],
          },
          appointmentReviews: {
            url: 'user-account-appointment-reviews',
            operations: [
              [
                'list',
                {
                  actionName: 'listAppointmentReviews',
                  queryParams: ['offset', 'limit', ...PROFILE_REVIEW_FILTER_KEYS],
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'user-accounts-api',
  ),
);
