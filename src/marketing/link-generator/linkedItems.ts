// What a link can be narrowed to, and how it is named there.

/** Values that represent everything in a list. They are compared as they are, whatever the person's language. */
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

/** The key for a row of the menu. A service uses that of its first pricing level. */
export function getCatalogItemKey(items: readonly LinkedCatalogItem[], itemId: string | null) {
  const node = items.find((item) => item.node.id === itemId)?.node;
  const levelId = node?.service?.servicePricingLevels[0]?.id;
  if (levelId) return `spl_${levelId}`;
  return node?.package ? `p_${node.package.id}` : undefined;
}

/** Each form that chooses from a list has one pair of these. */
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

/** Whether "All" is chosen while a search hides some of the options. */
export const hasAllChoiceWithSearch = (values: SearchedChoices) =>
  (values.paidPlanToLink === EVERYTHING.PAIDPLANS && Boolean(values.paidPlansSearch)) ||
  (values.voucherToLink === EVERYTHING.VOUCHERS && Boolean(values.voucherSearch)) ||
  (values.locationToLink === EVERYTHING.LOCATIONS && Boolean(values.locationSearch)) ||
  (values.packageToLink === EVERYTHING.PACKAGES && Boolean(values.packageSearch));
