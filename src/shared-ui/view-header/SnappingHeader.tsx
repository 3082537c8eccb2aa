import { useRef, useState } from 'react';
import { useScrollListener } from '#src/shared-ui/scrolling/ScrollableContentContext.ts';
import { StickyHeader, type StickyHeaderProps } from './StickyHeader.tsx';

interface SnappingHeaderProps extends Omit<StickyHeaderProps, 'isScrolled' | 'headerRef'> {
  scrollThreshold?: number;
  onHeaderSnap?: (isSnapped: boolean) => void;
}

/** Collapses beyond the threshold and expands only at the very top, so that it can't flicker between the two. */
export function SnappingHeader({ scrollThreshold = 30, onHeaderSnap, ...rest }: SnappingHeaderProps) {
  const headerRef = useRef<HTMLElement>(null);
  const [isScrolled, setIsScrolled] = useState(false);
  // The next scroll event may come before the next render.
  const isSnapped = useRef(false);

  useScrollListener(({ scrollTop }) => {
    const next = isSnapped.current
      ? scrollTop >= 1
      : scrollTop > scrollThreshold && headerRef.current !== null;
    if (next === isSnapped.current) return;
    isSnapped.current = next;
    setIsScrolled(next);
    onHeaderSnap?.(next);
  });

  return <StickyHeader {...rest} isScrolled={isScrolled} headerRef={headerRef} />;
}
