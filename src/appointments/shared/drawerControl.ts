import { useEffect } from 'react';
import { create } from 'zustand';

/** How many forms in drawers have unsaved changes. */
export const dirtyDrawersStore = create(() => ({ count: 0 }));

const count = (change: number) => dirtyDrawersStore.setState((known) => ({ count: known.count + change }));

/**
 * For a form in a drawer beside the calendar. Nothing can be dragged while the form has unsaved changes, because
 * dragging closes the drawer.
 */
export function useReportDirtyDrawer(isDirty: boolean) {
  useEffect(() => {
    if (!isDirty) return undefined;
    count(1);
    return () => count(-1);
  }, [isDirty]);
}

interface DrawerMinimiseHandle {
  setMinimized: (minimized: boolean) => void;
  minimized: boolean;
  isDirty: boolean;
}

const NO_DRAWER: DrawerMinimiseHandle = { setMinimized: () => {}, minimized: false, isDirty: false };

/** Controls the drawer beside the calendar, if it can be minimised. */
export const drawerMinimiseRef = { current: NO_DRAWER };

export const getDrawerMinimiseHandle = () => drawerMinimiseRef.current;

/** For a drawer that steps aside while a time is picked from the calendar. */
export function useDrawerMinimiseControl({ setMinimized, minimized, isDirty }: DrawerMinimiseHandle) {
  useReportDirtyDrawer(isDirty);
  useEffect(() => {
    const handle = { setMinimized, minimized, isDirty };
    drawerMinimiseRef.current = handle;
    return () => {
      if (drawerMinimiseRef.current === handle) drawerMinimiseRef.current = NO_DRAWER;
    };
  }, [setMinimized, minimized, isDirty]);
}
