/*
 * Puts the client list's toolbar together: search, filter button, chips of the active filters,
 * sorting, and the drawer with the filter form. Through binding, the parts all get the same
 * useClientListFilters hook, so they work on one set of filters.
 */
import { __ } from '#src/clients/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import {
  CLIENT_LIST_FILTER_KEYS as keys,
  CLIENT_LIST_SORT_OPTIONS,
  type ClientListFilters,
  useClientFilterValueLabel,
  useClientListFilters,
} from './clientListFilters.tsx';
import { useSegmentFilterDescription } from './useSegmentChoices.ts';

/**
 * The dynamic import keeps the form out of the list's own chunk.
 */
const FilterDrawer = loadableWithRetry(() => import('./FilterDrawer.tsx'));

/**
 * Defined outside the component, so that the parts get the same hook on every render.
 */
const binding = { useFiltersContext: useClientListFilters };

export function ClientFilterBar() {
  const getLabel = useClientFilterValueLabel();
  const getTooltip = useSegmentFilterDescription();
  // The label of an option is a function, called here while rendering, so its text isn't fixed
  // when the module loads.
  const sortOptions = CLIENT_LIST_SORT_OPTIONS.map((option) => ({ ...option, label: option.label() }));
  const sorting = <FilterSortDropdown {...binding} filters={sortOptions} />;
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} placeholder={__('Name, email or phone')} />
            <FiltersButton {...binding} keys={keys} />
          </>
        }
        suffix={sorting}
      >
        <ActiveFilterChips {...binding} keys={keys} getLabel={getLabel} getTooltip={getTooltip} />
      </ListToolbar>
      <FiltersDrawer.Route<ClientListFilters> {...binding} keys={keys}>
        {(form) => <FilterDrawer form={form} />}
      </FiltersDrawer.Route>
    </>
  );
}
