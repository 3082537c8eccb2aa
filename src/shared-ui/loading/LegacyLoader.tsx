/*
 * Draws a `PageSpinner` in one of three placements: over its positioned parent by default, in the
 * flow with `static`, or within a line of text with `inline`. `fixedMobile` adds a fixed position
 * on small screens to the chosen placement.
 */
import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { mergeStyles, type StyleObject } from '#src/design-system/foundations/css.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

const OVER: StyleObject = {
  position: 'absolute',
  inset: '0',
  minHeight: '0',
  background: 'background.overlayInPage',
};
const INLINE: StyleObject = { display: 'inline-grid', minHeight: '0', verticalAlign: 'middle' };
/**
 * The loader fills the screen there, so touches have to pass through it to the page.
 */
const FIXED_ON_PHONES: StyleObject = {
  [`@media ${breakpointValues.screenSmallMax}` as const]: {
    position: 'fixed',
    inset: '0',
    pointerEvents: 'none',
  },
};

interface LegacyLoaderProps {
  if?: boolean;
  /** Part of the page's flow instead of covering it. */
  static?: boolean;
  inline?: boolean;
  fixedMobile?: boolean;
  className?: string;
}

export function LegacyLoader({
  if: isShown = true,
  static: isStatic,
  inline,
  fixedMobile,
  className,
}: LegacyLoaderProps) {
  if (!isShown) return null;
  // `inline` is tested first, so it wins when `static` is set too. With `static` alone no
  // placement is added.
  const look = mergeStyles(inline ? INLINE : !isStatic && OVER, fixedMobile && FIXED_ON_PHONES);
  return <PageSpinner size={inline ? 'm' : undefined} css={look} className={className} />;
}
