/** Item keys name a pricing level of a service ("spl123") or a package ("p45"); all others are left out. */
export function splitIncludedItemIds(keys: readonly string[]) {
  const includedServicePricingLevelIds: string[] = [];
  const includedPackageIds: string[] = [];
  for (const key of keys) {
    const levelId = key.split('spl')[1];
    const packageId = key.split('p')[1];
    if (levelId) includedServicePricingLevelIds.push(levelId);
    else if (packageId) includedPackageIds.push(packageId);
  }
  return { includedServicePricingLevelIds, includedPackageIds };
}
