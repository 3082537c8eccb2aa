import { isValidElement, type ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

interface TableEmptyStateProps {
  items: readonly unknown[];
  filtersSelected?: boolean;
  initialLoading?: boolean;
  /** An `EmptyState` without a border. */
  noItemsFoundEmptyState?: ReactNode;
}

const place = css({
  display: 'grid',
  placeItems: 'center',
  paddingBlock: '400',
  tablet: { paddingBlock: '[144px]' },
});

/** Says that the filters match nothing. A list without any entries has its own message. */
export function TableEmptyState({
  items,
  filtersSelected,
  initialLoading,
  noItemsFoundEmptyState,
}: TableEmptyStateProps) {
  if (items.length || initialLoading || !filtersSelected || !isValidElement(noItemsFoundEmptyState))
    return null;
  return <div className={place}>{noItemsFoundEmptyState}</div>;
}
