import { createContext, use } from 'react';
import type { FilterKey, FiltersOf, FilterValue, FilterValues } from './filterValues.ts';

export interface FilterNavigationOptions {
  /** By default the current path, including anything open over the page. */
  basePath?: string;
  /** "redirect", the default, replaces the history entry. */
  navigationType?: 'redirect' | 'navigate';
}

type Keys<Values> = readonly FilterKey<Values>[];

/** The getters read the address when called, so they are correct immediately after a change. */
export interface FiltersContext<Values = FilterValues> {
  /** By default, all of them. */
  resetFilters(this: void, keys?: Keys<Values>, options?: FilterNavigationOptions): void;
  setFilterValue(
    this: void,
    key: FilterKey<Values>,
    value: FilterValue,
    options?: FilterNavigationOptions,
  ): void;
  setFilters(this: void, values: Partial<FiltersOf<Values>>, options?: FilterNavigationOptions): void;
  getFilters<Key extends FilterKey<Values>>(this: void, keys?: readonly Key[]): Pick<Values, Key>;
  getActiveFilters(this: void, keys?: Keys<Values>): Partial<Values>;
  getDefaultFilters(this: void): Values;
  /** The filters that differ from their defaults, in the order of the defaults. */
  getEffectiveFilters(this: void, keys?: Keys<Values>): Partial<Values>;
  hasEffectiveFilters(this: void, keys?: Keys<Values>): boolean;
  /** The same object until one of the values changes. */
  filterValues: Values;
  filterId: string;
  isQsImplementation: boolean;
}

/** Connects a control to a list: the `useContext` of `createFiltersContext`. */
export interface FiltersBinding {
  useFiltersContext: () => { filterId: string };
}

/** For shared controls, which know only the filter keys that they are given. */
export const useBoundFilters = (useFiltersContext: FiltersBinding['useFiltersContext']) =>
  useFiltersContext() as FiltersContext;

const ignore = () => {};
const none = () => ({});

const OUTSIDE_A_LIST = {
  resetFilters: ignore,
  setFilterValue: ignore,
  setFilters: ignore,
  getFilters: none,
  getActiveFilters: none,
  getDefaultFilters: none,
  getEffectiveFilters: none,
  hasEffectiveFilters: () => false,
  filterValues: {},
  filterId: '',
  isQsImplementation: false,
};

/** Call it once for each list, at the top of a module: `createFiltersContext<typeof DEFAULT_FILTERS>()`. */
export function createFiltersContext<Values extends FiltersOf<Values> = FilterValues>() {
  const Context = createContext(OUTSIDE_A_LIST as unknown as FiltersContext<Values>);
  const useContext = () => use(Context);
  return { Context, useContext };
}
