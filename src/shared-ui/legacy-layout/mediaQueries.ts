import { SCREEN_WIDTHS } from '#src/design-system/foundations/screenWidths.ts';

const [, XSMALL = 0, SMALL = 0, MEDIUM = 0, LARGE = 0, XLARGE = 0, XXLARGE = 0] = Object.values(
  SCREEN_WIDTHS,
).map((width) => Number.parseInt(width, 10));

const below = (breakpoint: number) => ({ maxWidth: breakpoint - 0.1 });

/** The older kit's ranges of window widths, in pixels. */
export const MEDIA_QUERIES = {
  XXSmall: below(XSMALL),
  XSmall: { minWidth: XSMALL, ...below(SMALL) },
  XSmallMax: below(SMALL),
  Small: { minWidth: SMALL, ...below(MEDIUM) },
  SmallMax: below(MEDIUM),
  Medium: { minWidth: MEDIUM, ...below(LARGE) },
  MediumMax: below(LARGE),
  LargeMin: { minWidth: LARGE },
  LargeMax: below(XLARGE),
  XLargeMin: { minWidth: XLARGE },
  XLargeMax: below(XXLARGE),
  XXLargeMin: { minWidth: XXLARGE },
  XXLargeMax: below(XXLARGE),
};
