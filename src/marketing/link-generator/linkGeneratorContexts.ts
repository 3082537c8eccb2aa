/*
 * Passes the catalog items and packages down to the wizard's steps through two React contexts, so
 * that they needn't be handed on as props. The hooks unwrap the lists for the components that read
 * them.
 */
import { createContext, use } from 'react';
import type { LinkedCatalogItem } from './linkedItems.ts';

export interface LinkedPackage {
  id: string;
  name: string;
  description: string;
  theme: string;
}

/**
 * The list is wrapped in an object, and React compares that object by identity. A provider that
 * creates a new one on each render makes its readers render again.
 */
export const LinkGeneratorCatalogItemsContext = createContext<{
  catalogItems: readonly LinkedCatalogItem[];
}>({ catalogItems: [] });

export const LinkGeneratorPackagesContext = createContext<{ packagesList: readonly LinkedPackage[] }>({
  packagesList: [],
});

export function useLinkGeneratorCatalogItems() {
  const { catalogItems } = use(LinkGeneratorCatalogItemsContext);
  if (!catalogItems) throw new Error('useLinkGeneratorCatalogItems must be used within the context');
  return catalogItems;
}

export function useLinkGeneratorPackages() {
  const { packagesList } = use(LinkGeneratorPackagesContext);
  if (!packagesList) throw new Error('useLinkGeneratorPackages must be used within the context');
  return packagesList;
}
