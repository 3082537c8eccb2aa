import type { Catalog_SaveServiceInput } from '#src/core/graphql/types.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';
import { isNewVariant } from './serviceForm.ts';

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
  // What was added here may have been stored already, by a save whose answer was lost. Without a name, the price tells.
  const added = [...before, ...mine].filter(isNewVariant);
  const isKnown = ({ id, name, price }: Variant) =>
    before.some((one) => one.id === id) ||
    added.some((one) => one.name === name && (name || Number(one.price) === Number(price)));
  return [...followed, ...stored.filter((variant) => !isKnown(variant))];
}

type Id = string | number;
type Entry = Id | { id: Id } | { locationId: Id } | { dayOfWeek: number };

function keyOf(entry: Entry) {
  if (typeof entry !== 'object') return entry;
  if ('id' in entry) return entry.id;
  return 'locationId' in entry ? entry.locationId : entry.dayOfWeek;
}

/** Lists whose entries have nothing to do with one another, but for those of one location or day. */
const LISTS = [
  'employeeIds',
  'locationIds',
  'addOnGroupIds',
  'upsellMembershipIds',
  'itemLocationTaxRates',
  'formAttachments',
  'resourceRequirements',
  'timeRanges',
] as const;

/** Two who take a location or a day away each might leave none, and the service could never be booked. */
const NEVER_EMPTY: readonly string[] = ['locationIds', 'timeRanges'];

function followList(mine: readonly Entry[], before: readonly Entry[], stored: readonly Entry[]) {
  const keys = new Set([...stored, ...mine].map(keyOf));
  return [...keys].flatMap((key) => {
    const [here, known, there] = [mine, before, stored].map((list) =>
      list.filter((one) => keyOf(one) === key),
    );
    return deepEqual(here, known) ? there! : here!;
  });
}

/** A service under edit that somebody else has saved meanwhile: whatever is untouched here follows. */
export function followStored(
  mine: Catalog_SaveServiceInput,
  before: Catalog_SaveServiceInput,
  stored: Catalog_SaveServiceInput,
): Catalog_SaveServiceInput {
  const { pricingLevels, ...changes } = changedFields(before, mine);
  const lists = LISTS.filter((list) => list in changes).flatMap((list) => {
    const [here, known, there] = [mine[list], before[list], stored[list]];
    // A service that is offered at any time has no days to follow.
    const followed = here && known && there && followList(here, known, there);
    return !followed || (NEVER_EMPTY.includes(list) && !followed.length) ? [] : [[list, followed]];
  });
  return {
    ...stored,
    ...changes,
    ...Object.fromEntries(lists),
    ...(pricingLevels && {
      pricingLevels: followVariants(mine.pricingLevels, before.pricingLevels, stored.pricingLevels),
    }),
  };
}
