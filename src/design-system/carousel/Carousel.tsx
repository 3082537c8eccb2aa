/*
 * Lays out its children in a scrolling row and keeps track of which part is in view. The row's
 * scroll position is the source of truth: the buttons only scroll it, and measure then derives the
 * state from the DOM. That state hides a button at its end, decides whether the row is a tab stop
 * and, when virtualized, picks the children to render.
 */
import './carousel.css';
import { Children, isValidElement, useLayoutEffect, useRef, useState } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/design-system/texts.ts';

/** The number of children rendered beyond each edge, so that the keyboard always finds a next one. */
const SPARE_CHILDREN = 2;

type CarouselOptions = {
  /** The gap between the children, in px. */
  gap?: number;
} & (
  | { isVirtualized?: false; itemWidth?: number }
  /** Renders only what is in view. The children must have the same width. */
  | { isVirtualized: true; itemWidth: number }
);

/** A row that scrolls sideways by swipe, wheel or its two buttons. */
export function Carousel({
  gap = 12,
  itemWidth,
  isVirtualized,
  'aria-label': label,
  children,
  ...rest
}: HtmlProps<'div', CarouselOptions>) {
  const gridRef = useRef<HTMLElement>(null);
  // Until the first measurement both ends count as reached, so no button shows. The layout effect
  // corrects this before the browser paints.
  const [view, setView] = useState({ isAtStart: true, isAtEnd: true, first: 0, last: 0 });
  const all = Children.toArray(children);
  // Without virtualization, dividing by Infinity keeps first and last at 0, so scrolling renders
  // again only when an end is reached or left.
  const step = isVirtualized ? itemWidth + gap : Infinity;

  useLayoutEffect(() => {
    const grid = gridRef.current!;
    function measure() {
      // In right-to-left text scrollLeft is negative.
      const offset = Math.abs(grid.scrollLeft);
      // Scroll positions can be fractional, so each end has a tolerance of one pixel.
      const next = {
        isAtStart: offset < 1,
        isAtEnd: offset + grid.clientWidth >= grid.scrollWidth - 1,
        first: Math.floor(offset / step),
        last: Math.floor((offset + grid.clientWidth) / step),
      };
      // Returning the known object lets React skip the update; otherwise each scroll event would
      // render the row.
      setView((known) => (JSON.stringify(known) === JSON.stringify(next) ? known : next));
    }
    measure();
    const observer = new ResizeObserver(measure);
    // The children are observed too, because their growth changes the scroll width but not the
    // size of the row.
    for (const element of [grid, ...grid.children]) observer.observe(element);
    grid.addEventListener('scroll', measure, { passive: true });
    return () => {
      observer.disconnect();
      grid.removeEventListener('scroll', measure);
    };
  }, [step, all.length]);

  function scroll(way: 1 | -1) {
    const grid = gridRef.current!;
    const sign = getComputedStyle(grid).direction === 'rtl' ? -way : way;
    // Moves by 80% of the visible width, so that part of the old view stays: 512 of 640 px.
    grid.scrollBy({ left: sign * grid.clientWidth * 0.8, behavior: 'smooth' });
  }

  // With a step of 172 px, an offset of 860 and a width of 640, first is 5 and last is 8, so the
  // children at index 3 to 10 are rendered.
  const from = isVirtualized ? Math.max(0, view.first - SPARE_CHILDREN) : 0;
  const shown = isVirtualized ? all.slice(from, view.last + SPARE_CHILDREN + 1) : all;
  const sizes: InlineStyle = {
    '--carousel-gap': `${gap}px`,
    '--carousel-count': all.length,
    '--carousel-item-width': itemWidth ? `${itemWidth}px` : 'max-content',
  };
  // The row itself handles the arrow keys, because a button that hides at its end would lose the focus.
  const button = { variant: 'secondary', isLabelHidden: true, tabIndex: -1 } as const;

  // The grid column comes from the position among all children, not among the rendered ones, so a
  // child keeps its place while others come and go. Its own key keeps its state as the slice
  // moves.
  return (
    <div {...getHtmlProps(rest, 'c-car')}>
      <section
        ref={gridRef}
        aria-label={label}
        tabIndex={view.isAtStart && view.isAtEnd ? undefined : 0}
        className={cx('c-car__grid c-car__focus-ring', isVirtualized && '--virtualized')}
        style={sizes}
      >
        {shown.map((child, index) => (
          <div
            key={isValidElement(child) ? child.key : index}
            className="c-car__child"
            style={{ gridColumn: from + index + 1 }}
          >
            {child}
          </div>
        ))}
      </section>
      <div className={cx('c-car__scroll-btn --left', view.isAtStart && '--hidden')}>
        <Button {...button} icon={ChevronLeftIcon} onAction={() => scroll(-1)}>
          {__('Scroll back')}
        </Button>
      </div>
      <div className={cx('c-car__scroll-btn --right', view.isAtEnd && '--hidden')}>
        <Button {...button} icon={ChevronRightIcon} onAction={() => scroll(1)}>
          {__('Scroll forward')}
        </Button>
      </div>
    </div>
  );
}
Carousel.displayName = 'Quorvel.DesignSystem.Carousel';
