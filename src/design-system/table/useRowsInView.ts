import { Virtualizer } from '@tanstack/react-virtual';
import { type RefObject, useEffect, useState } from 'react';

/** Up to this number, all rows are rendered, so that the browser's search finds them. */
const MOST_ROWS_DRAWN = 100;

interface RowsInViewOptions {
  count: number;
  rowHeight: number;
  bodyRef: RefObject<HTMLElement | null>;
  viewRef?: RefObject<HTMLElement | null>;
  /** Set it lower for rows that are expensive to render. */
  mostDrawn?: number;
}

/** Runs the callback at once, and whenever anything in the window scrolls or changes its size. */
function watchWindow(callback: () => void) {
  const watch = new AbortController();
  callback();
  window.addEventListener('scroll', callback, { capture: true, passive: true, signal: watch.signal });
  window.addEventListener('resize', callback, { signal: watch.signal });
  return () => watch.abort();
}

interface RowsInView {
  from: number;
  to: number;
  /** The heights that replace the rows before and after. */
  room?: { paddingTop: number; paddingBottom: number };
  measureRow?: (row: HTMLElement | null) => void;
}

/** Includes the number of rows at the time of measuring. */
type MeasuredRows = Required<RowsInView> & { count: number };

/** Depends only on the body's position in the view, so it works whether the table, a drawer or the page scrolls. */
function watchRows(
  { count, rowHeight, bodyRef, viewRef }: RowsInViewOptions,
  tell: (rows: MeasuredRows) => void,
) {
  const topOf = (ref: typeof viewRef) => ref?.current?.getBoundingClientRect().top ?? 0;
  const virtualizer = new Virtualizer<HTMLElement, HTMLElement>({
    count,
    overscan: 10,
    estimateSize: () => rowHeight,
    getScrollElement: () => bodyRef.current,
    observeElementRect: (_, report) => watchWindow(() => report({ width: 0, height: window.innerHeight })),
    observeElementOffset: (_, report) =>
      watchWindow(() => report(Math.max(0, topOf(viewRef) - topOf(bodyRef)), false)),
    scrollToFn: () => {},
    onChange: () => {
      const items = virtualizer.getVirtualItems();
      const [first, last] = [items[0], items.at(-1)];
      if (!first || !last) return;
      tell({
        count,
        from: first.index,
        to: last.index + 1,
        room: { paddingTop: first.start, paddingBottom: virtualizer.getTotalSize() - last.end },
        measureRow: virtualizer.measureElement,
      });
    },
  });
  const stop = virtualizer._didMount();
  virtualizer._willUpdate();
  return stop;
}

/** Which rows to render. The kit's own hook returns an object that changes in place; this one returns plain values. */
export function useRowsInView({
  count,
  rowHeight,
  bodyRef,
  viewRef,
  mostDrawn = MOST_ROWS_DRAWN,
}: RowsInViewOptions): RowsInView {
  const isLong = count > mostDrawn;
  const [inView, setInView] = useState<MeasuredRows>();

  useEffect(
    () => (isLong ? watchRows({ count, rowHeight, bodyRef, viewRef }, setInView) : undefined),
    [isLong, count, rowHeight, bodyRef, viewRef],
  );

  if (!isLong) return { from: 0, to: count };
  if (inView) {
    // Added rows take up space immediately: otherwise a list that loads more at its end would load twice.
    const paddingBottom = Math.max(0, inView.room.paddingBottom + (count - inView.count) * rowHeight);
    return { ...inView, room: { ...inView.room, paddingBottom } };
  }
  const to = Math.min(count, Math.ceil(window.innerHeight / rowHeight));
  return { from: 0, to, room: { paddingTop: 0, paddingBottom: (count - to) * rowHeight } };
}
