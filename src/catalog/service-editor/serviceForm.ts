/*
 * Defines the values that the service form edits, and converts them from the loaded details and
 * into the input for saving. `toServiceValues` and `blankService` give a form its start,
 * `validateService` checks it, and `toServiceInput` produces what is sent. The conversions mirror
 * each other: what one turns into text, a switch or a prefixed id, the other must turn back. A
 * field that is added in a shape of its own therefore needs a place in both.
 */
import { type CommissionChange, toCommissionOverrides } from '#src/catalog/commissions/commissionRules.ts';
import { type ScheduleDay, toScheduleDays } from '#src/catalog/resources/resourceFormValues.ts';
import { fromServerRange, getTimeRangeErrors, toServerRange } from '#src/catalog/resources/resourceTimes.ts';
import {
  type TaxChoices,
  toLocationTaxRates,
  toTaxChoices,
} from '#src/catalog/section-form/LocationTaxFields.tsx';
import { discountError } from '#src/catalog/services/formRules.ts';
import type { ServiceTimeSegment } from '#src/catalog/shared/serviceTimeSegments.ts';
import { __ } from '#src/catalog/texts.ts';
import { TIME_SEGMENT_TYPE } from '#src/catalog/wire.ts';
import type { Catalog_SaveServiceInput, services_serviceDetailsQuery } from '#src/core/graphql/types.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type FeeValues, toFeeValues, toOwnFees, validateFees } from './serviceFees.ts';

type Details = services_serviceDetailsQuery['details'];

/** Overrides for one team member ("e" and the id) or location ("l" and the id). Empty texts change nothing. */
interface OverrideValues {
  target: string;
  price: string;
  priceType: Details['pricingLevels'][number]['priceType'];
  duration: string;
}

export interface VariantValues extends Pick<
  Details['pricingLevels'][number],
  'id' | 'name' | 'price' | 'priceType'
> {
  timeSegments: readonly ServiceTimeSegment[];
  overrides: readonly OverrideValues[];
}

export interface RequirementValues {
  id: string;
  locationId: string;
  resourceTypeId: string;
  /**
   * Not loaded as such: `toServiceValues` sets it when the requirement lists no resources, and
   * `toServiceInput` sends an empty list when it is set.
   */
  anyResourceInType: boolean;
  resourceIds: readonly string[];
}

type FormAttachment = Details['formAttachments'][number] & { asksBooked?: boolean };

/**
 * The omitted fields are those that the form holds in another shape or under another name;
 * everything else passes through unchanged.
 */
export interface ServiceValues extends Omit<
  Details,
  | 'pricingLevels'
  | 'resourceRequirements'
  | 'upselling'
  | 'timeRanges'
  | 'itemLocationTaxRates'
  | 'fees'
  | 'formAttachments'
> {
  /**
   * Absent in the values from `blankService`, as a new service has no id yet.
   */
  id?: string;
  formAttachments: FormAttachment[];
  pricingLevels: readonly VariantValues[];
  serviceResourceRequirements: readonly RequirementValues[];
  serviceUpsellingEnabled: boolean;
  upselling: { discountValue: string; selectedServices: readonly string[] };
  /** Seven days, beginning with Sunday; null if the service is always available. */
  serviceAvailability: readonly ScheduleDay[] | null;
  taxRates: TaxChoices;
  fees: FeeValues;
  /** The campaigns that were changed here, by their ids. */
  commissions: Readonly<Record<string, CommissionChange>>;
}

export const useServiceForm = () => FormBinding.useFormContext<ServiceValues>();

/**
 * The prefix 'new-' sets the id apart from a stored one, and the generated part keeps several
 * unsaved variants distinct. The variant begins with one main segment of 3600 seconds, an hour, so
 * it has a length from the start.
 */
export const newVariant = (): VariantValues => ({
  id: `new-${generateId()}`,
  name: '',
  price: '',
  priceType: 'FIXED',
  overrides: [],
  timeSegments: [
    {
      id: 'main',
      durationType: TIME_SEGMENT_TYPE.ServicingTime,
      durationInSeconds: 3600,
      isMainServicingTime: true,
    },
  ],
});

/**
 * The caller decides on category, locations and team. Name and price start empty, so
 * `validateService` reports both until they are filled in. `toFeeValues({})` leaves all three fees
 * switched off.
 */
