import { createContext, type ReactNode } from 'react';
import type { DrawerLayout } from './DrawerLayoutContext.tsx';

export interface DrawerOutline {
  layout: DrawerLayout;
  views: ReactNode;
}

/** The shape of a drawer's content: it stands there from the first moment until that has come. */
export const DrawerOutlineContext = createContext<DrawerOutline>({ layout: 'stack', views: null });
DrawerOutlineContext.displayName = 'Quorvel.DesignSystem.DrawerOutlineContext';
