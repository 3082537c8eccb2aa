/*
 * Turns column counts into grid classes, one table for all widths and three for screen ranges. A
 * caller can combine them, such as 12 in general and 8 on desktop.
 */
import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { cx, type StyleObject } from '#src/design-system/foundations/css.ts';
import { type ClassKey, classTable, entryFor } from './classTable.ts';

interface ColspanProps {
  colspan?: ClassKey;
  colspanMobile?: ClassKey;
  colspanTablet?: ClassKey;
  colspanDesktop?: ClassKey;
}

const COLUMNS = Array.from({ length: 12 }, (_, index) => index + 1);

/**
 * Builds the classes for 1 to 12 columns, inside a media query if a screen is given. Counts such
 * as 0 or 13 have no entry and add no class.
 */
function spansAt(screen?: string) {
  const lookOf = (count: number): StyleObject => {
    const span = { gridColumn: `span ${count}` };
    return screen ? { [`@media ${screen}` as '@media']: span } : span;
  };
  return classTable(Object.fromEntries(COLUMNS.map((count) => [count, lookOf(count)])));
}

const { screenSmallMax, screenMediumMin, screenMediumMax, screenLargeMin } = breakpointValues;
const always = spansAt();
const mobile = spansAt(screenSmallMax);
/**
 * Needs both limits, or it would also apply on desktop.
 */
const tablet = spansAt(`${screenMediumMin} and ${screenMediumMax}`);
const desktop = spansAt(screenLargeMin);

/** How many of a form's twelve columns a field spans. */
export const getColspanClassNames = ({
  colspan,
  colspanMobile,
  colspanTablet,
  colspanDesktop,
}: ColspanProps) =>
  cx(
    entryFor(always, colspan),
    entryFor(mobile, colspanMobile),
    entryFor(tablet, colspanTablet),
    entryFor(desktop, colspanDesktop),
  );
