import { useEffect } from 'react';
import { create } from 'zustand';

/** How many forms in drawers hold changes that are not saved. */
export const dirtyDrawersStore = create(() => ({ count: 0 }));

const count = (change: number) => dirtyDrawersStore.setState((known) => ({ count: known.count + change }));

/** For a form in a drawer beside the calendar. A drag would close the drawer, so none begins while it is dirty. */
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

/** The control of the drawer beside the calendar, if that one can step aside. */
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
