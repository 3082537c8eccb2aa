import type { Catalog_SaveServiceInput } from '#src/core/graphql/types.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';

type Variant = Catalog_SaveServiceInput['pricingLevels'][number];

function followVariant(mine: Variant, before: Variant, stored: Variant): Variant {
  const changes = changedFields(before, mine);
  // A price means nothing without its type.
  const hasNewPrice = 'price' in changes || 'priceType' in changes;
  return { ...stored, ...changes, ...(hasNewPrice && pick(mine, ['price', 'priceType'])) };
}

function followVariants(mine: readonly Variant[], before: readonly Variant[], stored: readonly Variant[]) {
  const followed = mine.flatMap((variant) => {
    const [former, current] = [before, stored].map((list) => list.find(({ id }) => id === variant.id));
    if (former && current) return followVariant(variant, former, current);
    return deepEqual(variant, former) ? [] : variant;
  });
  // What was added here may have been stored already, by a save whose answer was lost.
  const isKnown = ({ id, name }: Variant) =>
    before.some((one) => one.id === id) || mine.some((one) => one.name === name);
  return [...followed, ...stored.filter((variant) => !isKnown(variant))];
}

/** A service under edit that somebody else has saved meanwhile: whatever is untouched here follows. */
export function followStored(
  mine: Catalog_SaveServiceInput,
  before: Catalog_SaveServiceInput,
  stored: Catalog_SaveServiceInput,
): Catalog_SaveServiceInput {
  const { pricingLevels, ...changes } = changedFields(before, mine);
  return {
    ...stored,
    ...changes,
    ...(pricingLevels && {
      pricingLevels: followVariants(mine.pricingLevels, before.pricingLevels, stored.pricingLevels),
    }),
  };
}
