/*
 * Holds the requests of the home dashboard. Two sets of actions are bound to the store, one for
 * the partners' reporting service and one for the general API, and the exported functions wrap
 * them. Top employees and activity come back as data with updateStore off, while the chart and the
 * next bookings give only ids, by which their records are then found in the store.
 */
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { Stat } from '#src/reports/top-employees/topEmployeeRows.ts';
import type { ActivityResponse } from './appointmentsActivity.ts';
import { shareWhilePending } from './shareWhilePending.ts';

/**
 * The keys repeat the names given to createApiActions below, and the values repeat the resources
 * defined there. A resource that is added or renamed has to change in both places.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'new-sf-home-api': 'topEmployees';
    'home-dashboard-api': 'dashboardChartData' | 'bookingSummaryEntry' | 'appointmentsActivity';
  }
}

/** People return here all day, so anything that hasn't changed isn't read again. */
const KEPT = { cache: 600, queryParams: ['locationId'] } as const;

/**
 * The reporting rootUrl is put together only if its setting has a value. Otherwise the empty
 * setting is passed on, not a text that begins with "undefined".
 */
const { PARTNERS_REPORTING_URL, API_URL } = settings;

/** Reads who has sold most this week. */
export const homeReportsApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        { topEmployees: { url: 'top_employees', operations: [['single-read', KEPT]] } },
        {
          rootUrl: PARTNERS_REPORTING_URL && `${PARTNERS_REPORTING_URL}/v1/reports`,
          adapter: 'jsonapi',
        },
      ],
    ],
    'new-sf-home-api',
  ),
);

/**
 * The activity spreads KEPT first and then replaces queryParams, so it keeps the cache value but
 * also passes limit. With the spread last, limit would be lost from the list.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          dashboardChartData: { url: 'dashboard-chart-data', operations: [['list', KEPT]] },
          bookingSummaryEntry: { url: 'booking-summary-entries', operations: [['list', KEPT]] },
          appointmentsActivity: {
            url: 'appointments-activity',
            operations: [
              [
                'list',
                {
                  ...KEPT,
                  actionName: 'readAppointmentsActivity',
                  queryParams: ['locationId', 'limit'],
                },
              ],
            ],
          },
        },
        { rootUrl: API_URL, adapter: 'jsonapi' },
      ],
    ],
    'home-dashboard-api',
  ),
);

/**
 * Without arguments there is a single key, "[]", so callers at the same time share one request.
 */
export const readLocationListOnce = shareWhilePending(() => readLocationList());

/**
 * The key is the JSON text of the params, so the same values in another order of properties count
 * as another question.
 */
export const readAppointmentsActivityOnce = shareWhilePending(
  (params: { locationId?: string; limit?: number }) =>
    api.readAppointmentsActivity<ActivityResponse>({ ...params, updateStore: false }),
);

interface TopEmployee extends Record<'sales' | 'occupancy' | 'retention' | 'rating', Stat> {
  name: string;
  locationName: string;
}

export async function readTopEmployees(locationId: string) {
  const { body } = await homeReportsApi.readTopEmployees<{ data: { id: string; attributes: TopEmployee }[] }>(
    {
      locationId,
      updateStore: false,
    },
  );
  // Each record becomes one flat object. The attributes are spread last, so an id among them would
  // win.
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}

/** The ids under which the records are in the tables. */
const idsOf = ({ body: { data } }: { body: { data: unknown } }) =>
  (data as { id: string }[]).map(({ id }) => id);

/**
 * The read gives a list, of which only the first record's id is used.
 */
export const readSalesChart = async (locationId: string) =>
  idsOf(await api.readDashboardChartDataList({ locationId }))[0]!;

export const readNextBookings = async (locationId: string) =>
  idsOf(await api.readBookingSummaryEntryList({ locationId }));
