import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

export const formatLength = (seconds: number) => formatDurationRangeText(seconds, seconds);

export function formatItemDuration({ durationInSeconds, package: bundle }: OfferItem) {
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
