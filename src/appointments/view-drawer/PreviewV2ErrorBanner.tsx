/*
 * Shows an error callout with an optional retry button while a price preview has failed and none
 * has yet succeeded. The verdict comes from the purchase order store and the price modifiers flag,
 * so the banner keeps no state of its own.
 */
import { useIsPriceModifiersFlowEnabled } from '#src/appointments/prices/priceFlags.ts';
import { purchaseOrderStore } from '#src/appointments/prices/purchaseOrderStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';

/** Warns as long as no prices could be calculated. Once they have been, the last ones shown were correct. */
export function PreviewV2ErrorBanner({ onRetry }: { onRetry?: () => unknown }) {
  const hasModifiers = useIsPriceModifiersFlowEnabled();
  const hasOnlyFailed = purchaseOrderStore(
    (preview) => preview.previewV2LastErrorCode !== null && !preview.previewV2HasEverSucceeded,
  );
  // Both hooks stand above this return because React needs the same hooks in the same order on
  // every render.
  if (!hasOnlyFailed || !hasModifiers) return null;
  return (
    <Callout
      variant="error"
      description={__('We couldn’t calculate prices. The amounts shown may be incorrect.')}
      suffix={
        onRetry && (
          <Button variant="secondary" size="s" onAction={() => onRetry()}>
            {__('Retry')}
          </Button>
        )
      }
    />
  );
}
PreviewV2ErrorBanner.displayName = 'Appointments.ViewAppointmentDrawer.PreviewV2ErrorBanner';
