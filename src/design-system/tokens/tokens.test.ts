/*
 * Pins chosen design token values and the helpers that read icon sizes and colours out of token
 * aliases. Variables are checked in two groups: those with one value for all themes, and those
 * that differ between light, dark and accent. The last test ties the token names that components
 * hand on to these variable tables, so a renamed token fails here instead of showing up as a
 * missing style.
 */
import { expect, test, vi } from 'vitest';
import {
  colorNameFromAlias,
  ICON_SIZE_TOKENS_BY_SIZE,
  iconSizeFromAlias,
  iconSizeFromToken,
} from './iconAliases.ts';
import { ASPECT_RATIO_VALUES } from './legacyAspectRatios.ts';
import { CONSTANT_VARIABLES, THEMED_VARIABLES } from './themeVariables.ts';
import { TOKEN_CONSTANTS, TOKEN_VARIABLE_CONSTANTS } from './tokenConstants.ts';

test.each([
  ['--spacing-1200', '96px'],
  ['--spacing-25', '2px'],
  ['--spacing-100', '8px'],
  ['--border-width-100', '1px'],
  ['--typography-body-s-regular', '400 15px/20px var(--font-body)'],
  ['--radio-variant-default-state-selected-disabled-primitive-composition-border-width', '7px'],
  ['--layout-sub-sidebar-structure-widths-m-width', '296px'],
  ['--color-custom-dark-blue-punch', '#0f57e1'],
])('%s is %s in every theme', (name, value) => expect(CONSTANT_VARIABLES[name]).toBe(value));

// Each row gives its values in the order light, dark, accent, the same order in which the
// assertion collects them.
test.each([
  ['--color-foreground-neutral', ['#0d0d0d', '#f5f5f5', '#f5f5f5']],
  ['--color-background-shade-400', ['#1313132b', '#ffffff2b', '#ffffff2b']],
  ['--color-background-shade-on-primary-100', ['#ffffff0a', '#1313130a', '#1313130a']],
  ['--elevation-clipping-bottom', ['0 -1px 0 0 #e5e5e5', '0 -1px 0 0 #333333', '0 -1px 0 0 #ffffff29']],
])('%s follows the theme', (name, values) => {
  const { light, dark, accent } = THEMED_VARIABLES;
  expect([light[name], dark[name], accent[name]]).toEqual(values);
});

// A variable missing from a nested theme would inherit its value from the theme around it, so the
// themes must define the same names. Sorting keeps the order of definition out of the comparison.
test('no theme leaves a variable to the theme around it', () => {
  const [light, ...others] = Object.values(THEMED_VARIABLES).map((variables) =>
    Object.keys(variables).toSorted(),
  );
  for (const names of others) expect(names).toEqual(light);
});

test('icon sizes and colours are read from their aliases', () => {
  expect(iconSizeFromAlias('structure-2xl')).toBe('2xl');
  expect(iconSizeFromAlias('xl')).toBe('xl');
  expect(colorNameFromAlias('foreground-onAccent')).toBe('onAccent');
  expect(colorNameFromAlias('foreground')).toBeUndefined();

  // The spy proves that an undefined size returns before any alias is looked up. The names also
  // shift on the way: '6xl' becomes '8xl' and '5xl' becomes '4xl', so a token's size is not the
  // icon's size.
  const aliasOf = vi.fn((size: keyof typeof ICON_SIZE_TOKENS_BY_SIZE) => ICON_SIZE_TOKENS_BY_SIZE[size]);
  expect(iconSizeFromToken(undefined, aliasOf)).toBeUndefined();
  expect(aliasOf).not.toHaveBeenCalled();
  expect(iconSizeFromToken('6xl', aliasOf)).toBe('8xl');
  expect(iconSizeFromToken('5xl', aliasOf)).toBe('4xl');
});

test('legacy aspect ratios as numbers', () => {
  expect(ASPECT_RATIO_VALUES).toMatchObject({ disabled: 0, sixteenNine: 1.78, square: 1 });
});

test('tokens that components hand on exist', () => {
  const { accentColor, ghostColor, smallFont, textFont } = TOKEN_CONSTANTS;
  // Brings the tokens to the form of CSS variable names. For references, 4 characters go from the
  // front and 1 from the end: `var(--elevation-clipping)` becomes `--elevation-clipping`.
  const names = [
    ...[accentColor, ghostColor].map((color) => `--color-${color}`),
    ...[smallFont, textFont].map((font) => `--typography-${font}`),
    ...Object.values(TOKEN_VARIABLE_CONSTANTS).map((reference) => reference.slice('var('.length, -1)),
  ];
  const known = { ...CONSTANT_VARIABLES, ...THEMED_VARIABLES.light };
  expect(names.filter((name) => !known[name])).toEqual([]);
});
