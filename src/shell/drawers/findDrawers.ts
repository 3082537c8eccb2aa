/*
 * Finds the drawers that an address names. The address is read as layers, the first is skipped,
 * and a predicate picks one of the rest for `find`, which matches it against the registered drawer
 * routes. Alerts and support have finders of their own, so `findDrawer` passes over their layers.
 */
import type { ComponentType, ReactNode } from 'react';
import { SUPPORT_DRAWER_PATHS } from '#src/core/paths/generalPaths.ts';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry, type RegisteredRoute } from '#src/core/registry/moduleRegistry.ts';
import { type AddressLayer, ALERTS_SEGMENT, readLayers } from '#src/core/routing/drawerPath.ts';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import type { PatternMatch } from '#src/core/routing/patterns.ts';

/** Its `base` stays the same as long as the same record is open. */
export interface OpenDrawer extends AddressLayer, PatternMatch, Pick<RegisteredRoute, 'outline'> {
  /** Receives the parameters as properties. */
  View: ComponentType<{ fallback?: ReactNode }> & Partial<Pick<LoadableView<object>, 'preload' | 'isLoaded'>>;
}

const isAlerts = ({ path }: { path: string }) => path.startsWith(ALERTS_SEGMENT);
/**
 * The added slash makes whole segments count: with a root of `help`, both `help` and `help/a`
 * match, but `helpers` doesn't.
 */
const isSupport = ({ path }: { path: string }) => `${path}/`.startsWith(`${SUPPORT_DRAWER_PATHS.ROOT}/`);

function find(layer: AddressLayer | undefined): OpenDrawer | undefined {
  // Read again at every call, so drawers registered since the last one are found too.
  const routes = moduleRegistry.getRoutes().filter(({ kind }) => kind === 'drawer');
  const match = layer && matchRoute(routes, layer.path);
  // Reached without a layer as well as without a matching route; later layers aren't tried.
  if (!match) return undefined;
  const { component, outline } = match.route;
  return { ...layer, ...match, outline, View: component as OpenDrawer['View'] };
}

export const findDrawer = (pathname: string) =>
  find(
    readLayers(pathname)
      .slice(1)
      .find((layer) => !isAlerts(layer) && !isSupport(layer)),
  );

/** It opens above any other drawer, which stays as it is. */
export const findSupport = (pathname: string) => find(readLayers(pathname).slice(1).find(isSupport));

export const findAlerts = (pathname: string) => find(readLayers(pathname).slice(1).find(isAlerts));
