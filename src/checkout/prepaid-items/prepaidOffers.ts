// The gift cards, memberships and packages that the business sells.
import { membershipTemplatesApi } from '#src/catalog/shared/membershipTemplatesApi.ts';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { foundIn, useReadWhenNeeded } from '#src/checkout/items/useWholeList.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { packagesAtCheckoutQuery } from '#src/core/graphql/types.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import { giftCardConfig, packagesAtCheckout } from './prepaidItems.graphql.ts';

/**
 * Gift cards aren't rows of a list: the preset values in the configuration are turned into named
 * items, so that foundIn can search them like the others.
 */
export function useFoundGiftCards(search: string, isNeeded: boolean) {
  const { faceValue } = useBusinessFormats();
  const read = useReadWhenNeeded(isNeeded, () => readOrThrow(giftCardConfig, {}));
  // Until the configuration is there, gift cards count as disabled and without expiry.
  const { enabled = false, validityPeriod = 'never', values } = read.data?.giftCardConfig ?? {};
  // Stays undefined, not empty, while there are no values to map.
  const presets = values?.map((value) => ({
    value,
    name: __('%{value} gift card', { value: faceValue(value) }),
  }));
  return { ...foundIn(presets, search, read), enabled, validityPeriod };
}

const PAGE_SIZE = 100;

/**
 * Reads page after page by calling itself; before holds the rows so far, and its length is the
 * next offset.
 */
async function readMemberships(before: readonly PaidPlan[] = []): Promise<readonly PaidPlan[]> {
  const { data, meta } = await membershipTemplatesApi.indexMembershipTemplates({
    limit: PAGE_SIZE,
    offset: before.length,
  });
  const all = [...before, ...(data.map(toRow) as PaidPlan[])];
  // With 250 templates the offsets are 0, 100 and 200, and the third page brings all.length to the
  // total. An empty page also ends it, so a total that is too high can't loop for ever. A missing
  // total becomes NaN, which fails the comparison and stops after the first page.
  return data.length && all.length < Number(meta?.totalCount) ? readMemberships(all) : all;
}

export function useFoundMemberships(search: string, isNeeded: boolean) {
  const read = useReadWhenNeeded(isNeeded, () => readMemberships());
  return foundIn(read.data, search, read);
}

export type OfferedPackage = packagesAtCheckoutQuery['packageTemplates']['edges'][number]['node'];

interface PackageCategory {
  id: string;
  name: string;
  description?: string | null;
  templatesCount: number;
}

/**
 * Keeps just these four fields and turns a null description into undefined.
 */
export const toPackageCategorySummary = ({ id, name, description, templatesCount }: PackageCategory) => ({
  id,
  name,
  description: description ?? undefined,
  templatesCount,
});

async function readPackages() {
  const packages: OfferedPackage[] = [];
  // No loop condition: the only ways out are the return on the last page or a throw from
  // readOrThrow, in which case no partial list is returned.
  for (let after: string | null = null; ;) {
    const page: packagesAtCheckoutQuery = await readOrThrow(packagesAtCheckout, { first: PAGE_SIZE, after });
    const { edges, pageInfo } = page.packageTemplates;
    packages.push(...edges.map(({ node }) => node));
    // Packages add up over the pages, whereas the categories are taken from the last page alone.
    if (!pageInfo.hasNextPage)
      return {
        packages,
        categories: page.categories.edges.map(({ node }) => toPackageCategorySummary(node)),
      };
    after = pageInfo.endCursor;
  }
}

/**
 * An empty list means the package is valid at every location.
 */
const isValidAt = (locationIds: readonly string[], locationId: string) =>
  !locationIds.length || locationIds.includes(locationId);

export function useFoundPackages(search: string, isNeeded: boolean) {
  const { locationId } = useCheckoutOrderContext();
  const read = useReadWhenNeeded(isNeeded, readPackages);
  // The location filter comes before the search, so foundIn sees only what can be sold here.
  // Categories aren't filtered, and some may have no package left; PackagesTab skips those.
  const here = read.data?.packages.filter(({ locationIds }) => isValidAt(locationIds, locationId));
  return { ...foundIn(here, search, read), categories: read.data?.categories ?? [] };
}
