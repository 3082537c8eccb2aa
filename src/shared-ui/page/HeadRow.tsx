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
// Its words go on in the next line, beside the buttons and not above them.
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

/** Whether icons stand for the words of the buttons in this head; nothing outside of one. */
export const useHeadFold = () => use(FoldContext);

/** Whether a row has too little room for all its words. It watches the elements, so a late typeface counts, too. */
function useIsCrowded(rowRef: RefObject<HTMLElement | null>, isAsked: boolean) {
  const [isCrowded, setIsCrowded] = useState(false);
  const whole = useRef({ words: '', width: 0 });

  // After every drawing: other words may fit again.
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
  /** The title, and what belongs to it. */
  children: ReactNode;
  /** The buttons. `HeadButton` and the menus fold to icons before the row wraps. */
  end?: ReactNode;
  /** Icons in any case. */
  isFolded?: boolean;
  className?: string;
}

/** The first line of every head: a title whose words stay whole, and its buttons. */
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
