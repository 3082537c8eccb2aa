import './table.css';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';

/**
 * Reports the available width at its position, and takes no space itself. Changes that depend on the width are rendered
 * before anything is painted.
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
