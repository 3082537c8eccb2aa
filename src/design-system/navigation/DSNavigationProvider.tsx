import { createContext, type ElementType, type ReactNode, use, useMemo } from 'react';
import type { LinkTarget } from './buildAnchorHref.ts';

type Go = (target: LinkTarget) => void;

interface DSNavigation {
  /** The platform of the phone app; empty on the web. */
  envPhoneShell: string;
  navigateTo: Go;
  redirectTo: Go;
  navigateBack: Go;
  /** The component that renders every anchor; by default a plain link. */
  baseAnchorAs?: ElementType;
}

const writeDown =
  (action: string): Go =>
  (...request) =>
    console.info(action, ...request);

const DSNavigationContext = createContext<DSNavigation>({
  envPhoneShell: '',
  navigateTo: writeDown('NAVIGATE'),
  redirectTo: writeDown('REDIRECT'),
  navigateBack: writeDown('NAVIGATE_BACK'),
});
DSNavigationContext.displayName = 'Quorvel.DesignSystem.DSNavigationContext';

export const useDSNavigation = () => use(DSNavigationContext);

/** Tells links and back buttons how the application opens a path. */
export function DSNavigationProvider({
  envPhoneShell,
  navigateTo,
  redirectTo,
  navigateBack,
  baseAnchorAs,
  children,
}: DSNavigation & { children: ReactNode }) {
  const navigation = useMemo(
    () => ({ envPhoneShell, navigateTo, redirectTo, navigateBack, baseAnchorAs }),
    [envPhoneShell, navigateTo, redirectTo, navigateBack, baseAnchorAs],
  );
  return <DSNavigationContext value={navigation}>{children}</DSNavigationContext>;
}
DSNavigationProvider.displayName = 'Quorvel.DesignSystem.DSNavigationProvider';
