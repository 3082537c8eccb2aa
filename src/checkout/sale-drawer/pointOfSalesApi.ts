/*
 * Declares the REST calls for sales, checkout appointments, payments and activity notes, and binds
 * them to the store so that other modules can call them directly, as receipts.ts does with
 * sendSaleEmail. Each table pairs its resources with the root URL of the service that answers
 * them. The two builders at the end make the request bodies for creating and changing an activity
 * note.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt, settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Serves both as the query parameters that the list call accepts and as the source of the type
 * below, so a filter added here reaches both.
 */
const APPOINTMENT_FILTERS = [
  'query',
  'dateFrom',
  'dateTo',
  'employeeId',
  'locationId',
  'orderId',
  'limit',
  'offset',
] as const;
export type AppointmentParam = (typeof APPOINTMENT_FILTERS)[number];

/**
 * The REST resources of the point of sale, from three services. If two actions have the same name, the one from the
 * later table is used.
 */
export const pointOfSalesApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          sale: { url: 'sales', operations: [['delete', { queryParams: ['notifyClients', 'seenMoves'] }]] },
          saleCheckVoidance: { url: 'sales/:id/check-voidance', operations: ['read'] },
          salesUpdateRequest: {
            url: 'sales-update-requests',
            operations: [['patch', { actionName: 'updateSale' }]],
          },
          saleEmail: {
            url: 'sales/:id/send-email',
            operations: [['patch', { actionName: 'sendSaleEmail' }]],
          },
          checkoutPaidPlanInstances: {
            url: 'checkout-paid-plan-instances',
            answers: ['checkout-paid-plan-instances'],
            operations: [['single-read', { queryParams: ['customerId'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
      [
        {
          checkoutAppointment: {
            url: 'checkout-appointments',
            answers: 'checkout-appointments',
            meta: 'page',
            operations: [['list', { queryParams: APPOINTMENT_FILTERS }]],
          },
          paymentAuthorization: { url: 'payment-authorization-create-requests', operations: ['create'] },
          paymentCancellation: { url: 'payment-cancellations', operations: ['create'] },
        },
        { rootUrl: serviceAt('CHECKOUT_API_URL'), adapter: 'jsonapi' },
      ],
      [
        {
          saleActivityNote: {
            url: 'sale-activity-notes',
            operations: [['create', { answers: 'sale-activity-notes' }], 'patch', 'delete'],
          },
        },
        { rootUrl: serviceAt('SALE_ACTIVITY_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'point-of-sales-api',
  ),
);

/**
 * The envelope that both note requests share. The ids of the sale and the provider travel as plain
 * attributes, which is why relationships stays empty.
 */
const noteBody = <Attributes>(attributes: Attributes) => ({
  jsonapi: { version: '1.0' },
  data: { type: 'sale-activity-notes', attributes, relationships: {} },
});

/**
 * Picks the three attributes by name, so other properties of the object passed in don't reach the
 * request.
 */
export const buildSaleActivityNoteCreateBody = ({
  saleId,
  providerId,
  text,
}: Record<'saleId' | 'providerId' | 'text', string>) => noteBody({ saleId, providerId, text });

/**
 * Carries the text alone: a change leaves out the sale and the provider.
 */
export const buildSaleActivityNoteUpdateBody = ({ text }: { text: string }) => noteBody({ text });
