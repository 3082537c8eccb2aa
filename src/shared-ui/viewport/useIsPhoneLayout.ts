import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { useIsMobile } from './useIsMobile.ts';

/** Whether the navigation is at the bottom: on a phone or tablet of any width, and in a narrow window. */
export const useIsPhoneLayout = () => useIsMobile() || deviceDetails.platformDetails.isMobile();
