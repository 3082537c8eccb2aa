/*
 * Frames a table that scrolls sideways and gives the style sheet its height and the width of its
 * pinned columns. `useSidewaysPlace` tells whether the scroller is at its start or end, which
 * decides the buttons, the divider and the `--fits` class. The measures are written straight to
 * the element as CSS variables, so a resize needs no render for them.
 */
import '#src/design-system/table/table.css';
import './listTable.css';
import { type ReactNode, useEffect, useRef } from 'react';
import { getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { SidewaysButtons, useSidewaysPlace } from '#src/design-system/table/Sideways.tsx';

interface HorizontalScrollTableProps {
  /** The total width of a row's sticky cells: "264px". Measured by default. */
  stickyColumnWidth?: string;
  header?: ReactNode;
  footer?: ReactNode;
  withoutBorders?: boolean;
  /** False hides the forward button until the table has been scrolled. */
  showRightButtonProp?: boolean;
  className?: string;
  qaType?: string;
  children?: ReactNode;
}

/** The frame of a `ListTable`. Columns that don't fit scroll sideways, below the sticky column. */
export function HorizontalScrollTable({
  stickyColumnWidth,
  header,
  footer,
  withoutBorders,
  showRightButtonProp = true,
  children,
  ...rest
}: HorizontalScrollTableProps) {
  const scrollerRef = useRef<HTMLDivElement>(null);
  const { isAtStart, isAtEnd } = useSidewaysPlace(scrollerRef);

  useEffect(() => {
    const scroller = scrollerRef.current!;
    const sizes = new ResizeObserver(() => {
      const { style } = scroller.parentElement!;
      // Only header cells are added up, so the body's rows don't count again: pinned cells of 40
      // and 224 give 264px.
      const pinned = [...scroller.querySelectorAll<HTMLElement>('thead .--pinned')];
      const width = pinned.reduce((sum, { offsetWidth }) => sum + offsetWidth, 0);
      style.setProperty('--table-height', `${scroller.clientHeight}px`);
      style.setProperty('--sticky-width', stickyColumnWidth ?? `${width}px`);
    });
    // Observing also reports once at the start, which sets the variables the first time. The
    // children are watched too, because the table can grow while the scroller keeps its size.
    for (const element of [scroller, ...scroller.children]) sizes.observe(element);
    return () => sizes.disconnect();
  }, [stickyColumnWidth]);

  // With `showRightButtonProp` false, the buttons are told at the start that the end is reached;
  // after scrolling, the real place counts. Being at both ends at once means that nothing needs to
  // scroll.
  return (
    <div {...getHtmlProps(rest, 'l-tab', withoutBorders ? '--variant-plain' : '--variant-fullWidth')}>
      {header}
      <SidewaysButtons
        scrollerRef={scrollerRef}
        isAtStart={isAtStart}
        isAtEnd={isAtEnd || (isAtStart && !showRightButtonProp)}
      />
      <div className="list-table__area">
        <div ref={scrollerRef} className={cx('list-table__scroller', isAtStart && isAtEnd && '--fits')}>
          {children}
        </div>
        {!isAtStart && <div className="list-table__divider" />}
      </div>
      {footer}
    </div>
  );
}
