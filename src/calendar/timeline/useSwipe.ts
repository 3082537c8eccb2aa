import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { flushSync } from 'react-dom';
import { hapticTick } from '#src/calendar/drag/vibration.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { getNextTranslateValue } from '#src/calendar/rules/swipe.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { getColumnWidth } from './columnSizes.ts';
import { navigateCalendar } from './navigateCalendar.ts';

/** The page that a swipe is pulling in, if any. */
type PulledPage = 'previous' | 'next' | undefined;

interface Swipe {
  x: number;
  y: number;
  time: number;
  /** "scroll" leaves the movement to the browser. */
  kind: 'open' | 'scroll' | 'pull';
}

const SLIDE = { duration: 200, easing: 'ease-out', fill: 'forwards' } as const;

const isRightToLeft = (element: Element) => getComputedStyle(element).direction === 'rtl';

/** The page that a movement pulls in. There is none while the columns can still be scrolled that way. */
function findPulledPage({ scrollLeft, scrollWidth, clientWidth }: HTMLElement, delta: number): PulledPage {
  const left = Math.abs(scrollLeft);
  if (delta > 0) return left <= 0 ? 'previous' : undefined;
  return left + clientWidth >= scrollWidth - 1 ? 'next' : undefined;
}

/** Swiping beyond the first or last column pulls in the days before or after. */
export function useSwipe(
  scrollingRef: RefObject<HTMLElement | null>,
  trackRef: RefObject<HTMLElement | null>,
  columnCount: number,
  look: () => void,
): PulledPage {
  const state = useCalendarState();
  const [pulled, setPulled] = useState<PulledPage>();

  const finish = useEffectEvent(async (delta: number, speed: number) => {
    const [scroller, track] = [scrollingRef.current!, trackRef.current!];
    const { nextTranslate, timelinesOffset } = getNextTranslateValue({
      delta,
      speed,
      parentWidth: scroller.clientWidth - intervalsWidth,
      timelineWidth: getColumnWidth(scroller.clientWidth, columnCount),
      snapToTimelines: state.params.getState().calendarView === CALENDAR_VIEW.DAY_3,
    });
    const sign = isRightToLeft(scroller) ? -1 : 1;
    const slide = track.animate({ translate: `${sign * nextTranslate}px` }, SLIDE);
    await slide.finished;
    if (!scroller.isConnected) return;
    if (timelinesOffset) hapticTick();
    // The new page must be in place within the same frame, or it would flicker.
    flushSync(() => {
      if (timelinesOffset) navigateCalendar(state, { right: delta < 0, days: timelinesOffset });
      setPulled(undefined);
    });
    slide.cancel();
    track.style.translate = '';
    if (timelinesOffset) scroller.scrollLeft = delta < 0 ? 0 : sign * scroller.scrollWidth;
    flushSync(look);
  });

  useEffect(() => {
    const scroller = scrollingRef.current!;
    let swipe: Swipe | undefined;
    let delta = 0;
    let isSliding = false;

    const letGo = () => void (scroller.style.scrollSnapType = '');
    function start(event: TouchEvent) {
      const { touches, timeStamp } = event;
      const [finger] = touches;
      // A second finger ends the swipe.
      if (swipe?.kind === 'pull') return end(event);
      const canBegin = touches.length === 1 && !isSliding;
      swipe = canBegin
        ? { x: finger!.clientX, y: finger!.clientY, time: timeStamp, kind: 'open' }
        : undefined;
    }
    function move(event: TouchEvent) {
      if (!swipe || swipe.kind === 'scroll') return;
      const { clientX, clientY } = event.touches[0]!;
      const dx = clientX - swipe.x;
      delta = isRightToLeft(scroller) ? -dx : dx;
      if (swipe.kind === 'open') {
        const isSideways = Math.abs(dx) > Math.abs(clientY - swipe.y);
        const page = isSideways && findPulledPage(scroller, delta);
        swipe.kind = page ? 'pull' : 'scroll';
        // Scrolled by a finger, it comes to rest at a whole column. Scrolling by code needs every pixel.
        if (!page && isSideways) scroller.style.scrollSnapType = 'x mandatory';
        if (!page) return;
        setPulled(page);
      }
      event.preventDefault();
      trackRef.current!.style.translate = `${dx}px`;
    }
    function end({ type, timeStamp }: TouchEvent) {
      const distance = type === 'touchend' ? delta : 0;
      const isPulling = swipe?.kind === 'pull';
      const speed = distance / (timeStamp - (swipe?.time ?? 0));
      swipe = undefined;
      if (!isPulling) return;
      isSliding = true;
      void finish(distance, speed).finally(() => (isSliding = false));
    }

    scroller.addEventListener('pointerdown', letGo);
    scroller.addEventListener('touchstart', start, { passive: true });
    // Not passive, so that it can stop the browser from scrolling.
    scroller.addEventListener('touchmove', move, { passive: false });
    scroller.addEventListener('touchend', end);
    scroller.addEventListener('touchcancel', end);
    return () => {
      scroller.removeEventListener('pointerdown', letGo);
      scroller.removeEventListener('touchstart', start);
      scroller.removeEventListener('touchmove', move);
      scroller.removeEventListener('touchend', end);
      scroller.removeEventListener('touchcancel', end);
    };
  }, [scrollingRef, trackRef]);

  return pulled;
}
