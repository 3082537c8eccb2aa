import { type ComponentType, createContext, type ReactNode, type Ref } from 'react';

export type GuideTrigger = (anchor: { ref?: Ref<HTMLElement> }) => ReactNode;

interface NavigationGuide {
  /** The tooltips of the navigation's entries, by their root path. */
  tooltipIds: Readonly<Record<string, { phone: string; desktop: string }>>;
  /** Whether a guide is showing one of its tooltips. */
  isActive: boolean;
  Tooltip: ComponentType<{ tooltipId: string; triggerComponent: GuideTrigger }>;
}

/** What the onboarding guides put round the entries of the navigation. */
export const NavigationGuideContext = createContext<NavigationGuide | null>(null);
