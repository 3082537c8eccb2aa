import { createContext, type RefObject } from 'react';

export type WatchedElement = RefObject<Element | null>;

export interface VisibilityObserver {
  initialized: boolean;
  /** Called whenever the element comes into view or leaves it. */
  register: (watched: { ref: WatchedElement; callback: (entry: IntersectionObserverEntry) => void }) => void;
  unregister: (watched: { ref: WatchedElement }) => void;
}

/** One observer for many elements. */
export const VisibilityObserverContext = createContext<VisibilityObserver>({
  initialized: false,
  register: () => {},
  unregister: () => {},
});
