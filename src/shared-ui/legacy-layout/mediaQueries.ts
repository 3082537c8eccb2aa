/*
 * Turns the design system's screen widths into ranges that start exactly on a width and end just
 * below one.
 */
import { SCREEN_WIDTHS } from '#src/design-system/foundations/screenWidths.ts';

const { xsmall, small, medium, large, xlarge, xxlarge } = SCREEN_WIDTHS;
const from = (width: string) => ({ minWidth: Number.parseInt(width, 10) });
/**
 * The 0.1 keeps neighbours apart: for "360px", one range ends at 359.9 and the next starts at 360,
 * so 360 belongs to one of them.
 */
const below = (width: string) => ({ maxWidth: Number.parseInt(width, 10) - 0.1 });

/** The older kit's ranges of window widths, in pixels. */
export const MEDIA_QUERIES = {
  XXSmall: below(xsmall),
  XSmall: { ...from(xsmall), ...below(small) },
  XSmallMax: below(small),
  Small: { ...from(small), ...below(medium) },
  SmallMax: below(medium),
  Medium: { ...from(medium), ...below(large) },
  MediumMax: below(large),
  LargeMin: from(large),
  LargeMax: below(xlarge),
  XLargeMin: from(xlarge),
  XLargeMax: below(xxlarge),
  XXLargeMin: from(xxlarge),
  XXLargeMax: below(xxlarge),
};
