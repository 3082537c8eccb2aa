import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

// These ask how wide the window is. What device it is, `deviceDetails` knows.

const {
  screenExtraSmallMax,
  screenSmallMin,
  screenSmallMax,
  screenMediumMax,
  screenLargeMin,
  screenLargeMax,
} = breakpointValues;

/** Up to 767 px. */
export const useIsMobile = () => useMediaQuery(screenSmallMax);

/** Up to 767 px: rows become strips that scroll. */
export const useIsCompactViewport = () => useMediaQuery(screenSmallMax);

/** Up to 543 px: what stood side by side stands in one column. */
export const useIsNarrowScreen = () => useMediaQuery(screenExtraSmallMax);

/** 544 to 1023 px, so the widest phone layouts count, too. */
export const useIsTablet = () => useMediaQuery(`${screenSmallMin} and ${screenMediumMax}`);

/** 1024 to 1199 px. */
export const useIsSmallDesktop = () => useMediaQuery(`${screenLargeMin} and ${screenLargeMax}`);
