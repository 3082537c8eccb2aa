/*
 * Draws the empty state that the gift card and membership tabs share.
 */
import { EmptyState, type EmptyStateOptions } from '#src/design-system/empty-state/EmptyState.tsx';

export const NothingOnSale = (texts: Pick<EmptyStateOptions, 'header' | 'description'>) => (
  <EmptyState about="prepaid" {...texts} />
);
