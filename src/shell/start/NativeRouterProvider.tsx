/*
 * Connects the design system's navigation to the application's router. `by` wraps a function that
 * takes a path, so that it accepts a `LinkTarget`, which `buildAnchorHref` turns into the path
 * first.
 */
import type { ReactNode } from 'react';
import { navigateBack, navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { buildAnchorHref, type LinkTarget } from '#src/design-system/navigation/buildAnchorHref.ts';
import { DSNavigationProvider } from '#src/design-system/navigation/DSNavigationProvider.tsx';

const by = (go: (path: string) => void) => (target: LinkTarget) => go(buildAnchorHref(target));

/**
 * Built once outside the component, so its functions stay the same between renders.
 */
const navigation = {
  envPhoneShell: 'android',
  navigateTo: by(navigateTo),
  redirectTo: by(redirectTo),
  navigateBack: by(navigateBack),
};

/** Opens the design system's links inside the application. */
export const NativeRouterProvider = ({ children }: { children: ReactNode }) => (
  <DSNavigationProvider {...navigation}>{children}</DSNavigationProvider>
);
