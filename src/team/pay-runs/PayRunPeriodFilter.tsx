/*
 * Keeps the chosen pay period in the shared filters and offers it as a select. No stored id means
 * the first period in the list, so the hook resolves the id to a period, and the component clears
 * the id again when the first one is picked.
 */
import { Select } from '#src/design-system/select/Select.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { __ } from '#src/team/texts.ts';
import { usePayRunFilters } from './payRunFilters.tsx';
import { usePayPeriods } from './payRuns.ts';
import { formatPayrunPeriod } from './payWords.ts';

export type PayRunPeriodChoice = ReturnType<typeof usePayRunPeriod>;

/** Today's period until another is chosen. */
export function usePayRunPeriod() {
  const { filterValues, setFilterValue } = usePayRunFilters();
  const { data: periods = [], error, retry } = usePayPeriods();
  const { periodId } = filterValues;
  // A stored id that matches no period gives undefined instead of the first period, so another
  // period isn't passed off as the chosen one.
  const period =
    periods.find(({ startDate }) => startDate === periodId) ?? (periodId ? undefined : periods[0]);
  const choose = (id: string) => setFilterValue('periodId', id);
  return { periods, period, periodId, choose, waiting: !periods.length && { error, retry } };
}

export function PayRunPeriodFilter({ periods, period, choose }: Omit<PayRunPeriodChoice, 'waiting'>) {
  return (
    <FilterSelect
      isLong
      label={__('Pay period')}
      value={period?.startDate ?? ''}
      disabled={!periods.length}
      onChange={({ target }) => choose(target.value === periods[0]?.startDate ? '' : target.value)}
    >
      {periods.map(({ startDate, endDate }) => (
        <Select.Option key={startDate} value={startDate}>
          {formatPayrunPeriod(startDate, endDate)}
        </Select.Option>
      ))}
    </FilterSelect>
  );
}
