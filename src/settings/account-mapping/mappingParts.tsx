/*
 * Holds the stateless pieces that a mapping list is drawn with: the column grid of a row, the
 * control for further items and the message for an empty category. The counts, the loading flag
 * and the callback come from whoever draws them.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/settings/texts.ts';

/** The item, then its account. On a phone they stand one below the other. */
export const MAPPING_ROW_GRID: StyleObject = {
  display: 'grid',
  gridTemplateColumns: '[minmax(0, 1fr)]',
  alignItems: 'center',
  flexGrow: 1,
  gap: '50',
  minWidth: '0',
  tablet: { gridTemplateColumns: '[minmax(0, 7fr) minmax(0, 5fr)]', gap: '500' },
};

interface MappingLoadMoreProps {
  remainingCount: number;
  isLoading: boolean;
  onLoadMore: () => unknown;
}

/**
 * The spinner takes the button's place, so a second press isn't possible while items load. The
 * minimum height applies to both, which limits how far the rows below move when they change
 * places.
 */
export const MappingLoadMore = ({ remainingCount, isLoading, onLoadMore }: MappingLoadMoreProps) => (
  <Flex justifyContent="center" alignItems="center" css={{ minHeight: '600' }}>
    {isLoading ? (
      <Spinner size="s" />
    ) : (
      <Button variant="tertiary" onAction={onLoadMore}>
        {__('Load more (%{count})', { count: remainingCount })}
      </Button>
    )}
  </Flex>
);

export const NoItemsToMapEmptyState = () => (
  <EmptyState
    about="documents"
    isWhole
    pictureName={__('No items')}
    header={__('No items to map')}
    description={__('There are no items available to map for this category')}
  />
);
