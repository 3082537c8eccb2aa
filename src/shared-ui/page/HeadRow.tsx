import { createContext, type ReactNode, type RefObject, use, useLayoutEffect, useRef, useState } from 'react';
import { css, cx } from '#src/design-system/foundations/css.ts';

const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
const name = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  minWidth: 'min-content',
  maxWidth: 'fullWidth',
  '& > :is(h1, h2)': { minWidth: 'min-content', overflowWrap: 'break-word' },
});
// Lets a long title wrap beside the buttons instead of above them.
const wrapping = css({ flex: '1 1 0' });
const buttons = css({
  display: 'flex',
  flex: 'none',
  alignItems: 'center',
  gap: '100',
  marginInlineStart: 'auto',
  '&:empty': { display: 'none' },
});

const FoldContext = createContext<boolean | undefined>(undefined);
FoldContext.displayName = 'Quorvel.HeadFoldContext';

/** Whether the buttons in this header are reduced to icons; undefined outside a header. */
export const useHeadFold = () => use(FoldContext);

/** Whether a row is too narrow for all its texts. It observes the elements, so a late typeface counts, too. */
function useIsCrowded(rowRef: RefObject<HTMLElement | null>, isAsked: boolean) {
  const [isCrowded, setIsCrowded] = useState(false);
  const whole = useRef({ words: '', width: 0 });

  // Checks after every render, because changed texts may fit again.
  useLayoutEffect(() => {
    if (!isAsked) return;
    const element = rowRef.current!;
    function measure() {
      const words = element.textContent;
      if (!isCrowded) {
        const widths = [...element.children].map((child) => (child as HTMLElement).offsetWidth);
        const gap = parseFloat(getComputedStyle(element).columnGap) || 0;
        whole.current = { words, width: widths.reduce((sum, width) => sum + width + gap, -gap) };
      }
      setIsCrowded(words === whole.current.words && whole.current.width > element.clientWidth);
    }
    measure();
    const observer = new ResizeObserver(measure);
    for (const child of [element, ...element.children]) observer.observe(child);
    return () => observer.disconnect();
  });
  return isCrowded;
}

interface HeadRowProps {
  /** The title, with anything that belongs to it. */
  children: ReactNode;
  /** The buttons. `HeadButton` and the menus shrink to icons before the row wraps. */
  end?: ReactNode;
  /** Always shows icons. */
  isFolded?: boolean;
  className?: string;
}

/** The first line of every header: a title that isn't cut off, and its buttons. */
export function HeadRow({ children, end, isFolded = false, className }: HeadRowProps) {
  const ref = useRef<HTMLDivElement>(null);
  const isCrowded = useIsCrowded(ref, !isFolded) || isFolded;
  return (
    <div ref={ref} className={cx(row, className)}>
      <div className={cx(name, isCrowded && wrapping)}>{children}</div>
      <FoldContext value={isCrowded}>
        <div className={buttons}>{end}</div>
      </FoldContext>
    </div>
  );
}
