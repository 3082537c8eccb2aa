/*
 * Loads the resources of one location into `resourcesStore` and reads them back, as a list for a
 * location or as the whole dictionary.
 */
import { useShallow } from 'zustand/shallow';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import { loadResources } from './resourcesDataStore.ts';
import { resourcesStore } from './resourcesStore.ts';

/** Brings a location's resources for a drawer, which may be open over any page. */
export function useSetResourcesLocation(locationId: string) {
  useStoreRead(() => loadResources(locationId), locationId);
}

/**
 * `filter` returns a new array on every run; `useShallow` keeps the previous one while its
 * elements are the same, which prevents needless renders.
 */
export const useResourcesList = (locationId: string) =>
  resourcesStore(
    useShallow(({ resourcesList }) => resourcesList.filter((one) => one.locationId === locationId)),
  );

export const useResourcesDict = () => resourcesStore(({ resourcesDict }) => resourcesDict);

export const getResourcesDict = () => resourcesStore.getState().resourcesDict;
