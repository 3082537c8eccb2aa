/*
 * Lays out the main actions of the footer in one row of equal columns. The sale button depends on
 * the appointment's sale and on where the invoice control is placed; the payment and checkout
 * buttons get the appointment and are mounted in either case.
 */
import { useInvoiceControlPlacement } from '#src/appointments/actions/linkedSales.ts';
import { PayNowButton } from '#src/appointments/quick-pay/PayNowButton.tsx';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { useInvoiceDrawerNavigation } from '#src/checkout/shared/useInvoiceDrawerNavigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { CheckoutButton } from './CheckoutButton.tsx';

/**
 * Columns are created as buttons appear, so one button fills the row and two share it equally. If
 * none renders, `:empty` matches and the row takes up no space.
 */
const row = css({
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: '[minmax(0, 1fr)]',
  gap: '100',
  '&:empty': { display: 'none' },
});

/** Before the sale, leads to the checkout; afterwards, to the sale. */
export function FooterActions({ appointment }: { appointment: AppointmentSummary }) {
  const { saleId } = appointment;
  // Called even before there is a sale, as a hook must be; any placement other than "button"
  // leaves the sale button out here.
  const placement = useInvoiceControlPlacement(saleId);
  const { navigateToInvoiceDrawer } = useInvoiceDrawerNavigation();
  return (
    <div className={row}>
      {saleId && placement === 'button' && (
        <Button
          size="l"
          variant="secondary"
          qaType="view-invoice-button"
          onAction={() => navigateToInvoiceDrawer(saleId)}
        >
          {__('View sale')}
        </Button>
      )}
      <PayNowButton appointment={appointment} />
      <CheckoutButton appointment={appointment} />
    </div>
  );
}
