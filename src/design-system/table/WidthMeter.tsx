import './table.css';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';

/**
 * Tells how wide the place is where it stands, and takes no room itself. What follows from the width is drawn before
 * anything is painted.
 */
export function WidthMeter({ onChange }: { onChange: (width: number) => void }) {
  const ref = useRef<HTMLDivElement>(null);
  const tell = useEffectEvent(onChange);

  useLayoutEffect(() => {
    const observer = new ResizeObserver((entries) =>
      flushSync(() => tell(entries.at(-1)!.contentRect.width)),
    );
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, []);

  return <div ref={ref} className="l-tab__meter" />;
}
