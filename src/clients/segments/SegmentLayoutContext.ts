import { createContext, use } from 'react';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

/** A narrow parent can ask for the phone's layout, whatever the window's width. */
export const SegmentLayoutContext = createContext<{ isMobile?: boolean }>({});

export function useSegmentLayoutIsMobile() {
  const isMobile = useIsMobile();
  return use(SegmentLayoutContext).isMobile ?? isMobile;
}
