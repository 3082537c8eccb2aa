const [XSMALL, SMALL, MEDIUM, LARGE, XLARGE, XXLARGE] = [360, 544, 768, 1024, 1200, 1400];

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
