/*
 * Checks that buttonLook reduces options without effect, by comparing the classes it returns for
 * two sets of options.
 */
import { expect, test } from 'vitest';
import { buttonLook, type ButtonLook } from './buttonLook.ts';

/**
 * Each entry holds the test name, the options to try and a simpler set that must give the same
 * class.
 */
const pairs: [string, ButtonLook, ButtonLook][] = [
  [
    'selected, the selected variant counts',
    { variant: 'secondary', isSelected: true, selectedVariant: 'accentFilled' },
    { variant: 'accentFilled' },
  ],
  ['a primary button is never compact', { variant: 'primary', isCompact: true }, { variant: 'primary' }],
  [
    'without a label a button does not collapse',
    { isLabelHidden: true, isCollapsed: true },
    { isLabelHidden: true },
  ],
  ['a pill without a label keeps its shape', { shape: 'pill', isLabelHidden: true }, { shape: 'pill' }],
];

test.each(pairs)('%s', (_, look, same) => expect(buttonLook(look)).toBe(buttonLook(same)));

// The counterpart to the primary case above, which would also pass if isCompact were ignored
// everywhere.
test('a tertiary button can be compact', () =>
  expect(buttonLook({ variant: 'tertiary', isCompact: true })).not.toBe(buttonLook({ variant: 'tertiary' })));
