/*
 * Checks the marks that a single range and a list of ranges give, and the state that a day gets
 * from a range of one day.
 */
import { expect, test } from 'vitest';
import { daySelection } from './daySelection.ts';
import { getRangeModifiers } from './getRangeModifiers.ts';

const range = { from: '2026-03-03', to: '2026-03-07' };
const oneDay = { from: '2026-03-10', to: '2026-03-10' };

test('the end that is being chosen is marked apart', () => {
  expect(getRangeModifiers(range, 'to')).toEqual({
    selectedMid: range,
    selectedStart: range.from,
    selectingEnd: range.to,
  });
  // The one-day range adds nothing. selectedStart is present but empty because a list's result
  // begins with that key, whereas selectingStart exists only once a range fills it.
  expect(getRangeModifiers([oneDay, range], 'from')).toEqual({
    selectedMid: [range],
    selectedStart: [],
    selectingStart: [range.from],
    selectedEnd: [range.to],
  });
});

test('a range of one day marks nothing, yet its day is chosen', () => {
  expect(getRangeModifiers(oneDay)).toEqual({});
  expect(daySelection(oneDay)(oneDay.from)).toEqual({ isChosen: true, isMoving: false, inRange: undefined });
});
