import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { pick } from '#src/core/values/records.ts';
import { bracketForm } from './bracketForm.ts';
import type { FiltersContext } from './createFiltersContext.ts';
import { type FilterValues, isFilled } from './filterValues.ts';
import { plainForm } from './plainForm.ts';

export interface FiltersSetup<Values = FilterValues> {
  /** The prefix of each parameter's name. */
  prefix: string;
  /** The filters drawer's name in the address: "drawer" for "/filters-drawer". By default, the prefix. */
  drawerName?: string;
  /** Defines which filters exist, their types, and the order of their chips. */
  defaultValues: Values;
  /** Added to every change: `{ offset: 0 }` returns to the first page. */
  persistentFilters?: Partial<Values>;
  /** Writes lists as "ids[0]=a&ids[1]=b" instead of "ids=a,b". */
  useQsImplementation?: boolean;
}

const formOf = (setup: FiltersSetup) => (setup.useQsImplementation ? bracketForm : plainForm);
const currentQuery = () => currentHistory().location.search;

export const readFilters = (setup: FiltersSetup, query: string, keys?: readonly string[]) =>
  formOf(setup).read(query, setup.prefix, setup.defaultValues, keys);

export function filtersInAddress(setup: FiltersSetup, filterValues: FilterValues): FiltersContext {
  const { prefix, drawerName = prefix, defaultValues, persistentFilters } = setup;
  const form = formOf(setup);

  const setFilters: FiltersContext['setFilters'] = (
    values,
    { basePath, navigationType = 'redirect' } = {},
  ) => {
    const { pathname, search, hash, state } = currentHistory().location;
    const query = form.write(search, prefix, { ...persistentFilters, ...values });
    const path = basePath ?? pathname;
    // The entry's state contains the drawers below the open one.
    const staysHere = path === pathname;
    const go = navigationType === 'redirect' ? redirectTo : navigateTo;
    go(`${path}${query && `?${query}`}${staysHere ? hash : ''}`, {
      userState: staysHere ? state : undefined,
    });
  };

  const getFilters = (keys?: readonly string[]) => readFilters(setup, currentQuery(), keys);
  const getActiveFilters = (keys?: readonly string[]) =>
    form.readActive(currentQuery(), prefix, defaultValues, keys);

  function getEffectiveFilters(keys?: readonly string[]): FilterValues {
    const active = getActiveFilters(keys);
    const isEffective = (key: string) => isFilled(active[key]) && active[key] !== defaultValues[key];
    return pick(active, Object.keys(defaultValues).filter(isEffective));
  }

  return {
    resetFilters: (keys, options) =>
      setFilters(keys?.length ? pick(defaultValues, keys) : defaultValues, options),
    setFilterValue: (key, value, options) => setFilters({ [key]: value }, options),
    setFilters,
    getFilters: getFilters as FiltersContext['getFilters'],
    getActiveFilters,
    getDefaultFilters: () => defaultValues,
    getEffectiveFilters,
    hasEffectiveFilters: (keys) => Object.keys(getEffectiveFilters(keys)).length > 0,
    filterValues,
    filterId: drawerName,
    isQsImplementation: Boolean(setup.useQsImplementation),
  };
}
