import { createContext } from 'react';

export interface TabRailLook {
  variant: 'default' | 'pill';
  /** The background behind the rail. */
  backgroundVariant: 'onPage' | 'onPageFaded' | 'onBase' | 'onElevated';
}

/** The gap between two tabs, in px. */
export const TAB_GAPS = { default: 24, pill: 8 };

export const TabRailContext = createContext<TabRailLook>({ variant: 'default', backgroundVariant: 'onPage' });

export const TabItemContext = createContext<{ isSelected: boolean; variant: TabRailLook['variant'] }>({
  isSelected: false,
  variant: 'default',
});
