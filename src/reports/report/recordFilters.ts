import { ALL_RECORDS } from '#src/reports/wire.ts';

export const LOCATION_FILTER_IDS: readonly string[] = ['wallet_id', 'location_id', 'last_location_id'];
export const EMPLOYEE_FILTER_IDS: readonly string[] = ['employee_id', 'processed_by_employee_id'];

/** With many records, it is shorter to list those that are excluded. */
const [MANY, MOST] = [50, 0.6];
const EXCLUDED = '!';

type SelectionMode = 'none' | 'all' | 'inclusion' | 'exclusion';

/** `allIds` are those of every record, not only of those that a search has found. */
export function getEntitySelectionMode(
  selected: readonly string[],
  allIds: readonly string[],
): SelectionMode {
  if (!selected.length) return 'none';
  if (allIds.length && selected.length === allIds.length) return 'all';
  return allIds.length > MANY && selected.length > MOST * allIds.length ? 'exclusion' : 'inclusion';
}

interface EntityFilterValues {
  regularFilterValue?: string;
  exclusionFilterValue?: string;
}

export function toEntityFilterValues(
  mode: SelectionMode,
  selected: readonly string[],
  allIds: readonly string[],
): EntityFilterValues {
  if (mode === 'all') return { regularFilterValue: ALL_RECORDS };
  if (mode === 'inclusion') return { regularFilterValue: selected.join() };
  if (mode === 'none') return {};
  return { exclusionFilterValue: allIds.filter((id) => !selected.includes(id)).join() };
}

/** The value in a form: "5,7", "!6" for all but that one, or the word for all. */
export function writeRecordFilter(selected: readonly string[], allIds: readonly string[]) {
  const mode = getEntitySelectionMode(selected, allIds);
  const { regularFilterValue = '', exclusionFilterValue } = toEntityFilterValues(mode, selected, allIds);
  return exclusionFilterValue ? EXCLUDED + exclusionFilterValue : regularFilterValue;
}

/** The filters for the address: a choice of all records doesn't filter, so it is left out. */
export const narrowing = <Values extends object>(values: Values) =>
  Object.fromEntries(
    Object.entries(values).map(([id, value]) => [id, value === ALL_RECORDS ? '' : value]),
  ) as Values;

export const isExclusion = (value: unknown) => String(value).startsWith(EXCLUDED);

/** Filters read several as a list. */
export function readRecordFilter(
  value: string | readonly string[],
  allIds: readonly string[],
): readonly string[] {
  const text = String(value);
  if (text === ALL_RECORDS) return allIds;
  const ids = text.replace(EXCLUDED, '').split(',').filter(Boolean);
  return isExclusion(text) ? allIds.filter((id) => !ids.includes(id)) : ids;
}

/** The filter in the service's form. */
export const toSentFilter = (id: string, text: string) =>
  isExclusion(text) ? { id, exclusionValue: text.slice(EXCLUDED.length) } : { id, value: text };
