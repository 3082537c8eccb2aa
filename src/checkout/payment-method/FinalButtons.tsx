/*
 * Offers the ways to finish a checkout, chosen by what is left to pay. If nothing is left, a
 * single button captures the planned payments. Otherwise the sale can be saved after a
 * confirmation, or the user goes on to add another payment. The capture, adding and pending states
 * come from `useCheckoutPayments`, and the amounts come from the order.
 */
import { useRef } from 'react';
import {
  moveInCheckout,
  SPLIT_PAYMENT_PATH,
  useIsSplitPayment,
} from '#src/checkout/new-sale/checkoutPlace.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { ONBOARDING_HIGHLIGHT } from '#src/shared-ui/highlights/onboardingHighlights.ts';
import { OnboardingHighlightPopover } from '#src/shared-ui/highlights/OnboardingHighlightPopover.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { PAYMENT_METHOD_TABLE } from './paymentMethodTable.tsx';
import { SplitPaymentSelectModal } from './SplitPaymentSelectModal.tsx';
import { useCheckoutPayments } from './useCheckoutPayments.tsx';

/**
 * The buttons grow to fill the row but don't shrink, so long labels move to a second row instead
 * of being squeezed.
 */
const pair = css({ display: 'flex', flexWrap: 'wrap', gap: '100', '& > *': { flex: '1 0 auto' } });

const confirmPartPaid = (onConfirm: () => unknown) =>
  void confirm({
    variant: 'acknowledge',
    title: __('Part-paid sale'),
    content: __(
      'Full payment has not been added for this sale. You can save it as part-paid then add additional payment at anytime in the future.',
    ),
    ctaLabel: __('Continue'),
    onConfirm,
  });

const confirmUnpaid = (onConfirm: () => unknown) =>
  void confirm({
    variant: 'acknowledge',
    title: __('Unpaid sale'),
    content: __(
      'No payment has been added for this sale. You can save it as unpaid and take the payment later.',
    ),
    ctaLabel: __('Continue'),
    onConfirm,
  });

/** Completes the checkout: as a sale if everything is paid, otherwise as a draft. */
export function FinalButtons({ order }: { order: CheckoutOrder }) {
  const { capturePayments, isAdding, isCapturing } = useCheckoutPayments();
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const { isSplitPayment } = useIsSplitPayment();
  const mainButton = useRef<HTMLElement>(null);
  // `linedUp` holds payments that are planned but not yet captured. Together with `leftToPay` it
  // decides which buttons appear.
  const { intendedTransactions: linedUp, leftToPay, status } = order;

  // Runs only after the confirmation. The event is sent before the capture, so it is recorded
  // whatever the capture's result is.
  function savePartPaid() {
    ampli?.checkoutSaved({ ...getBaseEventProps(), sale_status: 'part_paid_sale' });
    return capturePayments();
  }

  function askForPayment() {
    // Outside a split with nothing planned, there is no first payment to add to, so the user is
    // told to choose a method on the current screen.
    if (!isSplitPayment && !linedUp.length)
      return toastService.addInfoToast(__('Choose how the client pays.'));
    // Reached in a split, or when a planned payment covers only a part. The checkout moves to the
    // split step first, and the choice of the next method is then opened.
    moveInCheckout(SPLIT_PAYMENT_PATH);
    SplitPaymentSelectModal.navigateTo();
  }

  // Below zero counts as paid too, as when more cash was received than was due.
  if (Number(leftToPay) <= 0) {
    // The first planned payment whose method has its own label names the button, and methods
    // without one are passed over. If none has one, the text is “Pay now” with planned payments
    // and “Complete sale” without.
    const label = linedUp
      .map(({ paymentMethodType: type }) => PAYMENT_METHOD_TABLE[type]?.payLabel)
      .find(Boolean);
    return (
      <>
        <OnboardingGuideAnchor
          id="completeSale"
          triggerComponent={({ ref }) => (
            <div ref={ref}>
              <Button
                ref={mainButton}
                size="l"
                isFull
                isPending={isCapturing}
                onAction={() => capturePayments()}
              >
                {label?.() ?? (linedUp.length ? __('Pay now') : __('Complete sale'))}
              </Button>
            </div>
          )}
        />

        <OnboardingHighlightPopover
          id={ONBOARDING_HIGHLIGHT.CHECKOUT_DEFAULT_ACTION}
          delay={1000}
          triggerRef={mainButton}
          placement="left"
          title={__('Complete the sale in one step')}
        >
          {__('This button takes the payment you chose and completes the sale.')}
        </OnboardingHighlightPopover>
      </>
    );
  }
  // Something is still owed here. With 40 of 100 planned, the choice is to save as part-paid or to
  // pay the other 60. With nothing planned, saving as unpaid is offered only while the order's
  // status is `INITIALIZED`; for other statuses “Pay now” stands alone.
  return (
    <div className={pair}>
      {linedUp.length > 0 && (
        <Button variant="secondary" size="l" onAction={() => confirmPartPaid(savePartPaid)}>
          {__('Save as part-paid')}
        </Button>
      )}
      {!linedUp.length && status === 'INITIALIZED' && (
        <Button variant="secondary" size="l" onAction={() => confirmUnpaid(() => capturePayments())}>
          {__('Save as unpaid')}
        </Button>
      )}
      <Button size="l" isDisabled={isAdding} onAction={askForPayment}>
        {__('Pay now')}
      </Button>
    </div>
  );
}
