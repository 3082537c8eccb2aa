/*
 * Tests the checks that guard the design tokens: unknown variables, themed colours fixed too
 * early, and weak contrast. The first three use small invented inputs, the last one measures the
 * real gradients.
 */
import { expect, test } from 'vitest';
import { contrast, weakTexts } from './contrast.ts';
import { settledTooEarly, undeclaredVariables } from './cssVariables.ts';
import { GRADIENTS } from './gradients.ts';

/**
 * `{colors.border.accent}` in a style object stands for --color-border-accent.
 */
const TOKENS = new Set(['--color-border-accent', '--elevation-card']);

test.each([
  ['a token', 'var(--elevation-card)', true],
  ['a misspelt token', 'var(--elevation-crad)', false],
  ['a token named in a style object', "'[1px solid {colors.border.accent}]'", true],
  ['a misspelt one', "'[1px solid {colors.border.acent}]'", false],
  ['a variable that nothing sets', 'var(--row-height)', false],
  ['one with a fallback', 'var(--row-height, 24px)', true],
  ['one that the code sets', "'var(--row-height)'; const style = { '--row-height': 24 }", true],
  ['one with a computed name', "'var(--grow-tablet)'; style[`--grow-${breakpoint}`] = 1", true],
  ['a computed name that does not fit', "'var(--shrink-tablet)'; style[`--grow-${breakpoint}`] = 1", false],
])('%s', (_, text, isFine) => {
  const faults = undeclaredVariables([{ file: 'src/a/b.tsx', text }], TOKENS);
  expect(faults).toHaveLength(isFine ? 0 : 1);
});

test('a themed colour is not settled at the root', () => {
  // A var() is resolved on the element that declares the line, and descendants inherit the result.
  // Set at :root, the line would keep the root's colour inside a nested theme.
  const css = (selector: string) => [
    { file: 'a.css', text: `${selector} { --line: 1px solid var(--color-border-accent); }` },
  ];
  expect(settledTooEarly(css(':root'), TOKENS)).toHaveLength(1);
  expect(settledTooEarly(css('.card'), TOKENS)).toEqual([]);
});

test('pale text is found', () => {
  // The grey has about 6.1 : 1 on black, so only the white page is expected in the result.
  const colors = {
    'foreground.neutral': '#8a8a8a',
    'background.page': '#ffffff',
    'background.base': '#000000',
  };
  expect(weakTexts('light', colors)).toEqual([
    'light: foreground.neutral on background.page has a contrast of 3.45 : 1. Make the text stronger or the ground calmer, until it is 4.5 : 1.',
  ]);
});

test.each(Object.entries(GRADIENTS))('text is readable all over the gradient %s', (name, [light, dark]) => {
  // These two are pale in the light theme and take dark ink there. The others carry white in both
  // themes.
  const isQuiet = name === 'pillowCloud' || name === 'roseEmbrace';
  // The colours of a gradient are one string with spaces between them, and the worst of them
  // counts.
  const weakest = (colors: string, ink: string) =>
    Math.min(...colors.split(' ').map((color) => contrast(color, ink)));
  const enough = name === 'goldTreasure' ? 3 : 4.5; // gold carries icons only
  expect(weakest(light, isQuiet ? '#0d0d0d' : '#ffffff')).toBeGreaterThanOrEqual(enough);
  expect(weakest(dark, isQuiet ? '#f5f5f5' : '#ffffff')).toBeGreaterThanOrEqual(enough);
});
