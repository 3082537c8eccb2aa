import { type ReactNode, useEffect, useState } from 'react';
import {
  type ScrollableContent,
  ScrollableContentContext,
  type ScrollListener,
} from './ScrollableContentContext.ts';

function createScrolling() {
  const listeners = new Set<ScrollListener>();
  let lastTop = 0;

  const scroller = (): HTMLElement | null =>
    content.scrollableParentRef.current ?? content.containerRef.current;
  const content: ScrollableContent = {
    addListener: (listener) => void listeners.add(listener),
    removeListener: (listener) => void listeners.delete(listener),
    removeAllListeners: () => listeners.clear(),
    setPosition: (top) => scroller()?.scrollTo({ top }),
    registerScrollableParent: (element) => {
      content.scrollableParentRef.current = element;
    },
    scrollableParentRef: { current: null },
    containerRef: { current: null },
    contentRef: { current: null },
  };

  const outerOf = (scrolled: EventTarget | null) =>
    scrolled instanceof Element && scrolled.contains(content.contentRef.current) ? scrolled : null;

  function onScroll({ target }: Event) {
    const scrolled = target === document ? document.scrollingElement : target;
    const element = scroller() ?? outerOf(scrolled);
    if (!element || element !== scrolled) return;
    const position = { scrollTop: element.scrollTop, scrollTopDelta: element.scrollTop - lastTop };
    lastTop = position.scrollTop;
    for (const listener of Array.from(listeners)) listener(position);
  }

  return { content, onScroll };
}

interface ScrollableContentViewProps {
  /**
   * Attach `containerRef` to the scrolling element and `contentRef` to its content. Content without a container is
   * scrolled by whatever it is in.
   */
  children: (refs: Pick<ScrollableContent, 'containerRef' | 'contentRef'>) => ReactNode;
}

/** Reports the scrolling to its children without re-rendering them. */
export function ScrollableContentView({ children }: ScrollableContentViewProps) {
  const [{ content, onScroll }] = useState(createScrolling);

  // Listening on the document also covers a container that is rendered later, or replaced.
  useEffect(() => {
    document.addEventListener('scroll', onScroll, { capture: true, passive: true });
    return () => document.removeEventListener('scroll', onScroll, { capture: true });
  }, [onScroll]);

  return <ScrollableContentContext value={content}>{children(content)}</ScrollableContentContext>;
}
