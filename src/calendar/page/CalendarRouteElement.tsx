import type { ReactNode } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

interface CalendarRouteElementProps {
  /** What the address must hold, and what it must not. */
  drawerPath: string;
  exceptPath: string;
  element: ReactNode;
}

/** A part of the page that is there only for one kind of drawer. */
export const CalendarRouteElement = ({ drawerPath, exceptPath, element }: CalendarRouteElementProps) =>
  useLocationValue(({ pathname }) => pathname.includes(drawerPath) && !pathname.includes(exceptPath)) &&
  element;
