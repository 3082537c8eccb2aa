import { createContext, type ReactNode, use, useMemo, useState } from 'react';

/**
 * "stack" sets its views side by side, on a phone one under the other, and leaves the page usable; "pair" is one that
 * has the width of two from the start. "menu" and "wide" cover the page; "wide" keeps the secondary view off screen
 * where there is no room for both. Any other layout keeps the primary one off screen there.
 */
export type DrawerLayout = 'stack' | 'pair' | 'menu' | 'wide' | (string & {});

const doNothing = () => {};

const DEFAULTS = {
  layout: 'stack' as DrawerLayout,
  onClose: doNothing as () => unknown,
  isOffscreenVisible: false,
  toggleOffscreen: doNothing,
  setOffscreen: doNothing as (isVisible: boolean) => void,
};

type LayoutValue = typeof DEFAULTS;

const DrawerLayoutContext = createContext<LayoutValue | null>(null);
DrawerLayoutContext.displayName = 'Quorvel.DesignSystem.DrawerLayoutContext';

export const hasRoomForAll = () => typeof window !== 'undefined' && window.innerWidth > 1024;

interface DrawerLayoutProviderProps {
  value: Partial<LayoutValue>;
  children: ReactNode;
}

export function DrawerLayoutProvider({ value, children }: DrawerLayoutProviderProps) {
  const [isOffscreenVisible, setOffscreen] = useState(value.isOffscreenVisible ?? hasRoomForAll);
  const { layout, onClose } = { ...DEFAULTS, ...value };
  const context = useMemo(
    () => ({
      layout,
      onClose,
      isOffscreenVisible,
      setOffscreen,
      toggleOffscreen: () => setOffscreen((isVisible) => !isVisible),
    }),
    [layout, onClose, isOffscreenVisible],
  );
  return <DrawerLayoutContext value={context}>{children}</DrawerLayoutContext>;
}
DrawerLayoutProvider.displayName = 'Quorvel.DesignSystem.DrawerLayoutProvider';

/** The drawer around: how to close it, and how to show the view that a small screen has no room for. */
export function useDrawer(): LayoutValue {
  const drawer = use(DrawerLayoutContext);
  if (!drawer) throw new Error('Can not use drawer hook outside of a Drawer');
  return drawer;
}
