/*
 * Shows what a report is currently asked for and lets the reader change it. Days, comparison and
 * grouping are written to the address with `writeReportParams` and come back through the report
 * context, as `params` or as the `config` of the next answer. Filter values take another path: the
 * button, the chips and the drawer share them through `useReportFilters`. The customisation
 * decides which groupings, filters and date columns are offered. All hooks run before the early
 * returns, because their order must not depend on whether the report has loaded.
 */
import { useSelector } from 'react-redux';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { AdvancedFiltersButton } from '#src/reports/advanced-filters/AdvancedFiltersButton.tsx';
import { getSelectionText, OptionsPicker } from '#src/reports/advanced-filters/OptionsPicker.tsx';
import { __ } from '#src/reports/texts.ts';
import { COMPARE_TO, REPORT_CUSTOMISATION_SECTION as SECTION } from '#src/reports/wire.ts';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LinkedOption } from './LinkedOption.tsx';
import { useComparisonLabel } from './useComparisonLabel.ts';
import {
  EMPLOYEE_FILTER_IDS,
  isExclusion,
  LOCATION_FILTER_IDS,
  narrowing,
  readRecordFilter,
  writeRecordFilter,
} from './recordFilters.ts';
import { writeReportParams } from './reportAddress.ts';
import { useReportContext } from './ReportContext.tsx';
import { useReportFilters } from './reportFilters.tsx';
import { isSingleDayShortcut } from './shortcuts.ts';
import { ReportDatePicker, useReportDateRangePicker } from './ReportDatePicker.tsx';

/**
 * The button, the chips and the drawer get the same hook, so they work on the same filter values.
 * It is a constant because a hook that is passed as a prop must not change between renders.
 */
const binding = { useFiltersContext: useReportFilters };
// On a phone the days and the filters share a line.
const firstLine = css({
  display: 'flex',
  flex: '[1 0 100%]',
  gap: '100',
  '&:empty': { display: 'none' },
  tablet: { display: 'contents' },
});
/**
 * On a phone the automatic margin pushes the button to the far end of the line. From tablet size
 * `firstLine` has no box of its own, so the button returns to its normal place among the toolbar's
 * items.
 */
const atEnd = css({ order: 2, marginInlineStart: 'auto', tablet: { order: 0, marginInlineStart: '0' } });
/**
 * With a basis of 40%, two placeholders fit on a line of a phone and grow to fill it; a third
 * would need 120% and wraps. From tablet size they keep their own widths.
 */
const waiting = css({
  display: 'flex',
  flexWrap: 'wrap',
  gap: '100',
  '& > *': { flex: '[1 1 40%]', tablet: { flex: 'none' } },
});
const beside = css({ alignSelf: 'center' });

const idsOf = (options: readonly { id: string }[]) => options.map(({ id }) => id);

