/*
 * Builds the short texts that describe a catalogue item: how long it takes, how many services a
 * bundle holds and how long something stays valid. Parts without a value are dropped instead of
 * getting a placeholder, so a result can be shorter than usual or an empty string.
 */
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

export const formatLength = (seconds: number) => formatDurationRangeText(seconds, seconds);

export function formatItemDuration({ durationInSeconds, package: bundle }: OfferItem) {
  // Undefined for an item that isn't a bundle, and 0 for an empty bundle. Both pass through the &&
  // below and are removed by filter(Boolean), so neither a stray "0" nor a dangling separator
  // appears.
  const numberOfServices = bundle?.items.length;
  const services =
    numberOfServices &&
    n__('%{numberOfServices} service', '%{numberOfServices} services', numberOfServices, {
      numberOfServices,
    });
  return [formatLength(durationInSeconds), services].filter(Boolean).join(DotCharacter);
}

export const formatAppointmentDurationLabel = (duration = '', employeeName?: string) =>
  employeeName ? __('%{duration} with %{employeeName}', { duration, employeeName }) : duration;

interface ValidityPeriod {
  validForType: string;
  validForUnit?: string | null;
  validForValue?: number | null;
}

export function formatValidityPeriod({
  validForType,
  validForUnit: unit,
  validForValue: numberOf,
}: ValidityPeriod) {
  // Has to come before the check on the number, because a period that never ends needs no number
  // and would otherwise give an empty text.
  if (validForType === 'NEVER_ENDING') return __('Never');
  if (!numberOf) return '';
  if (unit === 'DAYS') return n__('%{numberOf} day', '%{numberOf} days', numberOf, { numberOf });
  if (unit === 'MONTHS') return n__('%{numberOf} month', '%{numberOf} months', numberOf, { numberOf });
  if (unit === 'YEARS') return n__('%{numberOf} year', '%{numberOf} years', numberOf, { numberOf });
  // A unit not handled above is shown untranslated: 2 with 'WEEKS' gives "2 WEEKS", and 2 without
  // a unit gives "2".
  return [numberOf, unit].filter(Boolean).join(' ');
}
