import { createContext, type ReactNode } from 'react';
import type { DrawerLayout } from './DrawerLayoutContext.tsx';

export interface DrawerOutline {
  layout: DrawerLayout;
  views: ReactNode;
}

/** A placeholder in the shape of the drawer's content, shown until that has loaded. */
export const DrawerOutlineContext = createContext<DrawerOutline>({ layout: 'stack', views: null });
DrawerOutlineContext.displayName = 'Quorvel.DesignSystem.DrawerOutlineContext';
