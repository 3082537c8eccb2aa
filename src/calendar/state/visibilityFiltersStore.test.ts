// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { resetStore, store } from '#src/core/store/store.ts';
import {
  DEFAULT_FILTERS_KEY,
  hasAnyFilterValue,
  rebindVisibilityFilters,
  visibilityFiltersStore,
} from './visibilityFiltersStore.ts';

/**
 * The tables are emptied first, so only these two ids count. They make up the storage key: 5 and 1
 * give `visibility-filters-p:5-e:1`.
 */
function signIn(providerId: string, accountId: string) {
  store.dispatch(resetStore());
  const data = [
    { type: 'providers', id: providerId },
    { type: 'user-accounts', id: accountId },
  ];
  store.dispatch(jsonApiOrmUpdate({ data }));
}
const filters = () => visibilityFiltersStore.getState().visibilityFilters;
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null') as unknown;

// Clears the storage only; the filters and the key they are bound to live in the module and carry
// over.
beforeEach(() => localStorage.clear());

test('filters follow the person and the business, and only a choice is written', async () => {
  // Nobody is signed in yet, so the choice goes under the default key and the rebind changes
  // nothing.
  visibilityFiltersStore.setVisibilityFilters({ employeeIds: ['7'] });
  await rebindVisibilityFilters();
  expect(stored(DEFAULT_FILTERS_KEY)).toEqual({ employeeIds: ['7'] });

  // The first sign-in finds nothing under its own key, takes over the default entry and removes
  // it.
  signIn('5', '1');
  await rebindVisibilityFilters();
  expect(filters()).toEqual({ employeeIds: ['7'] });
  expect(localStorage.getItem(DEFAULT_FILTERS_KEY)).toBeNull();

  // Going from one person's key to another resets the filters without writing, so the earlier
  // entry stays.
  signIn('7', '1');
  await rebindVisibilityFilters();
  expect(filters()).toEqual({});
  expect(stored('visibility-filters-p:5-e:1')).toEqual({ employeeIds: ['7'] });
  expect(stored('visibility-filters-p:7-e:1')).toBeNull();

  // The empty list is stored but doesn't count as a filter, hence 1 and not 2.
  visibilityFiltersStore.setVisibilityFilters({ statusLabelIds: ['2'], employeeIds: [] });
  expect(visibilityFiltersStore.getNumberOfFiltersApplied()).toBe(1);
  expect(stored('visibility-filters-p:7-e:1')).toEqual({ statusLabelIds: ['2'], employeeIds: [] });
});

test.each([
  [{ a: [], b: '' }, false],
  [{ a: ['1'] }, true],
  [{ b: true }, true],
])('%o has a value: %s', (values, expected) => expect(hasAnyFilterValue(values)).toBe(expected));
