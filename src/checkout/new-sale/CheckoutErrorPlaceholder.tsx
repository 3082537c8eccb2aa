import { __ } from '#src/checkout/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { describeRefusal } from './orderRefusals.ts';

interface PlaceholderProps {
  error?: unknown;
  reinitialize?: () => unknown;
}

export function CheckoutErrorPlaceholder({ error, reinitialize }: PlaceholderProps) {
  const reason = refusalOf(error) === 'gone' ? __("This sale couldn't be found.") : describeRefusal(error);
  return (
    <EmptyState
      icon={WarningCircleIcon}
      header={__('Something went wrong')}
      description={reason ?? __('Check the connection of this device and try again.')}
      css={{ marginBlock: 'auto' }}
      primaryAction={
        reinitialize && (
          <Button variant="secondary" onAction={() => reinitialize()}>
            {__('Try again')}
          </Button>
        )
      }
    />
  );
}
