import { useEffect, useEffectEvent, useRef } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';

const look = css({
  flex: 'none',
  height: '[1px]',
  // It takes no space and never extends beyond the end, which would cause a scrollbar.
  marginBlock: '[-1px 0]',
  _first: { marginBlock: '[0 -1px]' },
  pointerEvents: 'none',
});

interface ScrollMarkProps {
  onChange: (isInView: boolean) => void;
  className?: string;
}

/** An invisible line in scrolling content. It reports when it comes into view and when it leaves. */
export function ScrollMark({ onChange, className }: ScrollMarkProps) {
  const ref = useRef<HTMLDivElement>(null);
  const tell = useEffectEvent((isInView: boolean) => onChange(isInView));

  useEffect(() => {
    const observer = new IntersectionObserver((entries) => tell(entries.at(-1)!.isIntersecting));
    observer.observe(ref.current!);
    return () => observer.disconnect();
  }, []);

  return <div ref={ref} className={cx(look, className)} />;
}
ScrollMark.displayName = 'Quorvel.DesignSystem.ScrollMark';
