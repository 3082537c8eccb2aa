/*
 * Defines the values of the resource form, converts them from and to the server's shape, and
 * validates them. blankResourceValues or toResourceValues builds a set of values, and
 * toResourceInput turns one into the input for a save. A day without hours is held as a disabled
 * day with usual hours, and becomes an empty list again on the way out.
 */
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { __ } from '#src/catalog/texts.ts';
import type { resources_getResourceQuery } from '#src/core/graphql/types.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { NO_RESOURCE_TYPE, type ResourceFormSection } from './resourceFormConstants.ts';
import { fromServerRange, toServerRange, USUAL_RANGE, type TimeRange } from './resourceTimes.ts';

export interface ScheduleDay {
  /**
   * `enabled` decides whether the day is open; timeRanges can hold hours while it is false.
   */
  dayOfWeek: string;
  dayNamePlural: string;
  enabled: boolean;
  timeRanges: readonly TimeRange[];
}

export interface ResourceFormValues {
  resourceId: string | null;
  name: string;
  description: string;
  locationId: string;
  calendarColor: string;
  resourceType: { id: string };
  /**
   * May be text, so validation and toResourceInput both convert it with Number.
   */
  capacityAmount: string | number;
  linkedResourceIds: readonly string[];
  /** Seven days from Sunday; null while it follows the location's opening hours. */
  resourceAvailability: readonly ScheduleDay[] | null;
  services: ServiceSelection;
}

const MOST_CAPACITY = 99;
const NO_SERVICES: ServiceSelection = { all: false, packageIds: [], serviceIds: [] };

/**
 * The order of the keys sets the index passed to rangesOf: Sunday is 0 and Saturday 6. Reordering
 * them would give days each other's hours.
 */
export const toScheduleDays = (
  rangesOf: (dayOfWeek: string, index: number) => readonly TimeRange[],
): ScheduleDay[] =>
  Object.entries({
    sunday: __('Sundays'),
    monday: __('Mondays'),
    tuesday: __('Tuesdays'),
    wednesday: __('Wednesdays'),
    thursday: __('Thursdays'),
    friday: __('Fridays'),
    saturday: __('Saturdays'),
  }).map(([dayOfWeek, dayNamePlural], index) => {
    const ranges = rangesOf(dayOfWeek, index);
    // A day with no ranges gets 09:00 to 17:00 but stays disabled, so timeRanges is not empty in
    // either case.
    return {
      dayOfWeek,
      dayNamePlural,
      enabled: ranges.length > 0,
      timeRanges: ranges.length ? ranges : [USUAL_RANGE],
    };
  });

export const blankResourceValues = (locationId = ''): ResourceFormValues => ({
  resourceId: null,
  name: '',
  description: '',
  locationId,
  calendarColor: 'blue',
  resourceType: { id: NO_RESOURCE_TYPE },
  capacityAmount: 1,
  linkedResourceIds: [],
  resourceAvailability: null,
  services: NO_SERVICES,
});

/**
 * A copy loses its id and linked resources and gets a new name, but keeps its location, type,
 * services and hours. A null week stays null, and a day that the week lacks becomes a disabled
 * one.
 */
export const toResourceValues = (
  resource: resources_getResourceQuery['resources'][number],
  week: readonly { timeRanges: readonly TimeRange[] }[] | null,
  isCopy: boolean,
): ResourceFormValues => ({
  resourceId: isCopy ? null : resource.id,
  name: isCopy ? __('Copy of %{name}', { name: resource.name }) : resource.name,
  description: resource.description,
  locationId: resource.locationId,
  calendarColor: resource.color,
  resourceType: { id: resource.resourceType.id },
  capacityAmount: resource.capacityAmount,
  linkedResourceIds: isCopy ? [] : resource.linkedResourceIds,
  resourceAvailability:
    week && toScheduleDays((_, index) => week[index]?.timeRanges.map(fromServerRange) ?? []),
  services: { ...NO_SERVICES, serviceIds: resource.serviceIds },
});

/**
 * The week is undefined while the resource follows the location's hours, which differs from seven
 * empty days. The resource's id is not part of the result.
 */
export const toResourceInput = (values: ResourceFormValues) => ({
  name: values.name.trim(),
  description: values.description,
  locationId: values.locationId,
  resourceTypeId: values.resourceType.id,
  color: values.calendarColor,
  capacityAmount: Number(values.capacityAmount),
  linkedResourceIds: [...values.linkedResourceIds],
  serviceIds: [...values.services.serviceIds],
  week: values.resourceAvailability?.map(({ enabled, timeRanges }) => ({
    timeRanges: enabled ? timeRanges.map(toServerRange) : [],
  })),
});

const hasType = ({ resourceType }: ResourceFormValues) => resourceType.id !== NO_RESOURCE_TYPE;
const hasBasicDetails = (values: ResourceFormValues) => values.name.trim() !== '' && hasType(values);

/**
 * Undefined means that a field has no error. Null availability passes, while a week with every day
 * disabled fails. Capacity must lie between 1 and 99 after conversion.
 */
export const validateResource = (values: ResourceFormValues) => ({
  name: formValidators.required()(values.name),
  resourceType: hasType(values) ? undefined : __('Choose a resource type'),
  capacityAmount: formValidators.range(1, MOST_CAPACITY)(Number(values.capacityAmount)),
  locationId: values.locationId ? undefined : __('Choose a location'),
  resourceAvailability: values.resourceAvailability?.every(({ enabled }) => !enabled)
    ? __('Choose at least one day')
    : undefined,
});

/**
 * The names must match the keys that validateResource returns. The Record type demands an entry
 * for each section, so services has an empty one.
 */
export const CHECKED_FIELDS: Record<ResourceFormSection, readonly string[]> = {
  'basic-details': ['name', 'resourceType', 'capacityAmount'],
  location: ['locationId'],
  availability: ['resourceAvailability'],
  services: [],
};

/**
 * This and the next check mirror each other: here name and type are set but the location is
 * missing, there a location is set while name or type is missing.
 */
export const basicDetailsCompleteWithoutLocation = (
  section: ResourceFormSection,
  values: ResourceFormValues,
) => section === 'basic-details' && !values.locationId && hasBasicDetails(values);

export const locationChosenWithoutBasicDetails = (section: ResourceFormSection, values: ResourceFormValues) =>
  section === 'location' && Boolean(values.locationId) && !hasBasicDetails(values);
