/*
 * Draws the outline of a loading day: columns with a head and a stack of boxes. CalendarSkeleton
 * holds ShapeOfDay back behind a delay, and COLUMNS gives both the number of columns and the
 * height of each box.
 */
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/calendar/texts.ts';

/**
 * Columns are added sideways and are at least 144px wide, so the eight need 1152px. In a narrower
 * grid the last ones are cut off, not wrapped or scrolled.
 */
const grid = css({
  flex: '1',
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: '[minmax(144px, 1fr)]',
  gridTemplateRows: '[55px 1fr]',
  minHeight: '0',
  marginInlineStart: '600',
  overflow: 'hidden',
});
const head = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  padding: '[4px 8px 8px]',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});
const column = css({
  display: 'grid',
  alignContent: 'start',
  gap: '25',
  padding: '[2px 4px 2px 2px]',
  borderInlineStart: '1px solid var(--color-border-neutral-faded)',
  overflow: 'hidden',
});

/** Heights typical of a day's bookings. */
const COLUMNS = [
  [70, 118, 46, 166, 70, 94],
  [94, 46, 94, 70, 118, 46, 94],
  [190, 46, 118, 94, 70],
  [46, 46, 70, 46, 94, 46, 70, 94],
  [118, 70, 46, 94, 166],
  [70, 94, 70, 142, 46, 94],
  [46, 118, 94, 46, 70, 118],
  [94, 94, 70, 46, 142, 46],
];

/**
 * With display set to contents, the wrapper has no box of its own, so each head and column are
 * direct grid items and fill the two rows of one grid column.
 */
const ShapeOfDay = () => (
  <output className={grid} aria-label={__('Loading')}>
    {COLUMNS.map((heights, index) => (
      <div key={index} style={{ display: 'contents' }}>
        <div className={head}>
          <Skeleton width={32} height={32} shape="rounded" />
          <Skeleton width={80} height={14} />
        </div>
        <div className={column}>
          {heights.map((height, at) => (
            <Skeleton key={at} height={height} />
          ))}
        </div>
      </div>
    ))}
  </output>
);

/** A placeholder in the shape of a day. It waits a moment, since most days load faster than that. */
export const CalendarSkeleton = () => useDelayedFlag(300) && <ShapeOfDay />;
