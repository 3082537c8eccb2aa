import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

interface Visibility {
  isVisible: boolean;
  setIsVisible: (isVisible: boolean) => void;
}

/** A screen that needs the whole height of a phone hides the bottom bar, and shows it again when it leaves. */
export const MobileNavigationVisibilityContext = createContext<Visibility | undefined>(undefined);

export function MobileNavigationVisibilityProvider({ children }: { children: ReactNode }) {
  const [isVisible, setIsVisible] = useState(true);
  const value = useMemo(() => ({ isVisible, setIsVisible }), [isVisible]);
  return <MobileNavigationVisibilityContext value={value}>{children}</MobileNavigationVisibilityContext>;
}

export const useIsMobileNavigationVisible = () => use(MobileNavigationVisibilityContext)?.isVisible ?? true;

const room = css({ flexShrink: 0, height: '[calc(64px + var(--env-safe-area-inset-bottom))]' });

/** Keeps the bottom bar's room in what is laid over the frame. Pages need none: they end above the bar. */
export const MobileNavigationPlaceholder = () => (
  <div className={room} hidden={!useIsMobileNavigationVisible()} />
);
