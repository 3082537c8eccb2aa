/*
 * Draws the arrow that shows a column's sort order, and holds two helpers that turn a direction
 * into an `aria-sort` value or an arrow icon. The component settles on one direction per render,
 * asks `getIcon` for its icon, and renders nothing if there is none.
 */
import { memo } from 'react';
import { ArrowDownIcon } from '#src/design-icons/ArrowDownIcon.tsx';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';

export type SortDirection = 'asc' | 'desc';

/**
 * Without a direction the result is undefined, not "none".
 */
export const toAriaSort = (direction?: SortDirection) =>
  direction && (direction === 'asc' ? 'ascending' : 'descending');

export const getSortIcon = (direction: SortDirection) => (direction === 'asc' ? ArrowUpIcon : ArrowDownIcon);

export interface SortIndicatorProps {
  sortDirection?: SortDirection;
  /** The order that a press would set. */
  nextSortDirection: SortDirection;
  isHovered: boolean;
  getIcon: (direction: SortDirection) => DesignIconComponent | undefined;
  header: { column: { getFirstSortDir: () => SortDirection } };
}

/** The arrow of an unsorted column keeps its space while hidden, so that the title doesn't move on hover. */
export const TableSortIndicator = memo(function TableSortIndicator({
  sortDirection,
  nextSortDirection,
  isHovered,
  getIcon,
  header,
}: SortIndicatorProps) {
  // The current order wins, then on hover the order a press would set. The column's first order is
  // used only while the arrow is hidden, to reserve its space.
  const shown = {
    Icon: getIcon(sortDirection ?? (isHovered ? nextSortDirection : header.column.getFirstSortDir())),
  };
  return (
    shown.Icon && (
      <shown.Icon
        size="s"
        color={sortDirection ? undefined : 'disabled'}
        className={cx('l-tab__sort-icon', !sortDirection && !isHovered && '--is-hidden')}
      />
    )
  );
});
