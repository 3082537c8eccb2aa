/*
 * Shares the wizard's layout and scroll state between its container and the parts inside it. The
 * provider supplies values together with their setters, so a part such as the header can report
 * back what it measures. Without a provider the defaults apply: the setters do nothing and both
 * scroll flags stay false.
 */
import { createContext, use } from 'react';

export type WizardWidth = 'wide' | 'medium' | 'narrow' | 'fluid';
export type WizardVariant = 'page' | 'pageFaded';

export const WIZARD_DEFAULTS = { width: 'wide' } as const;

interface WizardContainerState {
  width: WizardWidth;
  variant?: WizardVariant;
  isFullHeight: boolean;
  /** Content has scrolled below the header. */
  showScrolledHeader: boolean;
  setShowScrolledHeader: (isScrolled: boolean) => void;
  /** Content continues below the bottom bar. */
  showScrolledFooter: boolean;
  setShowScrolledFooter: (isScrolled: boolean) => void;
  /** In px. */
  headerHeight: number;
  setHeaderHeight: (height: number) => void;
}

export const WizardContainerContext = createContext<WizardContainerState>({
  width: WIZARD_DEFAULTS.width,
  isFullHeight: false,
  showScrolledHeader: false,
  setShowScrolledHeader: () => {},
  showScrolledFooter: false,
  setShowScrolledFooter: () => {},
  headerHeight: 0,
  setHeaderHeight: () => {},
});

export function useWizardScrollState() {
  // Narrows what callers see, but they still re-render on a change of the whole context value,
  // headerHeight included.
  const { showScrolledHeader, showScrolledFooter } = use(WizardContainerContext);
  return { showScrolledHeader, showScrolledFooter };
}
