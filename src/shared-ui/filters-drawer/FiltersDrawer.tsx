/*
 * Ties the filters form to an address of its own and gathers the drawer's parts and its open and
 * close functions in one object. Each list has its own drawer, because the route's key contains
 * the `filterId` from the list's context.
 */
import { useMemo } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useBoundFilters } from '#src/shared-ui/filters/createFiltersContext.ts';
import type { FilterValues } from '#src/shared-ui/filters/filterValues.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { closeFiltersDrawer, filtersDrawerKey, openFiltersDrawer } from './filtersDrawerAddress.ts';
import type { FiltersDrawerFormProps } from './FiltersDrawerForm.tsx';
import { FiltersDrawerSection, FiltersDrawerUI } from './FiltersDrawerUI.tsx';

const FiltersDrawerForm = loadableWithRetry(() => import('./FiltersDrawerForm.tsx'));

/** Render it with the page from the start, so that the drawer's address can be reloaded. */
function Route<Values = FilterValues>(props: FiltersDrawerFormProps<Values>) {
  const { filterId } = useBoundFilters(props.useFiltersContext);
  // Made once for each `filterId`. A route created on every render would be a new component type
  // to React, which would remount the form and lose the unsaved input.
  const modal = useMemo(
    () => createModalRoute<FiltersDrawerFormProps>(FiltersDrawerForm, filtersDrawerKey(filterId)),
    [filterId],
  );
  return <modal.Route {...(props as unknown as FiltersDrawerFormProps)} />;
}

/** The dialog at "<page>/filters-<prefix>". */
export const FiltersDrawer = {
  Route,
  UI: FiltersDrawerUI,
  Section: FiltersDrawerSection,
  navigateTo: openFiltersDrawer,
  // Takes no callback, unlike `closeFiltersDrawer`, so it can't delay work until the drawer is
  // closed.
  navigateBack: (filterId: string) => closeFiltersDrawer(filterId),
};
