import { type ReactNode, useState } from 'react';
import {
  type VisibilityObserver,
  VisibilityObserverContext,
  type WatchedElement,
} from './VisibilityObserverContext.ts';

interface ObserverOptions {
  /** What counts as "in view"; by default the window. */
  rootRef?: WatchedElement;
  /** How far beyond its edges, such as "200px 0px". */
  rootMargin?: string;
  threshold?: number | number[];
}

function createObserver({ rootRef, rootMargin, threshold }: ObserverOptions): VisibilityObserver {
  const elements = new Map<WatchedElement, Element>();
  const callbacks = new Map<Element, (entry: IntersectionObserverEntry) => void>();
  let observer: IntersectionObserver | undefined;

  function report(entries: readonly IntersectionObserverEntry[]) {
    for (const entry of entries) callbacks.get(entry.target)?.(entry);
  }
  // Created with the first element: by then the root is on the page.
  const start = () =>
    (observer ??= new IntersectionObserver(report, { root: rootRef?.current, rootMargin, threshold }));

  return {
    initialized: true,
    register({ ref, callback }) {
      if (!ref.current) return;
      elements.set(ref, ref.current);
      callbacks.set(ref.current, callback);
      start().observe(ref.current);
    },
    unregister({ ref }) {
      const element = elements.get(ref);
      elements.delete(ref);
      if (!element) return;
      observer?.unobserve(element);
      callbacks.delete(element);
    },
  };
}

/** Tells everything inside it when it comes into view. A list with its own scrollbar needs its own provider. */
export function VisibilityObserverProvider({
  children,
  ...options
}: ObserverOptions & { children: ReactNode }) {
  const [observer] = useState(() => createObserver(options));
  return <VisibilityObserverContext value={observer}>{children}</VisibilityObserverContext>;
}
