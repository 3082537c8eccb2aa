/*
 * Shows the controls above a dashboard: days, comparison and one select for each filter that the
 * dashboard names. The current query string is normalised into parameters for the date picker and
 * the comparison, and changes to those are written back with `writeReportParams`. Filter values go
 * through `ReportFiltersProvider` instead, which has to surround the selects because they read and
 * set their values by its hook.
 */
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { inAlphabet } from '#src/reports/advanced-filters/OptionsPicker.tsx';
import { LinkedOption } from '#src/reports/report/LinkedOption.tsx';
import { ReportDatePicker, useReportDateRangePicker } from '#src/reports/report/ReportDatePicker.tsx';
import { normaliseReportQueryParams, writeReportParams } from '#src/reports/report/reportAddress.ts';
import { ReportFiltersProvider, useReportFilters } from '#src/reports/report/reportFilters.tsx';
import { isSingleDayShortcut } from '#src/reports/report/shortcuts.ts';
import { __ } from '#src/reports/texts.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { EMPLOYEE_FILTER_IDS, LOCATION_FILTER_IDS } from '#src/reports/report/recordFilters.ts';
import { DashboardLastUpdatedBar } from './DashboardLastUpdatedBar.tsx';

interface RecordFilter {
  id: string;
  title: string;
  options: readonly { id: string; title: string }[];
}

/**
 * Chooses between three controls for one filter: a picker of team members, a picker of locations
 * or a plain list. The id of the filter and its present value decide which one.
 */
function RecordSelect({ id, title, options }: RecordFilter) {
  const { filterValues, setFilterValue } = useReportFilters();
  // A filter without a value becomes an empty string, which is also the value of the "all" option.
  const value = String(filterValues[id] ?? '');
  // Shared by both pickers, so that they look alike and set the filter in the same way.
  const single = {
    ...FILTER_LOOK,
    label: title,
    allLabel: __('%{name}: all', { name: title }),
    value,
    onChange: (chosen: string) => setFilterValue(id, chosen),
  };
  // A link may name several, which only the plain list can show.
  const isSingle = !value || options.some((option) => option.id === value);
  // Both pickers need a value that is empty or the id of one option. With options `1` and `2`, the
  // value `2` can use a picker, but `1,2` matches no option and goes on to the plain list, where
  // `LinkedOption` receives it.
  if (isSingle && EMPLOYEE_FILTER_IDS.includes(id))
    return (
      <TeamMemberSelect
        {...single}
        people={inAlphabet(options).map((option) => ({ id: option.id, name: option.title }))}
      />
    );
  if (isSingle && LOCATION_FILTER_IDS.includes(id)) return <LocationSelect {...single} locations={options} />;
  return (
    <FilterSelect label={title} value={value} onChange={({ target }) => setFilterValue(id, target.value)}>
      <Select.Option value="">{__('%{name}: all', { name: title })}</Select.Option>
      <LinkedOption value={value} options={options} />
      {inAlphabet(options).map((option) => (
        <Select.Option key={option.id} value={option.id}>
          {option.title}
        </Select.Option>
      ))}
    </FilterSelect>
  );
}

// On a phone, the days are above everything else.
const firstLine = css({ display: 'flex', flex: '[1 0 100%]', tablet: { display: 'contents' } });

interface DashboardToolbarProps {
  filters?: readonly RecordFilter[];
  /** The period for comparison, as the service names it. */
  compareTo?: string;
  /**
   * An empty string keeps the line's space with a blank, while null or undefined leaves the line
   * out.
   */
  lastUpdatedAt?: string | null;
}

/** The days and filters of a dashboard. They are all in the address, with the same names as for reports. */
export function DashboardToolbar({ filters = [], compareTo, lastUpdatedAt }: DashboardToolbarProps) {
  // Read from the address on each render, so the picker and the comparison follow changes of the
  // query string.
  const params = normaliseReportQueryParams(useLocationValue(({ search }) => search));
  const picker = useReportDateRangePicker({
    params,
    dateFilterConfig: undefined,
    onDateRangeChange: writeReportParams,
  });
  // For a single day, the previous period is worded as the same day last week; the value that is
  // written stays the same.
  const isDay = isSingleDayShortcut(picker.value.dateShortcut);
  // Each filter starts as an empty string, meaning all. The comparison shown is the service's own
  // when it names one, then that of the address, then the previous period; empty strings are
  // passed over too.
  return (
    <ReportFiltersProvider defaultFilters={Object.fromEntries(filters.map(({ id }) => [id, '']))}>
      <DashboardLastUpdatedBar lastUpdatedAt={lastUpdatedAt}>
        <div className={firstLine}>
          <ReportDatePicker {...picker} />
        </div>
        <FilterSelect
          label={__('Compare to')}
          value={compareTo || params.compareTo || COMPARE_TO.PREVIOUS_PERIOD}
          onChange={({ target }) => writeReportParams({ compareTo: target.value })}
        >
          <Select.Option value={COMPARE_TO.NONE}>{__('No comparison')}</Select.Option>
          <Select.Option value={COMPARE_TO.PREVIOUS_PERIOD}>
            {isDay ? __('Same day last week') : __('Previous period')}
          </Select.Option>
          <Select.Option value={COMPARE_TO.PREVIOUS_YEAR}>{__('Previous year')}</Select.Option>
        </FilterSelect>
        {filters.map((filter) => (
          <RecordSelect key={filter.id} {...filter} />
        ))}
      </DashboardLastUpdatedBar>
    </ReportFiltersProvider>
  );
}
