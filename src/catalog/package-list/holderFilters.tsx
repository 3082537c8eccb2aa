/*
 * Draws the controls that narrow a list of package holders by client name, status and bought
 * package. The search box, filters button, chips and drawer are given the same `useHolderFilters`
 * hook, so they work on one shared set of values. `HoldersFilterBar` decides which filters are
 * offered and passes that choice on as `keys`. Package names come from `usePackageTemplates`, both
 * for the choices in the drawer and for a chip, which knows nothing but an id.
 */
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import { packageStatusLooks } from '#src/catalog/shared/soldStatuses.tsx';
import { __ } from '#src/catalog/texts.ts';
import { PACKAGE_STATES } from '#src/checkout/wire.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { usePackageTemplates } from './usePackageTemplates.ts';

export const HOLDERS_PREFIX = 'package-holders';

/** `type` is the id of the package that was bought. */
export const DEFAULT_HOLDER_FILTERS = { search: '', status: [] as string[], type: '', offset: 0 };
/**
 * Taken from the defaults, so a filter added there is typed here too. The cast on `status` is
 * needed because an empty array says nothing of its elements.
 */
export type HolderFilters = typeof DEFAULT_HOLDER_FILTERS;

/**
 * Made once, outside the components, so that the field components stay the same between renders.
 */
const Fields = FormBinding.of<HolderFilters>();

export const { Context: HolderFiltersContext, useContext: useHolderFilters } =
  createFiltersContext<HolderFilters>();

/**
 * Offers the packages loaded so far, with "Load more" while there are others. The first option has
 * the value '', which is also the default of `type`, so choosing it takes the filter back to its
 * default. The button is hidden during loading, when the skeleton rows stand below the choices.
 */
function PackageChoice() {
  const list = usePackageTemplates();
  const packages = list.packageTemplates.map(({ templateId, name }) => ({ value: templateId, label: name }));
  return (
    <Flex direction="vertical" gap="150">
      <Fields.RadioMultipleField
        name="type"
        label={__('Package')}
        options={[{ value: '', label: __('All packages') }, ...packages]}
      />
      {list.loading && <SelectableRowsSkeleton count={2} hasThumbnail={false} />}
      {Boolean(list.error) && <LoadFailure isWhole error={list.error} onRetry={list.refetch} />}
      {list.hasMore && !list.loading && <LinkButton onAction={list.loadMore}>{__('Load more')}</LinkButton>}
    </Flex>
  );
}

/**
 * Asks for the one package by its id, because the package of a chip needn't be among those loaded
 * in the drawer. The word "Package" is shown as long as no name is found.
 */
function PackageName({ templateId }: { templateId: string }) {
  return usePackageTemplates({ templateIds: [templateId] }).packageTemplates[0]?.name ?? __('Package');
}

export function HoldersFilterBar({ isMainView }: { isMainView: boolean }) {
  // Outside the main view the package can't be filtered: `type` is left out of the button, chips
  // and drawer alike. The search has its own box, so it isn't among the keys.
  const keys = isMainView ? ['status', 'type'] : ['status'];
  // Keeps just the label, the first element of each look, by state. A chip whose state has no
  // label shows the raw value.
  const labels = Object.fromEntries(
    Object.entries(packageStatusLooks()).map(([state, [label]]) => [state, label]),
  );
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch
              useFiltersContext={useHolderFilters}
              searchKey="search"
              placeholder={__('Search by client name')}
            />
            <FiltersButton useFiltersContext={useHolderFilters} keys={keys} />
          </>
        }
      >
        <ActiveFilterChips
          useFiltersContext={useHolderFilters}
          keys={keys}
          getLabel={(key, value) =>
            key === 'type' ? <PackageName templateId={String(value)} /> : (labels[String(value)] ?? value)
          }
        />
      </ListToolbar>
      <FiltersDrawer.Route useFiltersContext={useHolderFilters} keys={keys}>
        <FiltersDrawer.Section>
          <Flex direction="vertical" gap="300">
            <Fields.CheckboxMultipleField
              name="status"
              label={__('Status')}
              options={PACKAGE_STATES.map((value) => ({ value, label: labels[value] }))}
            />
            {isMainView && <PackageChoice />}
          </Flex>
        </FiltersDrawer.Section>
      </FiltersDrawer.Route>
    </>
  );
}
