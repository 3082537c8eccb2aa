// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { filtersInAddress } from './filtersInAddress.ts';
import type { FilterValues } from './filterValues.ts';

/**
 * One default for each kind of value: text, an empty and a filled list, a boolean and a number.
 * The type of each default decides how its parameter is converted.
 */
const defaultValues = { query: '', tagIds: [], days: [1, 2], by: 'ANYONE', isNew: false, offset: 0 };

/**
 * Puts the query into the current history entry first. The empty `filterValues` are enough,
 * because the getters and setters read the address itself.
 */
function listAt(form: string, query: string, state?: unknown) {
  currentHistory().replace(`/list?${query}`, state);
  return filtersInAddress({ prefix: 'c', defaultValues, useQsImplementation: form === 'bracket' }, {});
}

// Some rows show conversion: "ENABLED" is true in any case of letters, "yes" is false, and "x" for
// a number becomes NaN, which isn't filled and so isn't in effect.
test.each<[string, string, FilterValues]>([
  ['plain', '', { days: [1, 2] }],
  ['bracket', '', {}],
  ['plain', 'c-days=3&c-tag-ids=a,b&c-by=ANYONE', { tagIds: ['a', 'b'], days: [3] }],
  [
    'plain',
    'c-query=a,b&c-is-new=ENABLED&c-tag-ids=&c-offset=x',
    { query: ['a', 'b'], days: [1, 2], isNew: true },
  ],
  ['bracket', 'c-query=a,b&c-is-new=yes&c-offset=30&c-days=3', { query: 'a,b', days: ['3'], offset: 30 }],
  ['bracket', 'c-tag-ids[999999999]=b&c-tag-ids[2]=a', { tagIds: ['a', 'b'] }],
  ['bracket', 'c-tag-ids[]=a&c-tag-ids[]=b&c-days=1&c-days=2', { tagIds: ['a', 'b'], days: ['1', '2'] }],
])('in the %s form "%s" is in effect as %j', (form, query, effective) => {
  expect(listAt(form, query).getEffectiveFilters()).toEqual(effective);
});

// The parameter `a` belongs to no filter and must survive each write; the bracket form rewrites it
// with indexes.
test.each<[string, FilterValues, string]>([
  ['plain', { tagIds: [], query: null, isNew: false }, 'a=1&a=2&c-tag-ids=&c-is-new=false'],
  ['plain', { tagIds: ['x', 'y'], offset: 0 }, 'a=1&a=2&c-query=q&c-tag-ids=x,y&c-offset=0'],
  ['bracket', { tagIds: [], query: null, isNew: false }, 'a[0]=1&a[1]=2&c-is-new=false'],
  ['bracket', { tagIds: ['x', 'y'] }, 'a[0]=1&a[1]=2&c-query=q&c-tag-ids[0]=x&c-tag-ids[1]=y'],
])('the %s form writes %j', (form, values, query) => {
  listAt(form, 'a=1&a=2&c-query=q&c-tag-ids=z').setFilters(values);
  // `URLSearchParams` escapes commas and brackets, so the text is decoded before comparing.
  expect(decodeURIComponent(location.search)).toBe(`?${query}`);
});

test('a write takes the entry’s place and keeps its state; the next one builds on it', () => {
  const list = listAt('plain', '', { drawers: ['client'] });
  const entries = history.length;
  list.setFilterValue('query', 'ana');
  // A reset writes the default, "ANYONE", instead of removing the parameter.
  list.resetFilters(['by']);
  expect([location.search, history.length]).toEqual(['?c-query=ana&c-by=ANYONE', entries]);
  expect(currentHistory().location.state).toEqual({ drawers: ['client'] });
});