/** The controls of a report: days, comparison, grouping and quick filters. */
export function ReportToolbar() {
  const isMobile = useIsMobile();
  const { config, report, error, params, customisation } = useReportContext();
  // Works before the report has loaded, since `params` come from the address; the configuration
  // and the date columns are undefined until then.
  const picker = useReportDateRangePicker({
    params,
    dateFilterConfig: config?.dateFilterConfig,
    dateColumns: customisation[SECTION.DATE_PICKER]?.shownItems,
    onDateRangeChange: writeReportParams,
  });
  // The customisation is an empty object until a report is known, hence the defaults here and
  // below.
  const { shownItems: groupings = [] } = customisation[SECTION.GROUPING] ?? {};
  const shownFilters = customisation[SECTION.DEFAULT_FILTERS]?.shownItems.map(({ id }) => id) ?? [];
  // Filters keep the configuration's order, not the order of the choice: with a, b, c configured
  // and c, a shown, the result is a, c.
  const filters = config?.filters.filter(({ id }) => shownFilters.includes(id)) ?? [];
  // Employee and location filters can hold several ids or an exclusion and get an `OptionsPicker`.
  // The others hold a single value and get a plain select.
  const isOfRecords = ({ id }: { id: string }) =>
    EMPLOYEE_FILTER_IDS.includes(id) || LOCATION_FILTER_IDS.includes(id);
  const records = filters.filter(isOfRecords);
  const others = filters.filter((filter) => !isOfRecords(filter));
  const { filterValues } = useReportFilters();
  const places = useSelector(locationSelectors.getLocationList);
  // "All but these two" is one choice.
  const excluding = Object.keys(filterValues).filter((id) => isExclusion(filterValues[id]));
  const { compareTo } = params;
  // Also true while the configuration is missing, so the label hook below gets a definite answer
  // during loading.
  const hideCompareTo = !config?.dateFilterConfig;
  // The name of the second entry follows the chosen days, but its key stays the same, so an
  // existing link keeps its meaning when the range changes.
  const comparisons = [
    [COMPARE_TO.NONE, __('No comparison')],
    [
      COMPARE_TO.PREVIOUS_PERIOD,
      isSingleDayShortcut(picker.value.dateShortcut) ? __('Same day last week') : __('Previous period'),
    ],
    [COMPARE_TO.PREVIOUS_YEAR, __('Previous year')],
  ] as const;
  // `data` is null if the range was too large, and then there is no compared period to pass on.
  const comparisonLabel = useComparisonLabel({
    compareTo,
    hideCompareTo,
    dateRange: report?.data?.comparedPeriod,
  });

  // Reached if the first request fails. Once a report has been read, the provider keeps its
  // configuration, so a later failure leaves the controls in place.
  if (!config && error) return null;
  if (!config)
    return (
      <div className={waiting}>
        {[150, 110, 170, 200].map((width) => (
          <Skeleton key={width} shape="rounded" height={40} width={width} />
        ))}
      </div>
    );
  // Two selects write empty strings on purpose. "No comparison" becomes '' and is read back with
  // `||`. A new grouping also clears the sorting, because groupings have columns of their own and
  // the old sort column may not exist in the new one. The grouping select needs at least two
  // groupings, as one leaves nothing to choose.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <div className={firstLine}>
              {config.dateFilterConfig && <ReportDatePicker {...picker} />}
              {filters.length > 0 && (
                <div className={atEnd}>
                  <FiltersButton {...binding} />
                </div>
              )}
            </div>
            {!hideCompareTo && (
              <FilterSelect
                label={__('Compare to')}
                value={compareTo || COMPARE_TO.NONE}
                onChange={({ target }) =>
                  writeReportParams({ compareTo: target.value === COMPARE_TO.NONE ? '' : target.value })
                }
              >
                {comparisons.map(([key, name]) => (
                  <Select.Option key={key} value={key}>
                    {name}
                  </Select.Option>
                ))}
              </FilterSelect>
            )}
            {groupings.length > 1 && (
              <FilterSelect
                label={__('Group by')}
                prefix={
                  !isMobile && <SelectStructure.TextPrefix>{__('Group by')}</SelectStructure.TextPrefix>
                }
                value={config.groupBy ?? ''}
                onChange={({ target }) =>
                  writeReportParams({ groupBy: target.value, sortBy: '', sortOrder: '' })
                }
              >
                {groupings.map(({ id, title }) => (
                  <Select.Option key={id} value={id}>
                    {title}
                  </Select.Option>
                ))}
              </FilterSelect>
            )}
            <AdvancedFiltersButton />
            {compareTo && comparisonLabel && (
              <Text as="span" color="neutralFaded" className={beside} qaType="comparison-label">
                {comparisonLabel}
              </Text>
            )}
          </>
        }
      >
        <ActiveFilterChips
          {...binding}
          collapsedArrayFilterKeys={excluding}
          getLabel={(key, value) => {
            // `filters` holds the shown filters, so a value whose filter has been hidden by
            // customisation gets no label.
            const filter = filters.find(({ id }) => id === key);
            if (!filter) return undefined;
            // The stored text is read against the ids of all options, as in the drawer, so that
            // chips and pickers agree on what is chosen.
            const chosen = readRecordFilter(String(value), idsOf(filter.options));
            const isOnePlace = LOCATION_FILTER_IDS.includes(key) && chosen.length === 1;
            // A single location is named from the store. If the choice isn't one location, or the
            // store doesn't have it, `place` is falsy and the text comes from the options.
            const place = isOnePlace && places.find(({ id }) => id === chosen[0]);
            const text = place ? teamNameOf(place) : getSelectionText(chosen, filter.options);
            // The raw value stands in if there is no selection text, so the chip still says what
            // is applied.
            return `${filter.title}: ${text ?? value}`;
          }}
        />
      </ListToolbar>
      <FiltersDrawer.Route<Record<string, string>> {...binding} parseFormValues={narrowing}>
        {({ values, setFieldValue }) => (
          <FiltersDrawer.Section>
            {records.map(({ id, title, options }) => (
              <OptionsPicker
                key={id}
                label={title}
                placeholder={__('All')}
                options={options}
                entityType={EMPLOYEE_FILTER_IDS.includes(id) ? 'EMPLOYEE' : 'LOCATION'}
                selected={readRecordFilter(values[id] ?? '', idsOf(options))}
                onChange={(chosen) => setFieldValue(id, writeRecordFilter(chosen, idsOf(options)))}
              />
            ))}
            {others.map(({ id, title, options }) => (
              <Select
                key={id}
                label={title}
                value={String(values[id] ?? '')}
                onChange={({ target }) => setFieldValue(id, target.value)}
              >
                <Select.Option value="">{__('All')}</Select.Option>
                <LinkedOption value={String(values[id] ?? '')} options={options} />
                {options.map((option) => (
                  <Select.Option key={option.id} value={option.id}>
                    {option.title}
                  </Select.Option>
                ))}
              </Select>
            ))}
          </FiltersDrawer.Section>
        )}
      </FiltersDrawer.Route>
    </>
  );
}
