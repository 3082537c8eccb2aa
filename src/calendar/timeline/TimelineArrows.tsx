/*
 * Measures how much of the columns is in view and draws that as a thumb, with an arrow for each
 * side that has more. Measuring runs at the start, on scrolling and on resizing; it writes the
 * thumb's size and place to CSS variables and sets state only when an arrow has to come or go. The
 * arrows scroll the element, and its scroll events bring the measuring round again.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { __ } from '#src/calendar/texts.ts';
import { getColumnWidth } from './columnSizes.ts';

interface TimelineArrowsProps {
  /**
   * The element must be mounted by the time the effect runs, as the ref is read without a check.
   */
  scrollingRef: RefObject<HTMLElement | null>;
  columnCount: number;
}

/** When not all columns fit: shows which part of them is visible, with arrows to the rest. */
export function TimelineArrows({ scrollingRef, columnCount }: TimelineArrowsProps) {
  const indicatorRef = useRef<HTMLDivElement>(null);
  const [canGo, setCanGo] = useState({ back: false, on: false });

  // Runs again when the number of columns changes, since that can alter their total width while
  // the scroller keeps its size, which the observer wouldn't report.
  useEffect(() => {
    const scroller = scrollingRef.current!;
    // Moves the thumb directly, so that nothing is rendered while scrolling.
    function show() {
      // In right-to-left layouts `scrollLeft` counts down from 0, so the distance from the start
      // is its absolute value.
      const left = Math.abs(scroller.scrollLeft);
      const view = scroller.clientWidth - intervalsWidth;
      const width = getColumnWidth(scroller.clientWidth, columnCount) * columnCount;
      // With 600 pixels in view of 1500, the thumb is 40% wide; scrolled by 300, it starts at 20%.
      indicatorRef.current!.style.setProperty('--thumb-width', `${(view / width) * 100}%`);
      indicatorRef.current!.style.setProperty('--thumb-start', `${(left / width) * 100}%`);
      // The spare pixel absorbs rounding: scroll positions can be fractions while `clientWidth` is
      // whole, so the sum may fall just short at the very end.
      const [back, on] = [left > 0, left + view < width - 1];
      // Returning the known object tells React that nothing changed, so most scroll events cause
      // no rendering.
      setCanGo((known) => (known.back === back && known.on === on ? known : { back, on }));
    }
    show();
    const observer = new ResizeObserver(show);
    observer.observe(scroller);
    scroller.addEventListener('scroll', show, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', show);
    };
  }, [scrollingRef, columnCount]);

  function scroll(direction: 1 | -1) {
    const scroller = scrollingRef.current!;
    const columnWidth = getColumnWidth(scroller.clientWidth, columnCount);
    // Moves by whole columns: 650 visible pixels and columns of 200 give 3 columns, so 600 pixels.
    // At least one is taken, or a column wider than the view would give a step of 0.
    const columns = Math.max(Math.floor((scroller.clientWidth - intervalsWidth) / columnWidth), 1);
    // Forward means a negative distance in right-to-left layouts.
    const sign = getComputedStyle(scroller).direction === 'rtl' ? -direction : direction;
    scroller.scrollBy({ left: sign * columns * columnWidth, behavior: 'smooth' });
  }

  const arrow = { variant: 'secondary', size: 's', isLabelHidden: true, tabIndex: -1 } as const;
  return (
    <>
      <div ref={indicatorRef} className="timeline-indicator" hidden={!canGo.back && !canGo.on} />
      {canGo.back && (
        <div className="timeline-arrow --back">
          <Button {...arrow} icon={ChevronLeftIcon} onAction={() => scroll(-1)}>
            {__('Previous columns')}
          </Button>
        </div>
      )}
      {canGo.on && (
        <div className="timeline-arrow --on">
          <Button {...arrow} icon={ChevronRightIcon} onAction={() => scroll(1)}>
            {__('More columns')}
          </Button>
        </div>
      )}
    </>
  );
}
