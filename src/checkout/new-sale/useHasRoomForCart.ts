import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';

/** Whether the cart stands beside the step. Otherwise it waits off screen. */
export const useHasRoomForCart = () => useMediaQuery('(min-width: 1025px)');
