/*
 * Explains why a checkout couldn't be opened, going from the most specific reason to general
 * advice about the connection.
 */
import { __ } from '#src/checkout/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { describeRefusal } from './orderRefusals.ts';

interface PlaceholderProps {
  error?: unknown;
  /**
   * Without this no "Try again" button is shown.
   */
  reinitialize?: () => unknown;
}

export function CheckoutErrorPlaceholder({ error, reinitialize }: PlaceholderProps) {
  // A missing sale is recognised first and gets its own text. For other errors, a null or
  // undefined description falls through to the connection advice below.
  const reason = refusalOf(error) === 'gone' ? __('This sale couldn’t be found.') : describeRefusal(error);
  return (
    <EmptyState
      isWhole
      about="failed"
      header={__('Something went wrong')}
      description={reason ?? __('Check this device’s connection and try again.')}
      action={reinitialize && { text: __('Try again'), onAction: () => reinitialize() }}
    />
  );
}
