import { kebabCase } from '#src/core/json-api/keyCase.ts';

export type FilterScalar = string | number | boolean;
export type FilterValue = FilterScalar | readonly FilterScalar[] | null | undefined;
export type FilterValues = Record<string, FilterValue>;

/** The constraint for a list's own type of filters; unlike `FilterValues`, it also accepts an interface. */
export type FiltersOf<Values> = { [Key in keyof Values]: FilterValue };
export type FilterKey<Values> = keyof Values & string;

/** One format for keeping filters in a query text. */
export interface AddressForm {
  /** Filters missing in the query get their defaults. */
  read: (query: string, prefix: string, defaults: FilterValues, keys?: readonly string[]) => FilterValues;
  readActive: AddressForm['read'];
  /** Returns the whole query with these filters changed. */
  write: (query: string, prefix: string, values: FilterValues) => string;
}

/** These three form one filter: they are counted and reset together. */
export const DATE_RANGE_KEYS = ['dateShortcut', 'dateFrom', 'dateTo'] as const;

/** These define how a list is shown, not which rows belong to it. */
export const PAGING_AND_SORTING_KEYS = ['offset', 'page', 'pageSize', 'sortBy', 'sortOrder'] as const;

export const parameterName = (prefix: string, key: string) =>
  prefix ? `${prefix}-${kebabCase(key)}` : kebabCase(key);

export const isList = (value: unknown): value is readonly FilterScalar[] => Array.isArray(value);

/** Whether the value is set and isn't an empty list. */
export const isFilled = (value: unknown) => (isList(value) ? value.length > 0 : Boolean(value));

/** Converts a parameter to the type of its default value. */
export function asTypeOf<Value>(example: FilterValue, value: Value): Value | number | boolean {
  if (typeof example === 'boolean') return ['true', '1', 'enabled'].includes(String(value).toLowerCase());
  return typeof example === 'number' ? Number(value) : value;
}

export const withoutKeys = (values: object, keys: readonly string[]): FilterValues =>
  Object.fromEntries(Object.entries(values).filter(([key]) => !keys.includes(key)));

/** Whether any filter has a value. Omit filters with a default value, because it doesn't know the defaults. */
export const hasActiveFilters = (values: object, omittedKeys: readonly string[] = PAGING_AND_SORTING_KEYS) =>
  Object.values(withoutKeys(values, omittedKeys)).some(isFilled);

export function countFilters(effectiveFilters: object): number {
  const others = Object.keys(withoutKeys(effectiveFilters, DATE_RANGE_KEYS)).length;
  return others + Number(DATE_RANGE_KEYS.some((key) => key in effectiveFilters));
}
