/*
 * Shows a scrollable row of days with a month label, a calendar button and paging buttons. The
 * parent owns the chosen day: clicks, arrow keys and the calendar report through `onSelect`, and
 * the new `selectedDate` then brings its tile into view. Scrolling feeds `view`, which decides the
 * label and which paging buttons are enabled. Until the free days are known, a day counts as
 * possibly free.
 */
import { type KeyboardEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { DateCarouselMonthLabel, DateCarouselNavigation, DateCarouselTile } from './DateCarouselParts.tsx';
import { DayButton } from './DayButton.tsx';

const carousel = css({ display: 'grid', gridTemplateColumns: '[minmax(0, 1fr)]', gap: '100' });
const head = css({ display: 'flex', alignItems: 'center' });
// The padding leaves room for a tile's focus mark.
const row = css({
  position: 'relative',
  display: 'flex',
  gap: '75',
  margin: '-50',
  padding: '50',
  overflowX: 'auto',
  scrollSnapType: 'x proximity',
  scrollPaddingInline: '[4px]',
  scrollbarWidth: 'none',
});

interface DateCarouselProps {
  dates: readonly string[];
  selectedDate: string;
  /** Missing until the free days have loaded. */
  freeDates?: ReadonlySet<string>;
  isPending: boolean;
  onSelect: (date: string) => void;
}

/**
 * Scroll offsets and arrow keys run the other way in right-to-left text; multiplying by this sign
 * corrects both.
 */
const forwards = (element: Element) => (getComputedStyle(element).direction === 'rtl' ? -1 : 1);

export function DateCarousel({ dates, selectedDate, freeDates, isPending, onSelect }: DateCarouselProps) {
  const rowRef = useRef<HTMLDivElement>(null);
  const [view, setView] = useState({ first: 0, isAtEnd: false });
  const days = useMemo(
    () =>
      dates.map((iso) => ({
        iso,
        dayName: formatDate(iso, { format: 'weekday-long' }),
        dayOfMonth: String(Number(iso.slice(8))),
      })),
    [dates],
  );

  function measure() {
    const { scrollLeft, scrollWidth, clientWidth } = rowRef.current!;
    // `scrollLeft` is negative in right-to-left rows, hence the absolute value. With 63 days over
    // 6300 pixels, an offset of 720 gives 7.2, so index 7 comes first. The one pixel of slack
    // below covers fractional scroll positions.
    const offset = Math.abs(scrollLeft);
    const first = Math.round((offset / scrollWidth) * dates.length);
    const isAtEnd = offset + clientWidth >= scrollWidth - 1;
    if (first !== view.first || isAtEnd !== view.isAtEnd) setView({ first, isAtEnd });
  }

  // The row scrolls itself: `scrollIntoView` would also move a drawer that is still sliding in.
  useLayoutEffect(() => {
    const frame = rowRef.current!;
    const tile = frame.querySelector<HTMLElement>('[data-selected="true"]');
    if (!tile) return;
    // Focus follows the selection if it was in the row already; a choice made elsewhere doesn't
    // pull it here.
    if (frame.contains(document.activeElement)) tile.querySelector('button')?.focus({ preventScroll: true });
    const [outer, inner] = [frame.getBoundingClientRect(), tile.getBoundingClientRect()];
    // A tile wholly in view stays put, others are centred. For a row from 0 to 700 and a tile from
    // 900 to 1000, the row scrolls by 900 - 300 = 600.
    if (inner.left < outer.left || inner.right > outer.right)
      frame.scrollBy({ left: inner.left - outer.left - (outer.width - inner.width) / 2 });
  }, [selectedDate, dates]);

  function scroll(way: 1 | -1) {
    const frame = rowRef.current!;
    frame.scrollBy({ left: way * forwards(frame) * frame.clientWidth, behavior: 'smooth' });
  }

  function moveByKey(event: KeyboardEvent) {
    const way = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    // Undefined for other keys and past either end, which leaves the key's default action alone.
    // ArrowLeft in right-to-left text gives -1 * -1 = 1, the next day.
    const next = way && dates[dates.indexOf(selectedDate) + way * forwards(event.currentTarget)];
    if (!next) return;
    event.preventDefault();
    onSelect(next);
  }

  const selectedAt = dates.indexOf(selectedDate);
  // The label follows the selected day while that is among the first seven in view, and otherwise
  // the first day in view. With `first` at 5, index 11 still counts and 12 doesn't.
  const named = selectedAt >= view.first && selectedAt < view.first + 7 ? selectedDate : dates[view.first];
  return (
    <div className={carousel}>
      <div className={head}>
        <DateCarouselMonthLabel>
          {formatDate(named ?? selectedDate, { format: 'monthYearDate' })}
        </DateCarouselMonthLabel>
        <DayButton variant="tertiary" isLabelHidden day={selectedDate} onChange={onSelect}>
          {__('Choose a day')}
        </DayButton>
        <DateCarouselNavigation
          canScrollInsetStart={view.first > 0}
          canScrollInsetEnd={!view.isAtEnd}
          onScrollInsetStart={() => scroll(-1)}
          onScrollInsetEnd={() => scroll(1)}
        />
      </div>
      <div
        ref={rowRef}
        role="toolbar"
        tabIndex={-1}
        aria-label={__('Days')}
        className={row}
        onScroll={measure}
        onKeyDown={moveByKey}
      >
        {days.map((day) => (
          <DateCarouselTile
            key={day.iso}
            day={day}
            selectedDate={selectedDate}
            isPending={isPending}
            hasPossibleSlots={freeDates?.has(day.iso) ?? true}
            onTileClick={onSelect}
          />
        ))}
      </div>
    </div>
  );
}
