import { type Dispatch, type ReactNode, type Ref, type SetStateAction, useEffect, useRef } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { PAGE_SIZE } from './servicePickerRows.ts';

const list = css({ position: 'relative', display: 'flex', flexDirection: 'column', gap: '300' });
// The element extends up into the list, so that more rows load before its end is reached, whichever element scrolls.
const marker = css({
  position: 'absolute',
  insetInline: '0',
  insetBlockEnd: '0',
  height: '[100px]',
  pointerEvents: 'none',
});

interface GrowingScrollListProps {
  ref?: Ref<HTMLDivElement>;
  children: ReactNode;
  /** Missing once everything is shown. */
  setLimit?: Dispatch<SetStateAction<number>>;
}

/** Shows more rows whenever the end of the list comes near. */
export function GrowingScrollList({ ref, children, setLimit }: GrowingScrollListProps) {
  const end = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!setLimit) return undefined;
    const observer = new IntersectionObserver(
      (entries) => entries.at(-1)!.isIntersecting && setLimit((limit) => limit + PAGE_SIZE),
    );
    observer.observe(end.current!);
    return () => observer.disconnect();
  }, [setLimit]);
  return (
    <div ref={ref} className={list}>
      {children}
      <div ref={end} className={marker} />
    </div>
  );
}
