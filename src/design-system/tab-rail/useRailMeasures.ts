import { type RefObject, useLayoutEffect, useState } from 'react';
import { getFittingItemsCount } from './getFittingItemsCount.ts';

const UNMEASURED = { fittingCount: Infinity, isOverflowing: false, left: 0, width: 0 };

/**
 * How many tabs fit, and the position of the selected one. It observes the elements themselves, so a late typeface, a
 * badge or another language has the same effect as a new width.
 */
export function useRailMeasures(rowRef: RefObject<HTMLElement | null>, gapSize: number) {
  const [measures, setMeasures] = useState(UNMEASURED);

  // Runs after every render: tabs come and go, and the selection moves without any change of size.
  useLayoutEffect(() => {
    const row = rowRef.current!;
    const strip = row.querySelector<HTMLElement>('.s-tab__strip')!;
    const tabs = [...row.querySelectorAll<HTMLElement>('[role=tab]')];
    const more = row.querySelector<HTMLElement>('.s-tab__tab-more');

    function measure() {
      const { paddingLeft, paddingRight } = getComputedStyle(strip);
      const marked = row.querySelector<HTMLElement>('[data-marked]');
      const next = {
        fittingCount: more
          ? getFittingItemsCount({
              elementSizes: tabs.map((tab) => tab.offsetWidth),
              moreTabSize: more.offsetWidth,
              maximumWidth: row.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight),
              gapSize,
            })
          : Infinity,
        isOverflowing: strip.offsetWidth > row.clientWidth,
        left: marked?.offsetLeft ?? 0,
        width: marked?.offsetWidth ?? 0,
      };
      setMeasures((known) => (JSON.stringify(known) === JSON.stringify(next) ? known : next));
    }

    measure();
    const observer = new ResizeObserver(measure);
    for (const element of [row, strip, ...tabs]) observer.observe(element);
    return () => observer.disconnect();
  });

  return measures;
}
