import { type RefObject, useEffect, useEffectEvent } from 'react';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { dayRequests } from './navigateCalendar.ts';

/**
 * When several days don't fit side by side, scrolls to the calendar's date: when the view opens, and when somebody asks
 * for a day. Turning the page doesn't scroll, since a swipe continues where it left off.
 */
export function useDayInView(scrollingRef: RefObject<HTMLElement | null>, dates: readonly string[]) {
  const date = useCalendar('params', ({ calendarDate = '' }) => calendarDate);
  const show = useEffectEvent(() => {
    const scroller = scrollingRef.current!;
    const index = dates.indexOf(date);
    if (index < 0) return;
    const columnWidth = scroller.querySelector('.timeline-head')?.clientWidth ?? 0;
    const sign = getComputedStyle(scroller).direction === 'rtl' ? -1 : 1;
    scroller.scrollLeft = sign * index * columnWidth;
  });
  const dayCount = new Set(dates).size;
  const request = dayRequests((requests) => requests.count);
  useEffect(() => {
    // The heads are drawn once the view knows its size.
    if (dayCount < 2) return undefined;
    const frame = requestAnimationFrame(() => show());
    return () => cancelAnimationFrame(frame);
  }, [dayCount, request]);
}
