import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/reports/texts.ts';

/** Replaces a widget, or a whole dashboard. */
export const ErrorDashboardWidget = ({ onRetry }: { onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    qaType="error-dashboard-widget"
    header={__('Something went wrong')}
    description={__('There was a problem fetching your data. Please try again')}
    action={{ text: __('Retry'), onAction: onRetry }}
  />
);
