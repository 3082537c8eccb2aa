import type { DrawerLayout } from './DrawerLayoutContext.tsx';

export type DrawerViewKind = 'primary' | 'secondary' | 'subdrawer';

/** Whether it is this view that leaves a screen without room for two. */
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
