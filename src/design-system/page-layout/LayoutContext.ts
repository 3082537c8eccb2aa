import { createContext } from 'react';

export interface LayoutShape {
  /** "horizontal" puts the sidebar beside the content, "vertical" stacks them. */
  direction: 'horizontal' | 'vertical';
  type: `${'single' | 'sidebarBefore' | 'sidebarAfter'}${'' | 'WithTitle'}`;
  /** "custom" leaves the width to the sidebar's own look. */
  sidebarWidth: 'm' | 'ml' | 'l' | 'custom';
}

export const LayoutContext = createContext<LayoutShape>({
  direction: 'horizontal',
  type: 'single',
  sidebarWidth: 'm',
});
