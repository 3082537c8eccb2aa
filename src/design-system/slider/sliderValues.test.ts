import { expect, test } from 'vitest';
import { getSliderTrackFillStyle, getSliderValueText, getStepPositions } from './sliderValues.ts';

const OPTIONS = [{ label: 'A' }, { label: 'B' }, { label: 'C' }];
/**
 * Imitates a scale from 0 to 100, so 20 becomes the fraction 0.2. The labels use Arabic digits on
 * purpose: code that read an index back out of a label would fail.
 */
const stateOf = (...values: number[]) => ({
  values,
  getValuePercent: (value: number) => value / 100,
  getThumbValueLabel: (index: number) => values[index]!.toLocaleString('ar-EG'),
});

// With 10 and 4 there are 2.5 intervals, so the marks stand at 0, 40 and 80 and none at the end.
// Rounding turns 33.33 into 33.
test.each([
  ['steps that binary numbers blur', { maxValue: 0.3, step: 0.1 }, [0, 33, 67, 100]],
  ['a last step that does not fit', { maxValue: 10, step: 4 }, [0, 40, 80]],
  ['one option', { maxValue: 0, step: 1, options: OPTIONS.slice(2) }, [0]],
])('marks for %s', (_, scale, percents) => {
  expect(getStepPositions({ minValue: 0, ...scale }).map(Math.round)).toEqual(percents);
});

test('a range fills between its thumbs, a single thumb from the start', () => {
  expect(getSliderTrackFillStyle(stateOf(20, 60))).toEqual({
    insetInlineStart: '20%',
    insetInlineEnd: '40%',
  });
  expect(getSliderTrackFillStyle(stateOf(60))).toEqual({ insetInlineStart: '0%', insetInlineEnd: '40%' });
});

test('options are found whatever digits the language has', () => {
  expect(getSliderValueText(stateOf(0, 2), true, OPTIONS)).toBe('A - C');
  expect(getSliderValueText(stateOf(10, 40), true, undefined)).toBe('١٠ - ٤٠');
});
