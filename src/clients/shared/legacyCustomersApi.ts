/*
 * Describes REST resources about clients in a table, from which createApiActions makes the actions
 * that bindApiActions ties to the store, so callers await them directly without a dispatch. An
 * entry gives the address, and where needed the resource types in its answer, the name of its meta
 * and the query parameters of its operations. Two entries build their address with makeUrl, which
 * puts the first argument in place of the first `:name` in the url, encoded.
 * googleAddressTaxonomyRequest stands beside the table and only shapes a request body, with the
 * results packed as a JSON string.
 */
import type {
  ActionParams,
  ApiOptions,
  ApiResourceDefinition,
} from '#src/core/rest/ApiResourceDefinition.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';
import type { DrawerFeedFilters } from '#src/clients/drawer/activityFilters.tsx';
import type { ReviewFilters } from '#src/clients/reviews/reviewFilters.ts';

/**
 * The paging parameters that several entries below share. `as const` keeps the two names as
 * literals. As a plain string array they would widen Name in ofClient to string, and the type of
 * the entry would no longer tell which parameters it takes.
 */
const PAGE = ['offset', 'limit'] as const;

/** The first argument fills the parameter in the address, whatever its name. */
const makeUrl = (
  [id]: [id: string, params?: ActionParams],
  _options: unknown,
  { url }: ApiResourceDefinition,
  { rootUrl }: ApiOptions,
) => `${rootUrl}/${url.replace(/:\w+/, encodeURIComponent(id))}`;

/**
 * Describes a plain read of something that belongs to one client. For example,
 * ofClient('vouchers', [...PAGE, 'status']) gives the url 'customers/:id/vouchers' and one read
 * operation with the query parameters offset, limit and status. Without a second argument Name
 * becomes never and the list is empty, as for 'ncf-events'. Entries spread the result and add
 * `answers` or `meta` after it. An `operations` key added after the spread would replace the read,
 * not join it.
 */
const ofClient = <const Name extends string = never>(path: string, queryParams: readonly Name[] = []) =>
  ({ url: `customers/:id/${path}`, operations: [['read', { queryParams }]] }) as const;

/** What the business API knows of clients: their history and their reviews. */
export const legacyCustomersApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          appointmentReviewReply: {
            url: 'appointment-review-reply',
            answers: 'appointment-review-reply',
            operations: ['create', 'update', 'delete'],
          },
          appointmentReview: {
            url: 'appointment-reviews',
            answers: 'appointment-reviews-search',
            operations: [['list', { queryParams: ['reviewIds'] }]],
          },
          appointmentReviewSearch: {
            url: 'appointment-reviews-search',
            answers: ['appointment-reviews-search'],
            operations: [
              [
                'list',
                {
                  actionName: 'searchAppointmentReviewList',
                  meta: 'reviews',
                  queryParams: paramNames<ReviewFilters & { limit: number }>({
                    employeeId: true,
                    locationId: true,
                    rating: true,
                    status: true,
                    offset: true,
                    limit: true,
                  }),
                },
              ],
              // By the appointment's id.
              ['read', { actionName: 'readAppointmentReview' }],
            ],
          },
          customerAddressTaxonomy: { url: 'google-address-taxonomy', operations: ['create'] },
          customerRecentlyBookedAppointments: {
            ...ofClient('recently-booked-appointments', ['limit', 'locationId']),
            answers: ['recently-booked-appointments'],
          },
          customerPaidPlanEntry: {
            url: 'customers/:id/paid-plans',
            answers: 'customer-paid-plan-entries',
            meta: 'page',
            operations: [['list', { makeUrl, queryParams: ['name', ...PAGE, 'status', 'type'] }]],
          },
          customerProductSaleItems: ofClient('product-sale-items', PAGE),
          customerBookingNotes: {
            ...ofClient('booking-notes', ['page', 'perPage']),
            answers: ['booking-notes'],
            meta: 'page',
          },
          customerServiceSaleItems: ofClient('service-sale-items', PAGE),
          customerReviews: {
            ...ofClient('appointment-reviews-search', [...PAGE, 'locationId', 'rating', 'employeeId']),
            answers: ['appointment-reviews-search'],
            meta: 'reviews',
          },
          customerStatistics: {
            url: 'customers/:id/statistics',
            answers: 'customer-statistics',
            operations: [['single-read', { makeUrl }]],
          },
          customerSale: {
            url: 'customers/:id/sales',
            answers: ['customer-sales'],
            meta: 'page',
            operations: [
              ['read', { actionName: 'readCustomerSaleList', queryParams: [...PAGE, 'statuses'] }],
            ],
          },
          customerActivity: {
            ...ofClient(
              'activity',
              paramNames<DrawerFeedFilters>({
                offset: true,
                limit: true,
                triggeredBy: true,
                topics: true,
                startDate: true,
                endDate: true,
                'details[sale-type]': true,
                recurringDistinct: true,
              }),
            ),
            answers: ['customer-activities'],
            meta: 'page',
          },
          customerPaymentMethods: {
            ...ofClient('payment-methods'),
            answers: ['customer-payment-methods'],
          },
          customerMarketingConsentLog: {
            ...ofClient('marketing-consent-log'),
            answers: 'legacy-customers',
          },
          customerAvailableChannels: {
            url: 'customer-available-channels',
            answers: 'customer-available-channels',
            operations: ['read'],
          },
          bookingNote: { url: 'booking-notes', operations: ['delete'] },
          customerNcfEvents: ofClient('ncf-events'),
          customerVouchers: {
            ...ofClient('vouchers', [...PAGE, 'status']),
            answers: ['customer-vouchers'],
            meta: 'page',
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legacy-customers-api',
  ),
);

/**
 * These can be taken out of the object and called alone because they are already bound to the
 * store. The first name is set by `actionName` in the appointmentReviewSearch entry. The second is
 * put together from the operation and the key of its entry, "read" and
 * "customerRecentlyBookedAppointments", so renaming that key also renames the action and breaks
 * this line.
 */
export const { readAppointmentReview, readCustomerRecentlyBookedAppointments } = legacyCustomersApi;

/** Asks the server to convert a map service's result to our address format. */
export const googleAddressTaxonomyRequest = (results: readonly unknown[]) => ({
  data: {
    type: 'google-address-taxonomy-requests',
    attributes: { geocodingResponse: JSON.stringify({ results }) },
  },
});
