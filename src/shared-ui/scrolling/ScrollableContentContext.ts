/*
 * Defines the context through which components follow and control a scrolling area. A provider
 * supplies the listener functions and the refs, and useScrollListener ties a subscription to the
 * lifetime of the component that calls it.
 */
import { createContext, type RefObject, use, useEffect } from 'react';

export type ScrollListener = (position: {
  scrollTop: number;
  /** The distance since the last call; positive when scrolling down. */
  scrollTopDelta: number;
}) => void;

export interface ScrollableContent {
  addListener: (listener: ScrollListener) => void;
  removeListener: (listener: ScrollListener) => void;
  removeAllListeners: () => void;
  setPosition: (scrollTop: number) => void;
  /** For an outer element that scrolls instead of the container. */
  registerScrollableParent: (element: HTMLElement | null) => void;
  scrollableParentRef: RefObject<HTMLElement | null>;
  containerRef: RefObject<HTMLDivElement | null>;
  contentRef: RefObject<HTMLDivElement | null>;
}

const nothing = () => {};

/**
 * Outside a provider, these defaults make subscribing and setPosition do nothing instead of
 * failing.
 */
export const ScrollableContentContext = createContext<ScrollableContent>({
  addListener: nothing,
  removeListener: nothing,
  removeAllListeners: nothing,
  setPosition: nothing,
  registerScrollableParent: nothing,
  scrollableParentRef: { current: null },
  containerRef: { current: null },
  contentRef: { current: null },
});
ScrollableContentContext.displayName = 'ScrollableContentContext';

/** Listens to the scrolling of the nearest `ScrollableContentView`. */
export function useScrollListener(listener: ScrollListener, enabled = true) {
  const { addListener, removeListener } = use(ScrollableContentContext);
  // A listener with a new identity is removed and added again, so callers should keep it stable
  // between renders. Cleanup also runs when enabled turns false. Removing a listener that was
  // never added has no effect in ScrollableContentView, which keeps them in a Set.
  useEffect(() => {
    if (enabled) addListener(listener);
    return () => removeListener(listener);
  }, [listener, enabled, addListener, removeListener]);
}
