import './table.css';
import { type RefObject, useLayoutEffect, useState } from 'react';
import { ChevronLeftIcon } from '#src/design-icons/ChevronLeftIcon.tsx';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/design-system/texts.ts';

const STEP = 150;
const BUTTON = { variant: 'secondary', size: 's', isLabelHidden: true } as const;

interface SidewaysPlace {
  isAtStart: boolean;
  isAtEnd: boolean;
}

/** How far a table has been scrolled sideways. A table that fits is at both ends. */
export function useSidewaysPlace(scrollerRef: RefObject<HTMLElement | null>): SidewaysPlace {
  const [isAtStart, setIsAtStart] = useState(true);
  const [isAtEnd, setIsAtEnd] = useState(true);

  useLayoutEffect(() => {
    const scroller = scrollerRef.current!;
    function notePlace() {
      // In right-to-left text, the offset is negative.
      const offset = Math.floor(Math.abs(scroller.scrollLeft));
      setIsAtStart(offset === 0);
      setIsAtEnd(offset >= scroller.scrollWidth - scroller.clientWidth - 1);
    }
    const sizes = new ResizeObserver(notePlace);
    sizes.observe(scroller);
    // As wide as all columns together.
    sizes.observe(scroller.querySelector('table') ?? scroller.closest('table')!.rows[0]!);
    scroller.addEventListener('scroll', notePlace, { passive: true });
    return () => {
      sizes.disconnect();
      scroller.removeEventListener('scroll', notePlace);
    };
  }, [scrollerRef]);

  return { isAtStart, isAtEnd };
}

interface SidewaysButtonsProps extends SidewaysPlace {
  scrollerRef: RefObject<HTMLElement | null>;
}

/** Buttons for columns that don't fit, on a separate line above the table, so that they cover none of them. */
export function SidewaysButtons({ scrollerRef, isAtStart, isAtEnd }: SidewaysButtonsProps) {
  function scroll(towardsEnd: number) {
    const scroller = scrollerRef.current!;
    scroller.scrollBy({ left: getComputedStyle(scroller).direction === 'rtl' ? -towardsEnd : towardsEnd });
  }
  if (isAtStart && isAtEnd) return null;
  return (
    <div className="l-tab__sideways">
      <div style={{ visibility: isAtStart ? 'hidden' : undefined }}>
        <Button {...BUTTON} icon={ChevronLeftIcon} onAction={() => scroll(-STEP)}>
          {__('Previous columns')}
        </Button>
      </div>
      <div style={{ visibility: isAtEnd ? 'hidden' : undefined }}>
        <Button {...BUTTON} icon={ChevronRightIcon} onAction={() => scroll(STEP)}>
          {__('Next columns')}
        </Button>
      </div>
    </div>
  );
}
