/*
 * Describes the calendar's REST resources as data, from which createApiActions makes actions that
 * are then bound to the application's store.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Most of these names are put together from the operation and the resource key, such as "read" and
 * "booking", or "schedule" and "list". Renaming a key therefore changes the name to take out here;
 * the tips action has its name set by actionName.
 */
export const { updateCalendarTipsReadAt, readScheduleList, readBooking, patchBooking } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          updateCalendarTipsReadAt: {
            url: 'calendar-tips/read',
            operations: [['create', { actionName: 'updateCalendarTipsReadAt' }]],
            // The server remembers per team member that the tips were read.
            invalidatesCacheFor: ['@quorvel/employees-api:employee', '@quorvel/employees-api:employeeV2'],
          },
          booking: {
            url: 'bookings',
            answers: 'bookings',
            operations: [['read', { queryParams: ['include_origin_specific'] }], 'patch'],
          },
          schedule: {
            url: 'schedules',
            operations: [
              [
                'list',
                {
                  queryParams: ['dateFrom', 'dateTo', 'locationId', 'resourceType', 'resourceIds'],
                  noRedirectOnUnauthorized: true,
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'calendar-api',
  ),
);
