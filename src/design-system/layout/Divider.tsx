/*
 * Draws a one-sided border as an hr. Lying, it fills the width of its box; upright, it stretches
 * across a flex row, and the same orientation reaches assistive technology.
 */
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

/**
 * Without flexShrink 0, a crowded flex box could squeeze the line.
 */
const look = recipe({
  base: { flexShrink: 0, borderColor: 'border.neutralFaded' },
  variants: {
    orientation: {
      horizontal: { width: 'fullWidth', borderBlockStartWidth: '100' },
      vertical: { alignSelf: 'stretch', borderInlineStartWidth: '100' },
    },
  },
});

export function Divider({
  orientation = 'horizontal',
  ...rest
}: HtmlProps<'hr', { orientation?: 'horizontal' | 'vertical' }>) {
  return <hr aria-orientation={orientation} {...getHtmlProps(rest, look({ orientation }))} />;
}
Divider.displayName = 'Quorvel.DesignSystem.Divider';
