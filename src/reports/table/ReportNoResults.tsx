/*
 * Shows the empty state of a report table with fixed advice to change the filters.
 */
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/reports/texts.ts';

export const ReportNoResults = () => (
  <EmptyState
    about="notFound"
    // The table already has a frame.
    isWhole
    header={__('No results found')}
    description={__('Try using different filters')}
  />
);
