/*
 * Provides the filter controls above the demo list and the message for a search without matches.
 * The search, dates, sorting, chips and clear button all take useDemoFilters and so share one set
 * of filter values, while the drawer's fields work on the values its Route hands them. Both
 * exported components must be rendered inside the FiltersProvider that DemoList sets up.
 */
import { useState } from 'react';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { getDateRangeLabel } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips, type ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterClearAllButton } from '#src/shared-ui/filters/FilterClearAllButton.tsx';
import type { FormState } from '#src/shared-ui/forms/formState.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { FilterOptionsModal } from '#src/shared-ui/option-pickers/FilterOptionsModal.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { type DemoFilters, SOURCES, TAGS, useDemoFilters } from './demoClients.ts';

/**
 * The filters button, the drawer's Route, the chips and the DrawerValues type all build on this
 * list, so a filter added here also needs a field in DrawerFields. Without "as const" the keys
 * would widen to string and DrawerValues could not pick them.
 */
const DRAWER_KEYS = ['tagIds', 'sourceIds'] as const;
/**
 * Each choice sets sortBy and sortOrder together. The table's header clicks write the same two
 * filters, so the dropdown and the headers describe one order.
 */
const SORT_OPTIONS = [
  { label: 'Newest first', qaType: 'newest', values: { sortBy: 'created', sortOrder: 'desc' } },
  { label: 'Oldest first', qaType: 'oldest', values: { sortBy: 'created', sortOrder: 'asc' } },
  { label: 'Name (A to Z)', qaType: 'name', values: { sortBy: 'name', sortOrder: 'asc' } },
];

type DrawerValues = Pick<DemoFilters, (typeof DRAWER_KEYS)[number]>;

/**
 * Holds nothing itself but whether the source picker is open; the chosen tags and sources live in
 * the form of the drawer.
 */
function DrawerFields({ values, setValues }: Pick<FormState<DrawerValues>, 'values' | 'setValues'>) {
  const [isPicking, setIsPicking] = useState(false);
  // The current values are spread first because setValues gets the whole object: change({
  // sourceIds: [] }) clears the sources and keeps the tags.
  const change = (changed: Partial<DrawerValues>) => void setValues({ ...values, ...changed });
  return (
    <FiltersDrawer.Section>
      <FiltersAccordionItem
        isFirstElement
        label="Tags"
        icon={TagIcon}
        badgeContent={values.tagIds.length}
        onClearAction={() => change({ tagIds: [] })}
      >
        <ChoiceListCheckbox
          label="Tags"
          isLabelHidden
          value={values.tagIds}
          onChange={(tagIds) => change({ tagIds })}
        >
          {TAGS.map((tag) => (
            <ChoiceListCheckbox.Item key={tag} value={tag} label={tag} />
          ))}
        </ChoiceListCheckbox>
      </FiltersAccordionItem>
      <FiltersAccordionItem
        label="Sources"
        icon={MegaphoneIcon}
        badgeContent={values.sourceIds.length}
        onClearAction={() => change({ sourceIds: [] })}
        onEditAction={() => setIsPicking(true)}
      />
      {isPicking && (
        <FilterOptionsModal
          title="Sources"
          allOptionLabel="All sources"
          options={SOURCES}
          selectedValues={values.sourceIds}
          onApply={(sourceIds) => change({ sourceIds })}
          onClose={() => setIsPicking(false)}
        />
      )}
    </FiltersDrawer.Section>
  );
}

export function DemoFilterBar({ minLength }: { minLength?: number }) {
  const { filterValues } = useDemoFilters();
  const dateRange = useDateRange(filterValues);
  // Filtering SOURCES, not the chosen ids, gives the labels in the order of SOURCES and leaves out
  // ids it does not know.
  const sources = SOURCES.filter(({ id }) => filterValues.sourceIds.includes(id)).map(({ label }) => label);

  // The sources are collapsed into one chip, so its label is a count, such as "Sources: 2", and
  // the names go into the tooltip. The date chip shows the label of the resolved range; a tag chip
  // shows the tag, which is its own label in the drawer too.
  function getLabel(key: string, value: ChipValue) {
    if (key === 'sourceIds') return `Sources: ${sources.length}`;
    return key === 'dateShortcut' ? getDateRangeLabel(dateRange) : String(value);
  }

  // The chips take dateShortcut on top of DRAWER_KEYS because the date filter has its control in
  // the toolbar and not in the drawer.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch
              useFiltersContext={useDemoFilters}
              placeholder="Name or email"
              minLength={minLength}
            />
            <DateRangeFilter useFiltersContext={useDemoFilters} placeholder="Any day" />
            <FiltersButton useFiltersContext={useDemoFilters} keys={DRAWER_KEYS} />
          </>
        }
        suffix={<FilterSortDropdown useFiltersContext={useDemoFilters} filters={SORT_OPTIONS} />}
      >
        <ActiveFilterChips
          useFiltersContext={useDemoFilters}
          qaType="chip"
          keys={[...DRAWER_KEYS, 'dateShortcut']}
          collapsedArrayFilterKeys={['sourceIds']}
          getLabel={getLabel}
          getTooltip={(key) => (key === 'sourceIds' ? sources.join(', ') : undefined)}
        />
      </ListToolbar>
      <FiltersDrawer.Route<DrawerValues> useFiltersContext={useDemoFilters} keys={DRAWER_KEYS}>
        {({ values, setValues }) => <DrawerFields values={values} setValues={setValues} />}
      </FiltersDrawer.Route>
    </>
  );
}

export const NoMatches = () => (
  <EmptyState
    about="notFound"
    isWhole
    header="No clients match"
    description="Try a different search or fewer filters."
  >
    <FilterClearAllButton useFiltersContext={useDemoFilters} label="Show all clients" />
  </EmptyState>
);
