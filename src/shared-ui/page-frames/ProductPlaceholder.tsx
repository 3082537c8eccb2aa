/*
 * Draws the placeholder as inline SVG, with its width and border looked up by `size` and
 * `variant`. Being inline, the drawing can take its colours from the design system's CSS, which
 * couldn't reach into an `img`.
 */
import { InlineSvg } from '#src/core/components/InlineSvg.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import {
  type ClassKey,
  classOf,
  classTable,
  entryFor,
  pixelTable,
} from '#src/shared-ui/legacy-layout/classTable.ts';

import drawing from './product-placeholder.svg?raw';

/**
 * These selectors depend on class names inside the SVG file, so both have to change together.
 */
const picture = classOf({
  flexShrink: 0,
  overflow: 'hidden',
  '& svg': { display: 'block', width: 'fullWidth' },
  '& .product-placeholder-svg-background': { fill: 'background.base' },
  '& .product-placeholder-svg-foreground': { stroke: 'foreground.neutral' },
});
/**
 * A new pixel size has to be listed here. Each one is capped at the parent's width, so a 438 px
 * picture shrinks in a narrower column.
 */
const sizes = {
  ...pixelTable([32, 40, 50, 60, 80, 86, 128, 132, 158, 180, 248, 400, 438], (width) => ({
    width,
    maxWidth: 'fullWidth',
  })),
  ...classTable({ '100%': { width: 'fullWidth' } }),
};
const variants = classTable({
  'round-square': { border: DIVIDING_LINE, borderRadius: 'm' },
  'border-right': { borderInlineEnd: DIVIDING_LINE },
  'border-left': { borderInlineStart: DIVIDING_LINE },
});

/** Shown for a product without a photo. */
export const ProductPlaceholder = ({
  variant = 'round-square',
  size,
  ...rest
}: HtmlProps<'div', { variant?: string; size?: ClassKey }>) => (
  <InlineSvg
    element="div"
    src={drawing}
    {...getHtmlProps(rest, picture, entryFor(sizes, size), entryFor(variants, variant))}
  />
);
ProductPlaceholder.displayName = 'Quorvel.ProductPlaceholder';