export const blankService = (
  start: Pick<ServiceValues, 'serviceGroupId' | 'locationIds' | 'employeeIds'>,
): ServiceValues => ({
  ...start,
  name: '',
  description: '',
  aftercare: '',
  gender: 'EVERYONE',
  sku: '',
  pricingLevels: [newVariant()],
  employeeRequired: true,
  serviceResourceRequirements: [],
  addOnGroupIds: [],
  onlineBookingEnabled: true,
  serviceUpsellingEnabled: false,
  upselling: { discountValue: '', selectedServices: [] },
  upsellMembershipIds: [],
  serviceAvailability: null,
  taxRates: {},
  fees: toFeeValues({}),
  voucherEnabled: true,
  patchTestRequired: false,
  commissionEnabled: true,
  formAttachments: [],
  commissions: {},
});

/**
 * A variant named like the service itself gets an empty name, which `variantName` then shows as
 * "Variant 1" or the like. An override for employee 9 of 5400 seconds becomes the target "e9" with
 * the duration '5400', and missing values become empty texts. Ranges are sorted into their days,
 * while a service without `timeRanges` keeps null. `fees` is also part of `details`, so its
 * conversion has to come after the spread.
 */
export const toServiceValues = ({
  pricingLevels,
  resourceRequirements,
  upselling,
  timeRanges,
  itemLocationTaxRates,
  ...details
}: Details): ServiceValues => ({
  ...details,
  pricingLevels: pricingLevels.map((level) => ({
    ...level,
    name: level.name === details.name ? '' : level.name,
    overrides: level.overrides.map(({ employeeId, locationId, price, priceType, durationInSeconds }) => ({
      target: employeeId ? `e${employeeId}` : `l${locationId}`,
      price: price ?? '',
      priceType: priceType ?? 'FIXED',
      duration: String(durationInSeconds ?? ''),
    })),
  })),
  serviceResourceRequirements: resourceRequirements.map((requirement) => ({
    ...requirement,
    anyResourceInType: !requirement.resourceIds.length,
  })),
  serviceUpsellingEnabled: Boolean(upselling),
  upselling: upselling ?? { discountValue: '', selectedServices: [] },
  serviceAvailability:
    timeRanges &&
    toScheduleDays((_, day) => timeRanges.filter(({ dayOfWeek }) => dayOfWeek === day).map(fromServerRange)),
  fees: toFeeValues(details.fees),
  taxRates: toTaxChoices(itemLocationTaxRates),
  commissions: {},
});

/**
 * An empty price is sent as '0', and segments lose their ids. Override rows with neither price nor
 * duration are dropped, so an untouched new row isn't saved; a price of '0' is a text that isn't
 * empty and does count. "e9" becomes `employeeId` '9' and "l7" becomes `locationId` '7'. The
 * override row has no field for the price type, so a free override that is given a price of 20 has
 * to turn into a fixed one here.
 */
const toVariantInput = ({ id, name, price, priceType, timeSegments, overrides }: VariantValues) => ({
  id,
  name,
  priceType,
  price: price || '0',
  timeSegments: timeSegments.map(({ durationType, durationInSeconds, isMainServicingTime }) => ({
    durationType,
    durationInSeconds,
    isMainServicingTime,
  })),
  overrides: overrides
    .filter((override) => override.price || override.duration)
    .map((override) => ({
      [override.target.startsWith('e') ? 'employeeId' : 'locationId']: override.target.slice(1),
      price: override.price || null,
      priceType:
        override.priceType === 'FREE' && Number(override.price) ? ('FIXED' as const) : override.priceType,
      durationInSeconds: Number(override.duration) || null,
    })),
});

