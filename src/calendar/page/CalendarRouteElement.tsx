import type { ReactNode } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

interface CalendarRouteElementProps {
  /** What the path must contain, and what it must not. */
  drawerPath: string;
  exceptPath: string;
  element: ReactNode;
}

/** Shows a part of the page only while a certain kind of drawer is open. */
export const CalendarRouteElement = ({ drawerPath, exceptPath, element }: CalendarRouteElementProps) =>
  useLocationValue(({ pathname }) => pathname.includes(drawerPath) && !pathname.includes(exceptPath)) &&
  element;
