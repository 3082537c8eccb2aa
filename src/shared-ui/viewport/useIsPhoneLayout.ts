import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { useIsMobile } from './useIsMobile.ts';

/** Whether the navigation stands at the bottom: on a phone or tablet however wide, and in a narrow window. */
export const useIsPhoneLayout = () => useIsMobile() || deviceDetails.platformDetails.isMobile();
