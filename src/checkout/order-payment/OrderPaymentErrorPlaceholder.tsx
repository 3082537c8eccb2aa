/*
 * Tells the user that the payment data couldn't be loaded and offers to reload the page.
 */
import { __ } from '#src/checkout/texts.ts';
import { reloadApp } from '#src/core/routing/reloadApp.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/**
 * Reads the location at the moment of the click and keeps the query string, so the user returns to
 * the same page.
 */
const refresh = () => reloadApp({ pathname: location.pathname + location.search, resetNativeApp: false });

export const OrderPaymentErrorPlaceholder = () => (
  <EmptyState
    isWhole
    qaType="error-placeholder"
    about="failed"
    header={__('Data can’t be fetched')}
    description={__('Please try again')}
    action={{ text: __('Refresh page'), onAction: refresh }}
  />
);
