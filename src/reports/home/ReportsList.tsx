/*
 * Draws reports with a toolbar to search, filter and order them. The filters live in a context
 * that the toolbar and the list share, so a change in the toolbar renders the list again with the
 * new values. ReportsList decides on the groups and has listReports filter and sort each one;
 * ReportRow then draws a single report with its favourite button and link.
 */
import { type ReactNode, useMemo } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { reportPagePath } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { FavouriteToggleButton } from './FavouriteToggleButton.tsx';
import { ANYONE, BY_CATEGORY, listReports, type ReportEntry } from './listReports.ts';
import { useReportsListFilters } from './ReportsListFilters.tsx';
import { useFavourite } from './useFavourite.ts';

/**
 * Spread into the search and the sort menu, so that both work on the same filters as the list.
 */
const binding = { useFiltersContext: useReportsListFilters };
const section = css({ display: 'grid', gap: '150' });

/**
 * Each choice sets both values, so no direction is left over from the one before. That matters by
 * category too, because listReports reverses its result for DESC whatever sortBy is. As a
 * function, it looks up the labels at each render and not once when the module loads.
 */
const sortOptions = () => [
  { label: __('By category'), qaType: 'sort-category', values: { sortBy: BY_CATEGORY, sortOrder: 'ASC' } },
  { label: __('Name (A-Z)'), qaType: 'sort-name', values: { sortBy: 'name', sortOrder: 'ASC' } },
  { label: __('Name (Z-A)'), qaType: 'sort-name-desc', values: { sortBy: 'name', sortOrder: 'DESC' } },
  { label: __('Last updated'), qaType: 'sort-changed', values: { sortBy: 'updatedAt', sortOrder: 'DESC' } },
];

/**
 * Only custom reports name their maker. The no-break space keeps the dot on the same line as the
 * end of the description. The folder's name travels in the navigation's state, not in the path, so
 * it is passed only through onOpen.
 */
function ReportRow({ report, folderName }: { report: ReportEntry; folderName?: string }) {
  const { id, name, description, category, createdBy } = report;
  const favourite = useFavourite(id, report.isFavourite);
  return (
    <SettingsList.Item
      title={name}
      description={
        category === 'custom'
          ? __('%{description}\u00a0· By %{name}', { description, name: createdBy })
          : description
      }
      value={<FavouriteToggleButton {...favourite} />}
      linkTo={reportPagePath(id)}
      onOpen={() => navigateTo(reportPagePath(id), { userState: { folderName } })}
    />
  );
}

interface ReportsListProps {
  groups: readonly { id: string; name: string; reports: readonly ReportEntry[] }[];
  /** The folder that contains these reports. A report's link back shows its name. */
  folderName?: string;
  /** Shown if there are no reports, with or without a search. */
  whenEmpty?: ReactNode;
}

/** Reports by group, or all in one list when another order is chosen. */
export function ReportsList({ groups, folderName, whenEmpty }: ReportsListProps) {
  const { filterValues, setFilterValue } = useReportsListFilters();
  // A report that belongs to several of the groups is in here once for each of them.
  const all = useMemo(() => groups.flatMap(({ reports }) => reports), [groups]);
  // Taken from all the reports and not from the filtered ones, so that choosing one maker doesn't
  // remove the others from the menu. With a single maker there is nothing to choose, and the menu
  // isn't drawn.
  const makers = [...new Set(all.map(({ createdBy }) => createdBy))];
  // Looks at the reports before any filter, and replaces the toolbar as well. When whenEmpty isn't
  // given, an empty list goes on to the message about no results. The hooks have to stay above
  // this return.
  if (!all.length && whenEmpty) return whenEmpty;

  const isGrouped = filterValues.sortBy === BY_CATEGORY;
  // Any order but the one by category applies across groups, so they are merged first: groups of
  // three and two reports sorted by name become one list of five without a heading. By category,
  // each group is filtered by itself, and one without matches disappears together with its
  // heading.
  const shown = (isGrouped ? groups : [{ id: 'all', name: '', reports: all }])
    .map((group) => ({ ...group, reports: listReports(group.reports, filterValues) }))
    .filter(({ reports }) => reports.length);
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="search" placeholder={__('Search reports')} />
            {makers.length > 1 && (
              <FilterSelect
                label={__('Created by')}
                value={filterValues.createdBy}
                onChange={({ target }) => setFilterValue('createdBy', target.value)}
              >
                <Select.Option value={ANYONE}>{__('Created by anyone')}</Select.Option>
                {makers.map((name) => (
                  <Select.Option key={name} value={name}>
                    {name}
                  </Select.Option>
                ))}
              </FilterSelect>
            )}
          </>
        }
        suffix={<FilterSortDropdown {...binding} filters={sortOptions()} />}
      />
      {shown.map(({ id, name, reports }) => (
        <section key={id} className={section}>
          {name && (
            <Text as="h2" font="header-xs-semibold">
              {name}
            </Text>
          )}
          <SettingsList label={name || __('All reports')}>
            {reports.map((report) => (
              <ReportRow key={report.id} report={report} folderName={folderName} />
            ))}
          </SettingsList>
        </section>
      ))}
      {!shown.length && (
        <EmptyState
          about="notFound"
          header={__('No results found')}
          description={__('Try using different filters')}
        />
      )}
    </>
  );
}
