/*
 * Checks the state of a checkbox over a list and whether a team member's column counts as
 * selected, above all when `restrict` limits both to the people who work that day.
 */
import { expect, test } from 'vitest';
import { getSelectionSummary, isEmployeeColumnSelected } from './columnSelection.ts';

// With `restrict`, the choice of everybody no longer settles the matter and the items are counted:
// 1 of 2 gives "some". An empty list gives "none", although 0 of 0 are selected.
test.each([
  ['all of them', ['1', '2'], '1 2', false, false, 'all'],
  ['one of them', ['1', '2'], '1', false, false, 'some'],
  ['none', ['1'], '', false, false, 'none'],
  ['the choice of everybody', ['1', '2'], '', true, false, 'all'],
  ['the choice of everybody, of whom few work', ['1', '2'], '1', true, true, 'some'],
  ['an empty list', [], '', false, false, 'none'],
])('%s', (_, items, selected, allSelected, restrict, expected) => {
  const { areAllSelected, areSomeSelected } = getSelectionSummary(
    items,
    (id) => selected.includes(id),
    allSelected,
    restrict,
  );
  expect(areAllSelected ? 'all' : areSomeSelected ? 'some' : 'none').toBe(expected);
});

test('whoever does not work that day counts as not selected', () => {
  const selection = { 'employee-7': true };
  expect(isEmployeeColumnSelected('7', selection, [], false)).toBe(true);
  expect(isEmployeeColumnSelected('7', selection, [], true)).toBe(false);
  // Working that day isn't enough: employee 8 is among the content ids but has no entry in the
  // selection.
  expect(isEmployeeColumnSelected('8', selection, ['8'], true)).toBe(false);
});
