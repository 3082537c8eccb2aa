/*
 * Translates a path in the service's form, with the value found there, into a label and, for
 * prices and durations, readable words. A path to a whole variant is described by its name, price
 * and total length; a deeper path is looked up in `FIELD_LABELS`. The function is made in two
 * steps, so that the price formatter is given once and the result can be called for each path.
 */
import { calculateSegmentDurations } from '#src/catalog/shared/serviceTimeSegments.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import type { FormattedPrice } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import type { ServiceValues, VariantValues } from './serviceForm.ts';

/**
 * Places count from 0 and names from 1, so a nameless variant at place 0 reads "Variant 1".
 */
export const variantName = ({ name }: VariantValues, place: number) =>
  name || __('Variant %{number}', { number: place + 1 });

const FIELD_LABELS: Partial<Record<string, () => string>> = {
  name: () => __('Variant name'),
  price: () => __('Price'),
  timeSegments: () => __('Duration'),
  'timeSegments.durationInSeconds': () => __('Duration'),
  overrides: () => __('Custom price'),
  'overrides.price': () => __('Custom price'),
  'overrides.duration': () => __('Custom duration'),
};

/**
 * Names the variants in the question about two people's changes. Each of several variants has a form of its own, so the
 * service's form doesn't know their fields.
 */
export const describeVariants =
  (formatPrice: (price: FormattedPrice) => string) =>
  (path: string, value: unknown, { pricingLevels: variants }: Pick<ServiceValues, 'pricingLevels'>) => {
    // 'pricingLevels.1.overrides.0.price' gives the index '1' and the fields 'overrides', '0' and
    // 'price'.
    const [list, index, ...fields] = path.split('.');
    // Other fields of the service, the list of variants as a whole and missing or empty values get
    // no description here.
    if (list !== 'pricingLevels' || !index || !value) return undefined;
    const place = Number(index);
    const lengthOf = (seconds: number) => formatDuration({ seconds });
    if (!fields.length) {
      const { price, priceType, timeSegments } = value as VariantValues;
      const length = lengthOf(calculateSegmentDurations(timeSegments).totalTime);
      return {
        label: variantName(value as VariantValues, place),
        words: `${formatPrice({ price, priceType: toPriceType(priceType) })}${DotCharacter}${length}`,
      };
    }
    // Positions are dropped before the lookup, so 'overrides.0.price' finds 'overrides.price'. A
    // field without an entry has no label, and `filter(Boolean)` below leaves it out.
    const label = FIELD_LABELS[fields.filter((name) => !/^\d+$/.test(name)).join('.')]?.();
    // The last part decides how the value reads: 'price' as money, and both 'duration' and
    // 'durationInSeconds' as a length. The variant's name leads the label only if there is a
    // second variant to confuse it with.
    const field = fields.at(-1)!;
    return {
      label: [variants[1] && variantName(variants[place]!, place), label].filter(Boolean).join(DotCharacter),
      ...(field === 'price' && { words: formatPrice({ price: String(value) }) }),
      ...(/^duration/.test(field) && { words: lengthOf(Number(value)) }),
    };
  };
