/*
 * Runs each background through both resolvers, since a header uses them together: one column
 * expects the colour, the other the variant.
 */
import { expect, test } from 'vitest';
import { resolveHeaderFlowBackground, resolveHeaderFlowVariant } from './headerFlowBackground.ts';

// The constant assertion keeps "loud" a literal, which the variant parameter requires; the last
// row covers the fallback for an unsupported value.
test.each([
  ['#fff', undefined, '#fff', 'default'],
  ['var(--color-background-base)', undefined, 'var(--color-background-base)', 'default'],
  ['pageFaded', undefined, 'var(--color-background-page-faded)', 'default'],
  ['pageFaded', 'loud', 'var(--color-background-page-faded)', 'loud'],
  ['accent', undefined, 'var(--color-background-accent)', 'loud'],
  ['url(elsewhere)', undefined, 'var(--color-background-page)', 'default'],
] as const)('%s, asked to be %s', (background, asked, color, variant) => {
  expect(resolveHeaderFlowBackground(background)).toBe(color);
  expect(resolveHeaderFlowVariant(background, asked)).toBe(variant);
});
