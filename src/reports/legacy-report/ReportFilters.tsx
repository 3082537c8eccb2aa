/*
 * Draws the filters of a report from its definition, over the values in `SalesListFiltersContext`.
 * The definition decides which filters there are: `selects` and `amountKeys` describe them for the
 * chips and the drawer, while `fields` draws the inputs. On the page, `fields` gets the context's
 * values and setter, so a change goes straight there. In the drawer it gets the drawer's own
 * values and `setFieldValue` instead.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberField } from '#src/design-system/number-fields/NumberField.tsx';
import { useDecimalInput } from '#src/design-system/number-fields/useDecimalInput.ts';
import {
  SalesFilterSelect,
  type SalesListFilters,
  SalesListFiltersContext,
  type SelectFilter,
  TRANSACTION_FILTER_LABELS as LABELS,
} from '#src/reports/shared/salesListFilters.tsx';
import { __ } from '#src/reports/texts.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips, type ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import type { ReportDefinition } from './legacyReports.tsx';

/**
 * Spread into the shared filter components, so that they work on the same context as this one.
 */
const binding = { useFiltersContext: SalesListFiltersContext.useContext };
const pair = css({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: '200' });

/**
 * The literal names index both `LABELS` and the filter values, hence `as const`.
 */
const AMOUNT_KEYS = ['amountFrom', 'amountTo'] as const;

interface AmountProps {
  label: string;
  value: string;
  onChange: (typed: string) => void;
}

/**
 * A component of its own, since a hook can't be called in the loop that draws the amounts. With
 * "20" as `value`, a report of "20" is dropped and one of "25" is passed on.
 */
function AmountFilter({ label, value, onChange }: AmountProps) {
  // Leaving the field reports its text once more, which is no change.
  const report = (typed: string) => typed !== value && onChange(typed);
  const input = useDecimalInput({ value, onChange: report, onlyPositive: true, allowEmpty: true });
  return <NumberField label={label} {...input} />;
}

/** `asButtons` puts the choices behind a button; otherwise they are part of the page. */
export function ReportFilters({ report, asButtons }: { report: ReportDefinition; asButtons: boolean }) {
  const { money } = useBusinessFormats();
  const { filterValues, setFilterValue } = SalesListFiltersContext.useContext();
  const locations = useReachableLocations();
  // People who have left are offered only if a link names them.
  const employees = useSelector((state: StoreState) => employeeSelectors.getEmployeeList(state)).filter(
    ({ id, deletedAt }) => !deletedAt || id === filterValues.employeeId,
  );
  // Puts the choice for all first, under the empty key. One record with the id "7" gives the keys
  // "" and "7".
  const oneOf = (all: string, records: readonly { id: string; name: string }[]) => [
    { key: '', name: all },
    ...records.map(({ id, name }) => ({ key: id, name })),
  ];
  // Gives the chips their names and the drawer its keys. `fields` draws the location and the team
  // member with pickers of their own and repeats both conditions, so they must change together:
  // otherwise an input would have no chip, or a chip no input.
  const selects: SelectFilter[] = [
    ...(locations.length > 1
      ? [
          {
            key: 'locationId',
            label: LABELS.location(),
            options: oneOf(
              __('All locations'),
              locations.map((place) => ({ id: place.id, name: teamNameOf(place) })),
            ),
          } as const,
        ]
      : []),
    ...(report.hasTeamFilter
      ? [
          {
            key: 'employeeId',
            label: LABELS.teamMember(),
            options: oneOf(__('All team members'), employees),
          } as const,
        ]
      : []),
    ...report.selects,
  ];
  // Empty without the amount filter, so that `keys` names no amounts and `fields` draws no pair.
  const amountKeys = report.hasAmountFilter ? AMOUNT_KEYS : [];
  // The search and the dates aren't among these keys; they have their own controls in the toolbar.
  const keys = [...selects.map(({ key }) => key), ...amountKeys];

  // A select's value is shown by the name of its option, or as it is if no option has that key.
  // Without a select it is an amount: "20" is formatted as money, and a text that isn't a number
  // counts as 0.
  function getLabel(key: string, value: ChipValue) {
    const select = selects.find((one) => one.key === key);
    const shown = select
      ? (select.options.find((option) => option.key === value)?.name ?? String(value))
      : money(String(Number(value) || 0));
    // The cast holds because `keys` has nothing but selects and amounts, and a select brings its
    // own label.
    return `${select?.label ?? LABELS[key as (typeof AMOUNT_KEYS)[number]]()}: ${shown}`;
  }

  // Called as a function on purpose. As a component defined in here it would be a new type on each
  // render, and React would remount the inputs, which would lose the focus.
  const fields = (
    values: SalesListFilters,
    change: (key: keyof SalesListFilters, value: string) => unknown,
  ) => (
    <>
      {locations.length > 1 && (
        <LocationSelect
          label={LABELS.location()}
          allLabel={__('All locations')}
          locations={locations}
          value={values.locationId}
          onChange={(id) => change('locationId', id)}
        />
      )}
      {report.hasTeamFilter && (
        <TeamMemberSelect
          label={LABELS.teamMember()}
          allLabel={__('All team members')}
          value={values.employeeId}
          onChange={(id) => change('employeeId', id)}
        />
      )}
      {report.selects.map(({ key, ...select }) => (
        <SalesFilterSelect
          key={key}
          {...select}
          value={values[key]}
          onSelectionChange={(chosen) => change(key, chosen)}
        />
      ))}
      {amountKeys.length > 0 && (
        <div className={pair}>
          {amountKeys.map((key) => (
            <AmountFilter
              key={key}
              label={LABELS[key]()}
              value={values[key]}
              onChange={(typed) => change(key, typed)}
            />
          ))}
        </div>
      )}
    </>
  );

  // The drawer is rendered in both layouts; only the button and the chips depend on `asButtons`.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="search" placeholder={report.searchHint} />
            <DateRangeFilter {...binding} dateShortcuts={report.dateShortcuts} />
            {asButtons && <FiltersButton {...binding} keys={keys} />}
          </>
        }
      >
        {asButtons ? (
          <ActiveFilterChips {...binding} keys={keys} getLabel={getLabel} />
        ) : (
          <div className={pair}>{fields(filterValues, setFilterValue)}</div>
        )}
      </ListToolbar>
      <FiltersDrawer.Route<SalesListFilters> {...binding} keys={keys}>
        {({ values, setFieldValue }) => (
          <FiltersDrawer.Section>{fields(values, setFieldValue)}</FiltersDrawer.Section>
        )}
      </FiltersDrawer.Route>
    </>
  );
}
