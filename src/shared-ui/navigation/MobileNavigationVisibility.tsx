import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

interface Visibility {
  isVisible: boolean;
  setIsVisible: (isVisible: boolean) => void;
}

/** For a screen that needs a phone's whole height: hides the bottom bar until the screen closes. */
export const MobileNavigationVisibilityContext = createContext<Visibility | undefined>(undefined);

export function MobileNavigationVisibilityProvider({ children }: { children: ReactNode }) {
  const [isVisible, setIsVisible] = useState(true);
  const value = useMemo(() => ({ isVisible, setIsVisible }), [isVisible]);
  return <MobileNavigationVisibilityContext value={value}>{children}</MobileNavigationVisibilityContext>;
}

export const useIsMobileNavigationVisible = () => use(MobileNavigationVisibilityContext)?.isVisible ?? true;

const room = css({ flexShrink: 0, height: '[calc(64px + var(--env-safe-area-inset-bottom))]' });

/** Reserves the bottom bar's space in layers over the frame. Pages don't need this, because they end above the bar. */
export const MobileNavigationPlaceholder = () => (
  <div className={room} hidden={!useIsMobileNavigationVisible()} />
);