export function toServiceInput(values: ServiceValues): Catalog_SaveServiceInput {
  // Takes out the fields that need converting, so that `same` doesn't carry the form's own shapes
  // into the input. `fees` stays in it and is overwritten below, which works only because the
  // spread comes first.
  const {
    pricingLevels,
    serviceResourceRequirements,
    serviceUpsellingEnabled,
    upselling,
    serviceAvailability,
    taxRates,
    commissions,
    ...same
  } = values;
  // A requirement for any resource sends no ids, even if some are still selected in the form. The
  // index in the week becomes `dayOfWeek`, so the seven days must keep their order, and the ranges
  // of a day that is switched off aren't sent. Without a week, `timeRanges` is undefined, unlike
  // the empty list of a week with no open day. For commissions, only campaigns changed here are
  // sent, together with the ids of the variants as they are now.
  return {
    ...same,
    fees: toOwnFees(values.fees),
    pricingLevels: pricingLevels.map(toVariantInput),
    resourceRequirements: serviceResourceRequirements.map(
      ({ locationId, resourceTypeId, anyResourceInType, resourceIds }) => ({
        locationId,
        resourceTypeId,
        resourceIds: anyResourceInType ? [] : [...resourceIds],
      }),
    ),
    upselling: serviceUpsellingEnabled
      ? { discountValue: upselling.discountValue, selectedServices: [...upselling.selectedServices] }
      : null,
    timeRanges: serviceAvailability?.flatMap(({ enabled, timeRanges }, dayOfWeek) =>
      enabled ? timeRanges.map((range) => ({ dayOfWeek, ...toServerRange(range) })) : [],
    ),
    itemLocationTaxRates: toLocationTaxRates(taxRates),
    commissions: Object.entries(commissions).map(([campaignId, { now }]) => ({
      campaignId,
      overrides: toCommissionOverrides(
        now,
        pricingLevels.map(({ id }) => id),
      ),
    })),
  };
}

/**
 * A price of '0' passes, since only an empty one counts as missing; a free variant needs none.
 */
export const validateVariant = ({ price, priceType }: VariantValues) => ({
  price: priceType === 'FREE' || price ? undefined : __('Price is required'),
});

/**
 * A text of exactly `limit` characters passes: 255 are fine for a name, 256 aren't.
 */
const tooLong = (text: string, limit: number) =>
  text.length > limit ? __('Enter at most %{limit} characters', { limit }) : undefined;

/** A client won't look at more than a few suggestions. */
export const UPSOLD_SERVICES_LIMIT = 5;

/**
 * One to five services pass. The message has the number written out, so it must change together
 * with `UPSOLD_SERVICES_LIMIT`.
 */
function upsellingErrors({ discountValue, selectedServices: { length } }: ServiceValues['upselling']) {
  return {
    discountValue: discountError(discountValue),
    selectedServices: !length
      ? __('At least one service must be selected')
      : length > UPSOLD_SERVICES_LIMIT
        ? __('Select up to 5 services')
        : undefined,
  };
}

/**
 * The whole record, whichever section shows. Several variants were checked in their dialog.
 * A business that has no location yet can write its menu all the same.
 */
export function validateService(values: ServiceValues, hasLocations = true) {
  // The number of variants decides the shape of the error. A single one is edited in this form, so
  // its errors sit in a list at place 0, matching paths such as 'pricingLevels.0.price'. Several
  // share one message for the whole list.
  const [only, second] = values.pricingLevels;
  // Undefined for a service without a week, which then has no error. A week in which every day is
  // off gives an empty list and fails below; otherwise the first error among the open days' ranges
  // is reported.
  const week = values.serviceAvailability?.filter(({ enabled }) => enabled);
  // A name of nothing but spaces counts as missing, though the length is measured with its spaces.
  // Sections that are switched off, such as upselling, aren't checked, so leftovers in them can't
  // block a save.
  return {
    name: values.name.trim() ? tooLong(values.name, 255) : __('Service name is required'),
    serviceGroupId: values.serviceGroupId ? undefined : __('Select a category'),
    description: tooLong(values.description, 1000),
    fees: validateFees(values.fees),
    aftercare: tooLong(values.aftercare, 5000),
    pricingLevels: second
      ? values.pricingLevels.some((level) => level.priceType !== 'FREE' && !level.price)
        ? __('Every variant needs a price')
        : undefined
      : only && [validateVariant(only)],
    locationIds: hasLocations && !values.locationIds.length ? __('Select at least one location') : undefined,
    upselling: values.serviceUpsellingEnabled ? upsellingErrors(values.upselling) : undefined,
    serviceAvailability:
      week?.length === 0
        ? __('Select at least one day')
        : week?.flatMap(({ timeRanges }) => getTimeRangeErrors(timeRanges)).find(Boolean),
  };
}
