// What a link can be narrowed to, and how it is named there.

/** They stand for everything in a list, and are compared as they are, whatever the person's language. */
export const EVERYTHING = {
  LOCATIONS: 'All locations',
  VOUCHERS: 'All vouchers',
  PAIDPLANS: 'All memberships',
  PACKAGES: 'All packages',
  STAFF: 'All team members',
  SERVICES: 'All services',
} as const;

const WORDS: readonly string[] = Object.values(EVERYTHING);

/** For the link: everything is left out of it. */
export const toLinkChoice = (chosen: string) => (WORDS.includes(chosen) ? '' : chosen);

export interface LinkedCatalogItem {
  node: {
    id: string;
    service?: { name: string; servicePricingLevels: readonly { id: string }[] } | null;
    package?: { id: string; currentVersion: { name: string } } | null;
  };
}

export const findNameById = (list: readonly { id: string; name: string }[], id: string | null | undefined) =>
  list.find((entry) => entry.id === id)?.name;

/** A key is "spl_" and a pricing level's id, or "p_" and a bundle's. */
export function getCatalogItemName(items: readonly LinkedCatalogItem[], key: string) {
  const [kind, id] = key.split('_');
  const found = items.find(({ node }) =>
    kind === 'p'
      ? node.package?.id === id
      : kind === 'spl' && node.service?.servicePricingLevels.some((level) => level.id === id),
  );
  return found?.node.service?.name ?? found?.node.package?.currentVersion.name;
}

/** The key of a row of the menu: a service goes by its first pricing level. */
export function getCatalogItemKey(items: readonly LinkedCatalogItem[], itemId: string | null) {
  const node = items.find((item) => item.node.id === itemId)?.node;
  const levelId = node?.service?.servicePricingLevels[0]?.id;
  if (levelId) return `spl_${levelId}`;
  return node?.package ? `p_${node.package.id}` : undefined;
}

/** The forms that choose from a list have one pair of these. */
export interface SearchedChoices {
  locationToLink?: string;
  locationSearch?: string;
  voucherToLink?: string;
  voucherSearch?: string;
  paidPlanToLink?: string;
  paidPlansSearch?: string;
  packageToLink?: string;
  packageSearch?: string;
}

/** "All" is chosen while a search hides some of them. */
export const hasAllChoiceWithSearch = (values: SearchedChoices) =>
  (values.paidPlanToLink === EVERYTHING.PAIDPLANS && Boolean(values.paidPlansSearch)) ||
  (values.voucherToLink === EVERYTHING.VOUCHERS && Boolean(values.voucherSearch)) ||
  (values.locationToLink === EVERYTHING.LOCATIONS && Boolean(values.locationSearch)) ||
  (values.packageToLink === EVERYTHING.PACKAGES && Boolean(values.packageSearch));
