/*
 * Reads and changes peak pricing on the server through one set of actions bound to the store.
 * Settings arrive as a list and are handed on as a record keyed by location id, while appointments
 * arrive a page at a time with a total. Pausing, resuming and saving take lists of location ids
 * and don't update a record read earlier, so a screen must read again to show the result.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { DEAL_RESOURCE as TYPE, type PeakPricingConfiguration, type Selection } from '#src/marketing/wire.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';
import type { PeakPricingFilters } from './peakPricingFilters.tsx';

/**
 * The shortcut is left out because the query carries plain dates instead.
 */
type AppointmentsQuery = Omit<PeakPricingFilters, 'dateShortcut'> & { limit: number };

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          peakPricingSettings: {
            url: TYPE.PEAK_PRICING,
            operations: ['list', 'single-update'],
          },
          peakPricingPause: { url: TYPE.PAUSE, operations: ['create'] },
          peakPricingResumption: { url: TYPE.RESUME, operations: ['create'] },
          peakPricingAppointments: {
            url: TYPE.APPOINTMENT,
            operations: [
              [
                'list',
                {
                  queryParams: paramNames<AppointmentsQuery>({
                    search: true,
                    active: true,
                    locationId: true,
                    type: true,
                    dateFrom: true,
                    dateTo: true,
                    offset: true,
                    limit: true,
                  }),
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'peak-pricing-api',
  ),
);

/** Other screens share none of these records, so they stay out of the tables. */
const APART = { updateStore: false };

export interface PeakPricingLocationSettings extends PeakPricingConfiguration {
  locationId: string;
  active: boolean;
  employees: Selection;
}

/**
 * Team members arrive as a bare list of ids, numbers or strings, or not at all. A missing or empty
 * list becomes `all: true`; [7, '9'] becomes `all: false` with the ids '7' and '9', so later code
 * deals with strings alone.
 */
type SettingsAttributes = Omit<PeakPricingLocationSettings, 'employees'> & {
  employees?: readonly (string | number)[];
};
interface SettingsAnswer {
  data: readonly { attributes: SettingsAttributes }[];
}

/** An empty list of team members is everybody. */
export const readPeakPricingSettingsByLocation = ({
  data,
}: SettingsAnswer): Readonly<Record<string, PeakPricingLocationSettings>> =>
  Object.fromEntries(
    data.map(({ attributes: { employees = [], ...own } }) => [
      own.locationId,
      { ...own, employees: { all: !employees.length, ids: employees.map(String) } },
    ]),
  );

export async function readPeakPricing() {
  // A location that isn't in the answer has no key in the record, and looking it up gives
  // undefined, which the screens take as not set up. Should a location come twice, the later entry
  // wins.
  const { body } = await api.readPeakPricingSettingsList<SettingsAnswer>(APART);
  return readPeakPricingSettingsByLocation(body);
}

export const buildPausePeakPricingRequest = (locationIds: readonly string[]) => ({
  data: { type: TYPE.PAUSE, attributes: { locationIds } },
});

export const pausePeakPricing = (locationIds: readonly string[]) =>
  api.createPeakPricingPause(buildPausePeakPricingRequest(locationIds), APART);

export const resumePeakPricing = (locationIds: readonly string[]) =>
  api.createPeakPricingResumption({ data: { type: TYPE.RESUME, attributes: { locationIds } } }, APART);

/** Saving the same twice changes nothing more, so it needs no key. */
export const savePeakPricing = (
  attributes: PeakPricingConfiguration & { locationIds: readonly string[]; employees: Selection },
) => api.updatePeakPricingSettings({ data: { type: TYPE.PEAK_PRICING, attributes } }, APART);

/** An appointment with the services whose price the hour has changed, and what they come to. */
export interface PeakPricedAppointment {
  id: string;
  clientName: string | null;
  serviceNames: readonly string[];
  /** False once it has been canceled. */
  isActive: boolean;
  locationId: string;
  date: string;
  /**
   * Seconds from midnight, to be read together with `date`.
   */
  startInSeconds: number;
  usualPrice: string;
  price: string;
}

interface AppointmentsAnswer {
  data: readonly { id: string; attributes: Omit<PeakPricedAppointment, 'id'> }[];
  meta: { total: number };
}

export async function readPeakPricedAppointments(query: AppointmentsQuery) {
  const { body } = await api.readPeakPricingAppointmentsList<AppointmentsAnswer>({ ...query, ...APART });
  const appointments = body.data.map(({ id, attributes }): PeakPricedAppointment => ({ id, ...attributes }));
  // The total comes from the answer's meta, not from the length of this page, because paging needs
  // the size of the whole result.
  return { appointments, total: body.meta.total };
}
