/*
 * Finds the registered page for a path. The features are turned into routes on each call, so one
 * that is registered later is found by the next search. Besides the path and view, a route carries
 * the feature's name and flags, which callers read from the match.
 */
import type { ComponentType } from 'react';
import type { LoadableView } from '#src/core/registry/loadableWithRetry.tsx';
import { type FeatureModule, moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { matchPage, type RouteMatch } from '#src/core/routing/matchRoute.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';

/**
 * A loadable view can be preloaded; a plain component such as HomePage has no preload, so check
 * before calling it.
 */
type PageView = ComponentType & Partial<Pick<LoadableView<object>, 'preload'>>;
export type PageMatch = RouteMatch<
  { path: string; View: PageView } & Pick<FeatureModule, 'name' | 'readAhead' | 'isPublic' | 'fillsWindow'>
>;

/** Searches the registered pages: before sign-in, only the public ones. */
export const findPage = (pathname: string): PageMatch | null =>
  matchPage(
    moduleRegistry
      .getFeatures()
      .flatMap(({ ROOT_URL, RootView, name, readAhead, isPublic, fillsWindow }) =>
        ROOT_URL && RootView
          ? [{ path: ROOT_URL, View: RootView, name, readAhead, isPublic, fillsWindow }]
          : [],
      ),
    pathname,
  );

/**
 * Modal words are taken out of the path first, so a page still matches while a modal is open over
 * it.
 */
export const usePage = () => findPage(usePathWithoutModals(deriveLocationRoutePath));
