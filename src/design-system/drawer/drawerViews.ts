import type { DrawerLayout } from './DrawerLayoutContext.tsx';

export type DrawerViewKind = 'primary' | 'secondary' | 'subdrawer';

/** Whether this is the view to hide on a screen without room for two. */
export function isOffscreenView(layout: DrawerLayout, view: DrawerViewKind): boolean {
  if (view === 'subdrawer' || ['stack', 'pair', 'menu'].includes(layout)) return false;
  return layout === 'wide' ? view !== 'primary' : view !== 'secondary';
}

export const isDrawerViewShown = (
  layout: DrawerLayout,
  isOffscreenVisible: boolean,
  view: DrawerViewKind,
  show = true,
): boolean => show && (isOffscreenVisible || !isOffscreenView(layout, view));
