// What the drawer needs from the catalog.
import { useShallow } from 'zustand/shallow';
import { mapDurationSegment } from './appointmentInputs.ts';
import type { OfferedBy } from '#src/catalog/shared/catalogTerms.ts';
import { offerCatalogStore } from '#src/catalog/shared/offerCatalogStore.ts';
import { getOfferItemData, getSortedPackageVersionItems } from '#src/catalog/shared/offerTerms.ts';
import { serviceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { noop } from '#src/core/values/checks.ts';
import { pricingLevelOverridesStore } from './pricingLevelOverridesStore.ts';

type MaybeId = string | null | undefined;

const rowOf = (levelId: MaybeId) => offerCatalogStore.getState().catalogItemsDictBySplId[levelId ?? ''];

export function getLevel(levelId: MaybeId) {
  const row = rowOf(levelId);
  return (
    row && {
      ...row.service,
      id: row.servicePricingLevelId,
      name: row.servicePricingLevelName,
      serviceId: row.service.id,
      serviceName: row.service.name,
      appointmentColor: row.category.appointmentColor,
      locationIds: row.locationIds,
    }
  );
}

/** The length and price for a team member at a location. */
export function getOffer(levelId: MaybeId, by: OfferedBy) {
  const row = rowOf(levelId);
  const level = row
    ? { ...row, name: row.servicePricingLevelName, price: String(row.price) }
    : pricingLevelOverridesStore.getState().items[levelId ?? ''];
  if (!level) return undefined;
  const { timeSegments, retailPrice, priceType } = getOfferItemData(level, by);
  const segments = timeSegments.map((segment, index) =>
    mapDurationSegment({ ...segment, minDurationInSeconds: segment.durationInSeconds, sortingId: index + 1 }),
  );
  return { segments, price: String(retailPrice), priceType };
}

const bundles = () => offerCatalogStore.getState().catalogItemsList.flatMap((entry) => entry.package ?? []);
const versionOf = (versionId: MaybeId) =>
  bundles().find(({ currentVersion }) => currentVersion.id === versionId);

export const getPackageIdOfVersion = (versionId: MaybeId) => versionOf(versionId)?.id;

export function getBundle(packageId: string) {
  const version = bundles().find(({ id }) => id === packageId)?.currentVersion;
  return (
    version && {
      id: packageId,
      versionId: version.id,
      name: version.name,
      isParallel: version.type === 'PARALLEL',
      items: getSortedPackageVersionItems(version).flatMap(({ id, servicePricingLevel: level }) =>
        level ? { id, levelId: level.id } : [],
      ),
    }
  );
}

/** Each store keeps its own error, and whatever it had loaded before. */
export const loadMenu = () =>
  Promise.all([offerCatalogStore.fetch(), serviceAddOnsStore.fetch()]).catch(noop);

/**
 * For a drawer that hasn't been opened yet. Add-ons are left out, because loading them shows an error message when it
 * fails.
 */
export const loadMenuAhead = () => offerCatalogStore.fetch().catch(noop);

/** Refreshes the menu whenever a drawer opens. Until then the drawer shows the known one. */
export const useLoadMenu = () => useStoreRead(loadMenu);

/** Draws again when the menu changes. */
export function useMenu() {
  pricingLevelOverridesStore();
  return offerCatalogStore(
    useShallow(({ isFetched, error, catalogItemsList }) => ({ isFetched, error, catalogItemsList })),
  );
}

/** Whether a booked service has since been archived. Its length and price then have to be loaded separately. */
export const useHasLeftMenu = (levelId: MaybeId) =>
  offerCatalogStore(
    ({ isFetched, catalogItemsDictBySplId }) => isFetched && !!levelId && !catalogItemsDictBySplId[levelId],
  );
