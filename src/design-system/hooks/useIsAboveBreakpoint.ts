import { type Breakpoint, BREAKPOINTS } from '#src/design-system/foundations/breakpoints.ts';
import { useMediaQuery } from './useMediaQuery.ts';

/** Whether the window is at least as wide as the named breakpoint. */
export const useIsAboveBreakpoint = (breakpoint: Breakpoint) =>
  useMediaQuery(`(min-width: ${BREAKPOINTS[breakpoint]}px)`);
