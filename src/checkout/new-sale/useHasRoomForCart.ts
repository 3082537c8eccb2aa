import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/** Whether the cart fits beside the step. Otherwise it is off screen until it is opened. */
export const useHasRoomForCart = () => useMediaQuery('(min-width: 1025px)');
