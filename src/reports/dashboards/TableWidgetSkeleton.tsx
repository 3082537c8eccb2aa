/*
 * Draws a placeholder table as one flat grid of bars: first a row of wider header bars, then the
 * cells. The fixed column count breaks them into rows, so 4 columns and 2 rows give 4 + 8 bars.
 */
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const table = css({ display: 'grid', gap: '200', padding: '300' });

interface TableWidgetSkeletonProps {
  columnCount: number;
  rowCount: number;
}

/**
 * Numbers from 0 to `count - 1`, used as keys.
 */
const places = (count: number) => Array.from({ length: count }, (_, place) => place);

export const TableWidgetSkeleton = ({ columnCount, rowCount }: TableWidgetSkeletonProps) => (
  <Surface borderRadius="l">
    <div
      className={table}
      aria-busy
      style={{ gridTemplateColumns: `repeat(${columnCount}, minmax(0, 1fr))` }}
    >
      {places(columnCount).map((column) => (
        <Skeleton key={column} width="80%" height={20} />
      ))}
      {places(rowCount * columnCount).map((cell) => (
        <Skeleton key={cell} width="60%" height={16} />
      ))}
    </div>
  </Surface>
);
