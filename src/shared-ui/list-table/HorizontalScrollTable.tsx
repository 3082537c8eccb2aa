import '#src/design-system/table/table.css';
import './listTable.css';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const STEP = 150;

interface HorizontalScrollTableProps {
  /** Of all sticky cells of a row together: "264px". Without it, it is measured. */
  stickyColumnWidth?: string;
  header?: ReactNode;
  footer?: ReactNode;
  withoutBorders?: boolean;
  /** False hides the button towards the end until the table has been scrolled. */
  showRightButtonProp?: boolean;
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

/** The frame of a `ListTable`. What doesn't fit scrolls sideways, under the sticky column. */
export function HorizontalScrollTable({
  stickyColumnWidth,
  header,
  footer,
  withoutBorders,
  showRightButtonProp = true,
  children,
  ...rest
}: HorizontalScrollTableProps) {
  const isNarrow = useIsNarrowScreen();
  const scrollerRef = useRef<HTMLDivElement>(null);
  const [isAtStart, setIsAtStart] = useState(true);
  const [isAtEnd, setIsAtEnd] = useState(true);

  useEffect(() => {
    const scroller = scrollerRef.current!;
    function notePosition() {
      // From right to left the offset is negative.
      const offset = Math.floor(Math.abs(scroller.scrollLeft));
      setIsAtStart(offset === 0);
      setIsAtEnd(offset >= scroller.scrollWidth - scroller.clientWidth - 1);
    }
    function noteSizes() {
      const { style } = scroller.parentElement!;
      const pinned = [...scroller.querySelectorAll<HTMLElement>('thead .--pinned')];
      const width = pinned.reduce((sum, { offsetWidth }) => sum + offsetWidth, 0);
      style.setProperty('--table-height', `${scroller.clientHeight}px`);
      style.setProperty('--sticky-width', stickyColumnWidth ?? `${width}px`);
      notePosition();
    }
    const sizes = new ResizeObserver(noteSizes);
    for (const element of [scroller, ...scroller.children]) sizes.observe(element);
    scroller.addEventListener('scroll', notePosition, { passive: true });
    return () => {
      sizes.disconnect();
      scroller.removeEventListener('scroll', notePosition);
    };
  }, [stickyColumnWidth]);

  function scroll(towardsEnd: number) {
    const scroller = scrollerRef.current!;
    scroller.scrollBy({ left: getComputedStyle(scroller).direction === 'rtl' ? -towardsEnd : towardsEnd });
  }
  const button = { variant: 'secondary', size: 's', isLabelHidden: true } as const;

  return (
    <div {...getHtmlProps(rest, 'l-tab', withoutBorders ? '--variant-plain' : '--variant-fullWidth')}>
      {header}
      <div className="list-table__area">
        <div ref={scrollerRef} className={cx('list-table__scroller', isAtStart && isAtEnd && '--fits')}>
          {children}
        </div>
        {!isAtStart && <div className="list-table__divider" />}
        {!isNarrow && !isAtStart && (
          <div className="list-table__scroll-button --start">
            <Button {...button} icon={ChevronLeftIcon} onAction={() => scroll(-STEP)}>
              {__('Previous columns')}
            </Button>
          </div>
        )}
        {!isNarrow && !isAtEnd && (showRightButtonProp || !isAtStart) && (
          <div className="list-table__scroll-button --end">
            <Button {...button} icon={ChevronRightIcon} onAction={() => scroll(STEP)}>
              {__('Next columns')}
            </Button>
          </div>
        )}
      </div>
      {footer}
    </div>
  );
}
