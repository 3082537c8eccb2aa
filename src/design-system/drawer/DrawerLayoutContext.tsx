import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import type { CloseLayer } from '#src/design-system/overlay/layerStack.ts';

/**
 * "stack" places its views side by side, or stacked on a phone, and leaves the page usable; "pair" has the width of two
 * views from the start. "menu" and "wide" cover the page. Where there is no room for both views, "wide" keeps the
 * secondary one off screen, and every other layout the primary one.
 */
export type DrawerLayout = 'stack' | 'pair' | 'menu' | 'wide' | (string & {});

const doNothing = () => {};

const DEFAULTS = {
  layout: 'stack' as DrawerLayout,
  onClose: doNothing as CloseLayer,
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

/** The surrounding drawer: how to close it, and how to show the view that doesn't fit on a small screen. */
export function useDrawer(): LayoutValue {
  const drawer = use(DrawerLayoutContext);
  if (!drawer) throw new Error('Can not use drawer hook outside of a Drawer');
  return drawer;
}
