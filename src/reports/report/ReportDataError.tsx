/*
 * Chooses between two empty states by the text of the error: one suggests a smaller question, the
 * other offers to load the page again.
 */
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/reports/texts.ts';
import { DATA_SIZE_LIMIT_EXCEEDED } from '#src/reports/wire.ts';

/**
 * Keeps the query string, so the same days and filters are requested after the reload.
 */
const refresh = () =>
  reloadApp({ pathname: window.location.pathname + window.location.search, resetNativeApp: false });

/** Shown instead of the figures. */
export function ReportDataError({ error }: { error: unknown }) {
  // `String` lets an error without a message pass to the general state below.
  if (String((error as Error).message).includes(DATA_SIZE_LIMIT_EXCEEDED))
    return (
      <EmptyState
        about="calendar"
        header={__('Timeframe too large')}
        description={__('Try using a shorter date range or another time breakdown')}
      />
    );
  return (
    <EmptyState
      about="failed"
      header={__('Report data can’t be fetched')}
      action={{ text: __('Refresh page'), onAction: refresh }}
    />
  );
}
