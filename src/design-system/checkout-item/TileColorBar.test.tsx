/*
 * Renders the color bar once per row and checks which value reaches `--color-bar-item-background`
 * and that the caller's width doesn't survive.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { TileColorBar } from './TileColorBar.tsx';

// The last row is neither a gradient name nor a custom color, so the component sets no variable
// for it, as with the named hue in the first row.
test.each([
  ['teal', undefined, ''],
  ['#1f8900', undefined, '#1f8900'],
  ['var(--color-border-accent)', undefined, 'var(--color-border-accent)'],
  ['orchidMist', undefined, 'url("/gradients/orchidMist-light.svg")'],
  ['orchidMist', 'dark', 'url("/gradients/orchidMist-dark.svg")'],
  ['url(https://example.com/a.png)', undefined, ''],
] as const)("%s in the theme %s replaces the caller's inline style", (color, theme, background) => {
  const { container } = renderInTest(<TileColorBar color={color} theme={theme} unsafeStyle={{ width: 3 }} />);
  const { style } = container.querySelector('div')!;
  expect(style.getPropertyValue('--color-bar-item-background')).toBe(background);
  expect(style.width).toBe('');
});
