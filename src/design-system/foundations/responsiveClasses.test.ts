/*
 * Checks how responsive values become class keys, utility classes and CSS variables, along with
 * mapResponsiveValue. The cases cover a missing value, a single value and a record by breakpoint.
 */
import { expect, test } from 'vitest';
import {
  breakpointPlaceholders,
  responsiveClassKeys,
  responsiveCssVariables,
  responsiveModuleClasses,
  responsiveUtilityClasses,
} from './responsiveClasses.ts';
import { mapResponsiveValue } from './mapResponsiveValue.ts';

test.each([
  ['nothing', undefined, []],
  ['a flag', true, ['x-default-true']],
  ['zero is a value', 0, ['x-default-0']],
  ['a record keeps its order', { tablet: '200', default: '100' }, ['x-tablet-200', 'x-default-100']],
])('class keys: %s', (_, value, keys) => expect(responsiveClassKeys('x', value)).toEqual(keys));

// The undefined direction adds no class. The unknown property still adds an empty string, so the
// set holds two gaps, one display and ''.
test('utility classes: one for each value, the same for the same look', () => {
  const classes = responsiveUtilityClasses({
    gap: { default: '100', laptop: '300' },
    direction: undefined,
    display: 'inline-flex',
    unknown: '1',
  });
  expect(new Set(classes).size).toBe(4);
  expect(classes.at(-1)).toBe('');
  // The same look gives the same class name on a second call, since the name comes from the CSS
  // text.
  expect(responsiveUtilityClasses({ gap: '100' })).toEqual([classes[0]]);
});

test('a free value travels in variables, its widths in classes', () => {
  // The keys end in a dash because the placeholders are empty strings.
  const classMap = { '--basis-default-': 'a', '--basis-tablet-': 'b' };
  const basis = { default: '100%', tablet: '50%' };
  expect(responsiveModuleClasses('basis', breakpointPlaceholders(basis), classMap)).toEqual(['a', 'b']);
  expect(responsiveCssVariables('basis', basis)).toEqual({
    '--basis-default': '100%',
    '--basis-tablet': '50%',
  });
  // Zero must count as a value here, as a check for truthiness would drop it.
  expect(breakpointPlaceholders(0)).toEqual({ default: '' });
  expect(responsiveCssVariables('grow', 0)).toEqual({ '--grow-default': 0 });
});

test('values are mapped in their own shape', () => {
  const gapOf = (size: string) => (size === 'l' ? '300' : '100');
  expect(mapResponsiveValue('l', gapOf)).toBe('300');
  expect(mapResponsiveValue({ default: 'm', laptop: 'l' }, gapOf)).toEqual({ default: '100', laptop: '300' });
});
