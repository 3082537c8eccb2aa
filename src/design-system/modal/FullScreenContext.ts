/*
 * Holds what the parts of a full-screen modal need to know about each other, such as the title's
 * id, the width and whether the content has scrolled. FullScreenModal creates the state with
 * useFullScreenState and provides it. Header, Container and StickySection write to it through the
 * setters, and the parts read from it to choose their classes.
 */
import { createContext, use, useState } from 'react';

export type FullScreenWidth = 'narrow' | 'default' | 'wide' | 'fluid';
export type FullScreenVariant = 'page' | 'pageFaded';

const doNothing = () => {};

const DEFAULTS = {
  titleProps: {} as { id?: string },
  width: 'default' as FullScreenWidth,
  variant: 'page' as FullScreenVariant,
  showScrolledHeader: false,
  setShowScrolledHeader: doNothing as (isScrolled: boolean) => void,
  hasSticky: false,
  setHasSticky: doNothing as (hasSticky: boolean) => void,
  showScrolledFooter: false,
  setShowScrolledFooter: doNothing as (isScrolled: boolean) => void,
  headerHeight: 0,
  setHeaderHeight: doNothing as (height: number) => void,
};

type FullScreen = typeof DEFAULTS;

/** State that the parts of a full-screen modal share. */
export const FullScreenContext = createContext(DEFAULTS);
FullScreenContext.displayName = 'Quorvel.DesignSystem.Modal.FullScreenContext';

/**
 * The flags start as false and the height as 0, and stay so until the parts inside the modal have
 * mounted and reported.
 */
export function useFullScreenState(given: Pick<FullScreen, 'titleProps' | 'width' | 'variant'>): FullScreen {
  const [showScrolledHeader, setShowScrolledHeader] = useState(false);
  const [showScrolledFooter, setShowScrolledFooter] = useState(false);
  const [hasSticky, setHasSticky] = useState(false);
  const [headerHeight, setHeaderHeight] = useState(0);
  return {
    ...given,
    showScrolledHeader,
    setShowScrolledHeader,
    showScrolledFooter,
    setShowScrolledFooter,
    hasSticky,
    setHasSticky,
    headerHeight,
    setHeaderHeight,
  };
}

/** For headers whose content shrinks once the page has scrolled. */
export function useFullScreenScrollState() {
  // Leaves out the setters, but the caller still renders again when another value in the context
  // changes.
  const { showScrolledHeader, showScrolledFooter } = use(FullScreenContext);
  return { showScrolledHeader, showScrolledFooter };
}
