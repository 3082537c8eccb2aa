import { kebabCase } from '#src/core/json-api/keyCase.ts';

export type FilterScalar = string | number | boolean;
export type FilterValue = FilterScalar | readonly FilterScalar[] | null | undefined;
export type FilterValues = Record<string, FilterValue>;

/** What a list's own type of filters must fit; unlike `FilterValues` it takes an interface, too. */
export type FiltersOf<Values> = { [Key in keyof Values]: FilterValue };
export type FilterKey<Values> = keyof Values & string;

/** One way of keeping filters in a query text. */
export interface AddressForm {
  /** Defaults fill what the query doesn't hold. */
  read: (query: string, prefix: string, defaults: FilterValues, keys?: readonly string[]) => FilterValues;
  readActive: AddressForm['read'];
  /** The whole query, with these filters changed. */
  write: (query: string, prefix: string, values: FilterValues) => string;
}

/** These three are one filter: they are counted and reset together. */
export const DATE_RANGE_KEYS = ['dateShortcut', 'dateFrom', 'dateTo'] as const;

/** They say how a list is shown, not which rows belong to it. */
export const PAGING_AND_SORTING_KEYS = ['offset', 'page', 'pageSize', 'sortBy', 'sortOrder'] as const;

export const parameterName = (prefix: string, key: string) =>
  prefix ? `${prefix}-${kebabCase(key)}` : kebabCase(key);

export const isList = (value: unknown): value is readonly FilterScalar[] => Array.isArray(value);

/** Set, and no empty list. */
export const isFilled = (value: unknown) => (isList(value) ? value.length > 0 : Boolean(value));

/** Reads a parameter as the kind of value that its default is. */
export function asTypeOf<Value>(example: FilterValue, value: Value): Value | number | boolean {
  if (typeof example === 'boolean') return ['true', '1', 'enabled'].includes(String(value).toLowerCase());
  return typeof example === 'number' ? Number(value) : value;
}

export const withoutKeys = (values: object, keys: readonly string[]): FilterValues =>
  Object.fromEntries(Object.entries(values).filter(([key]) => !keys.includes(key)));

/** Whether any filter but those left out holds something. It knows no defaults: leave out what has one. */
export const hasActiveFilters = (values: object, omittedKeys: readonly string[] = PAGING_AND_SORTING_KEYS) =>
  Object.values(withoutKeys(values, omittedKeys)).some(isFilled);

export function countFilters(effectiveFilters: object): number {
  const others = Object.keys(withoutKeys(effectiveFilters, DATE_RANGE_KEYS)).length;
  return others + Number(DATE_RANGE_KEYS.some((key) => key in effectiveFilters));
}
