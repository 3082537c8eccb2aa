import { use, useEffect } from 'react';
import { MobileNavigationVisibilityContext } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';

/** A panel that needs a phone's whole height goes without the navigation at the bottom. It has its own way back. */
export function useHiddenPhoneBar(isHidden = true) {
  const setIsVisible = use(MobileNavigationVisibilityContext)?.setIsVisible;
  useEffect(() => {
    if (!isHidden || !setIsVisible) return undefined;
    setIsVisible(false);
    return () => setIsVisible(true);
  }, [isHidden, setIsVisible]);
}
