/*
 * Translates a deal between the values a form edits, which are mostly strings and switches, and
 * the configuration that is sent to the server. `blankDeal` gives the defaults, `toDealValues`
 * lays a stored deal over them, and `toDealConfiguration` turns the edited values back. Both
 * directions pass the discount through the same rounding. Services are kept once for all locations
 * and also per location; `servicesAt` decides which of the two counts.
 */
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { hmsToSeconds, secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import {
  DEAL_TYPE,
  type DealConfiguration,
  type DealType,
  type SelectedServices,
} from '#src/marketing/wire.ts';
import type { Deal } from './dealModels.ts';

interface DiscountValue<Amount = string> {
  type: 'percentage' | 'fixed';
  number: Amount;
}

/** A percentage is a whole number. Nothing typed stays nothing. */
export function normalizeDiscountValue(
  value: DiscountValue<string | number>,
): DiscountValue<string | number> {
  // An empty number has to leave here: `Number('')` is 0, so a cleared field would otherwise
  // become a discount of 0.
  if (value.type !== 'percentage' || value.number === '') return value;
  const rounded = Math.round(Number(value.number));
  // A percentage of 12.5 becomes 13, while '10' already equals its rounded self and keeps the
  // object it came in.
  return rounded === Number(value.number) ? value : { ...value, number: rounded };
}

export function toDiscountFormValue(value: DiscountValue<string | number>): DiscountValue {
  const { type, number } = normalizeDiscountValue(value);
  return { type, number: String(number) };
}

/**
 * The choice of nothing in particular, in the shape with a single list of ids. Services need two
 * lists and have `ALL_SERVICES` instead.
 */
const ALL = { all: true, ids: [] as readonly string[] };
const NONE = { all: false, ids: [] as readonly string[] };
export const ALL_SERVICES: ServiceSelection = { all: true, serviceIds: [], packageIds: [] };

/**
 * The form has one `all` for services and packages together, so it is written to both.
 */
export const toSelectedServices = ({ all, serviceIds, packageIds }: ServiceSelection) => ({
  services: { all, ids: serviceIds },
  packages: { all, ids: packageIds },
});

/**
 * Reads `all` from the services alone. A missing `packages` counts as none chosen, which gives an
 * empty `packageIds`.
 */
export const toServiceSelection = ({ services, packages = NONE }: SelectedServices): ServiceSelection => ({
  all: services.all,
  serviceIds: services.ids,
  packageIds: packages.ids,
});

/** A form reads a name that is a number as an index in a list. */
export const placeOf = (locationId: string) => `at${locationId}`;

/**
 * `services` gets an entry for each given location under its `placeOf` key, such as `at5000001`,
 * and starts out equal to `sharedServices`.
 */
export function blankDeal(locationIds: readonly string[], today: string) {
  return {
    dealType: DEAL_TYPE.MANUAL as DealType,
    name: '',
    code: '',
    discount: { type: 'percentage', number: '10' } as DiscountValue,
    startDate: today,
    /** Empty for no end date. */
    endDate: '',
    locationIds,
    /** For all chosen locations, unless each has its own. */
    sharedServices: ALL_SERVICES,
    hasServicesByLocation: false,
    services: Object.fromEntries(locationIds.map((id) => [placeOf(id), ALL_SERVICES])),
    products: { allSelected: false, ids: [] as readonly string[] },
    memberships: NONE,
    vouchers: NONE,
    employees: ALL,
    hasAppointmentDates: false,
    appointmentStart: '',
    appointmentEnd: '',
    oncePerClient: false,
    weekdays: [1, 2, 3, 4] as readonly number[],
    from: '09:00:00',
    to: '12:00:00',
    hoursAhead: '24',
  };
}
/**
 * Derived from the defaults, so a field added to `blankDeal` belongs to the form at once. The
 * casts up there keep literals such as 'percentage' from narrowing this type.
 */
export type DealValues = ReturnType<typeof blankDeal>;

export function toDealValues({ dealType, currentVersion }: Deal, blank: DealValues): DealValues {
  // Without a version there is nothing to lay over the defaults but the type.
  if (!currentVersion) return { ...blank, dealType: dealType ?? blank.dealType };
  // The names taken out here have another shape in the form and are converted below. What remains
  // in `version` is spread as it is, after `blank`, so it wins.
  const { discountType, discountValue, servicesByLocation, appointmentDates, hours, ...version } =
    currentVersion;
  const places = Object.entries(servicesByLocation);
  // The first location's services stand for all. If another location differs from them, the form
  // opens with separate services; with no locations at all, everything is chosen.
  const [first = ALL_SERVICES, ...others] = places.map(([, chosen]) => toServiceSelection(chosen));
  return {
    ...blank,
    ...version,
    dealType: dealType ?? blank.dealType,
    discount: toDiscountFormValue({ type: discountType, number: discountValue }),
    endDate: version.endDate ?? '',
    locationIds: places.map(([id]) => id),
    sharedServices: first,
    hasServicesByLocation: others.some((other) => !deepEqual(other, first)),
    services: {
      ...blank.services,
      ...Object.fromEntries(places.map(([id, chosen]) => [placeOf(id), toServiceSelection(chosen)])),
    },
    hasAppointmentDates: appointmentDates !== null,
    appointmentStart: appointmentDates?.start ?? '',
    appointmentEnd: appointmentDates?.end ?? '',
    ...(hours && {
      weekdays: hours.weekdays,
      from: secondsToHms(hours.fromSeconds),
      to: secondsToHms(hours.toSeconds),
    }),
    hoursAhead: String(version.hoursAhead ?? blank.hoursAhead),
  };
}

/**
 * A location without an entry of its own counts as having all services.
 */
export const servicesAt = (
  { services, sharedServices, hasServicesByLocation }: DealValues,
  locationId: string,
) => (hasServicesByLocation ? (services[placeOf(locationId)] ?? ALL_SERVICES) : sharedServices);

/**
 * Only chosen locations are written, each with its own services even when they are shared. Hours
 * go out for an off-peak deal and hours ahead for a last-minute one; for other types they become
 * null, whatever the form still holds. An empty end date becomes null too.
 */
export function toDealConfiguration(values: DealValues): DealConfiguration {
  // The form holds what was typed, so the rounding happens here: '12.4' percent goes out as '12'.
  const { type, number } = toDiscountFormValue(values.discount);
  const { dealType, employees, products, memberships, vouchers } = values;
  return {
    name: values.name.trim(),
    code: values.code.trim(),
    discountType: type,
    discountValue: number,
    startDate: values.startDate,
    endDate: values.endDate || null,
    servicesByLocation: Object.fromEntries(
      values.locationIds.map((id) => [id, toSelectedServices(servicesAt(values, id))]),
    ),
    products,
    memberships,
    vouchers,
    employees,
    appointmentDates: values.hasAppointmentDates
      ? { start: values.appointmentStart, end: values.appointmentEnd || null }
      : null,
    oncePerClient: values.oncePerClient,
    hours:
      dealType === DEAL_TYPE.OFF_PEAK
        ? {
            weekdays: values.weekdays,
            fromSeconds: hmsToSeconds(values.from),
            toSeconds: hmsToSeconds(values.to),
          }
        : null,
    hoursAhead: dealType === DEAL_TYPE.LAST_MINUTE ? Number(values.hoursAhead) : null,
  };
}
