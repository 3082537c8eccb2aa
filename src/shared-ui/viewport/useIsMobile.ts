import { breakpointValues } from '#src/core/browser/breakpointValues.ts';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

// These hooks check the window's width. For the kind of device, see `deviceDetails`.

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

/** Up to 543 px: content that is otherwise side by side is in one column. */
export const useIsNarrowScreen = () => useMediaQuery(screenExtraSmallMax);

/** 544 to 1023 px, which includes the widest phone layouts. */
export const useIsTablet = () => useMediaQuery(`${screenSmallMin} and ${screenMediumMax}`);

/** 1024 to 1199 px. */
export const useIsSmallDesktop = () => useMediaQuery(`${screenLargeMin} and ${screenLargeMax}`);
