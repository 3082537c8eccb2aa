/*
 * Holds what the sales lists share for filtering: the filters' shape and starting values, their
 * context, the choices offered and the select that shows them. Values are kept as strings, with
 * the offset as the number among them. Option lists and labels are functions, so their texts are
 * looked up when drawn and not when the module loads.
 */
import type { StatusLooks } from '#src/catalog/shared/soldStatuses.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/reports/texts.ts';
import type { ReportQuery } from '#src/reports/wire.ts';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

export type SalesListFilters = ReportQuery & { dateShortcut: string; offset: number };

/**
 * The starting point: latest first, from the first row, with empty strings for the filters that
 * aren't set.
 */
export const NO_SALES_LIST_FILTERS: SalesListFilters = {
  ...NO_DATE_RANGE,
  search: '',
  locationId: '',
  employeeId: '',
  status: '',
  type: '',
  vouchers: '',
  deposits: '',
  amountFrom: '',
  amountTo: '',
  sortBy: 'date',
  sortOrder: 'desc',
  offset: 0,
};

/** Where a list's address names the period. */
export const SALES_LIST_PERIOD = ['report-date-shortcut', 'report-date-from', 'report-date-to'];

export const SalesListFiltersContext = createFiltersContext<SalesListFilters>();

/** The empty key doesn't filter. */
export interface FilterOption {
  key: string;
  name: string;
}

/**
 * `Key` can be narrowed to one filter, as `statusFilter` does, so that the compiler knows which
 * value the choice belongs to.
 */
export interface SelectFilter<Key = keyof ReportQuery> {
  key: Key;
  label: string;
  options: readonly FilterOption[];
}

export const TRANSACTION_TYPE_OPTIONS = (): FilterOption[] => [
  { key: '', name: __('All types') },
  { key: 'sale', name: __('Sale') },
  { key: 'refund', name: __('Refund') },
  { key: 'deposit-collection', name: __('Deposit') },
];

/**
 * Has no entry with the empty key, unlike the types above, so a choice made here is one of these
 * two.
 */
export const INCLUDE_EXCLUDE_OPTIONS = (): FilterOption[] => [
  { key: 'exclude', name: __('Exclude') },
  { key: 'include', name: __('Include') },
];

export const TRANSACTION_FILTER_LABELS = {
  location: () => __('Location'),
  teamMember: () => __('Team member'),
  transactionType: () => __('Type'),
  vouchers: () => __('Vouchers'),
  deposits: () => __('Deposits'),
  amountFrom: () => __('From amount'),
  amountTo: () => __('To amount'),
};

/**
 * The first item of each look is its name: `{ paid: ['Paid'] }` becomes the option with key "paid"
 * and name "Paid", after the one for all statuses.
 */
export const statusFilter = (looks: StatusLooks): SelectFilter<'status'> => ({
  key: 'status',
  label: __('Status'),
  options: [
    { key: '', name: __('All statuses') },
    ...Object.entries(looks).map(([key, [name]]) => ({ key, name })),
  ],
});

interface SalesFilterSelectProps extends Omit<SelectFilter, 'key'> {
  value: string;
  onSelectionChange: (key: string) => unknown;
}

/**
 * Keeps no choice itself. The caller must store the reported key and pass it back as `value`.
 */
export const SalesFilterSelect = ({ label, value, options, onSelectionChange }: SalesFilterSelectProps) => (
  <Select label={label} value={value} onChange={({ target }) => onSelectionChange(target.value)}>
    {options.map(({ key, name }) => (
      <Select.Option key={key} value={key}>
        {name}
      </Select.Option>
    ))}
  </Select>
);
