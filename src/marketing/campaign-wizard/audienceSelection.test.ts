/*
 * Checks the audience helpers with two selections built by `withClient`: everybody but `b`, and
 * nobody but `x`. They cover both ways of keeping a selection, by exclusion and by inclusion.
 */
import { expect, test } from 'vitest';
import {
  countSelected,
  DEFAULT_AUDIENCE_SELECTION as ALL,
  filterAudienceClients,
  idsUnder,
  withClient,
} from './audienceSelection.ts';

const clients = ['a', 'b', 'c'].map((id) => ({ id }));
const allButB = withClient(ALL, 'b');
const onlyX = withClient({ ...ALL, allSelected: false }, 'x');

test('whoever is taken out is named, and nobody else', () => {
  expect(allButB).toEqual({ allSelected: true, excludedCustomerIds: ['b'], includedCustomerIds: [] });
  expect(onlyX).toEqual({ allSelected: false, excludedCustomerIds: [], includedCustomerIds: ['x'] });
  expect(withClient(allButB, 'b')).toEqual(ALL);
  expect([countSelected(allButB, 300), countSelected(onlyX, 300)]).toEqual([299, 1]);
});

// The third column joins the ids left of `a`, `b` and `c`; the fourth is what `idsUnder` names.
// `x` isn't among these clients, so nothing is shown for it, yet its id is returned.
test.each([
  ['included', allButB, 'ac', undefined],
  ['excluded', allButB, 'b', ['b']],
  ['excluded', onlyX, 'abc', undefined],
  ['included', onlyX, '', ['x']],
  ['all', allButB, 'abc', undefined],
] as const)('%s of %o', (filter, selection, shown, ids) => {
  expect(
    filterAudienceClients(clients, selection, filter)
      .map(({ id }) => id)
      .join(''),
  ).toBe(shown);
  expect(idsUnder(filter, selection)).toEqual(ids);
});
