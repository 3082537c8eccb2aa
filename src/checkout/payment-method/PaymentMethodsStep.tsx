/*
 * Shows the payment step of the checkout: notices about earlier payments first, then the methods
 * with which the sale can be paid. A tile either plans one payment for the whole amount, takes
 * back the one that is planned, or leads to a screen of its own. The order from the context is the
 * single source for what is checked, due and left; the tiles hold no selection themselves. When
 * the address says the payment is split, the split screen takes over the whole step.
 */
import { useCartItemPermissions } from '#src/checkout/cart/cartItemPermissions.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import {
  moveInCheckout,
  SPLIT_PAYMENT_PATH,
  useIsSplitPayment,
} from '#src/checkout/new-sale/checkoutPlace.ts';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { CreditTooltip } from '#src/checkout/redemption/CreditTooltip.tsx';
import { hasRewards } from '#src/checkout/rewards/pointsOffers.ts';
import { RewardHint } from '#src/checkout/rewards/RewardHint.tsx';
import { type CheckoutOrder, hasOverpaidDeposit } from '#src/checkout/shared/CheckoutOrder.ts';
import { UnansweredPaymentNotice } from '#src/checkout/shared/UnansweredPaymentNotice.tsx';
import { __ } from '#src/checkout/texts.ts';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ArrowsSplitIcon } from '#src/design-icons/ArrowsSplitIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { PaymentsPromoCard } from '#src/payment-processing/shared/PaymentsPromoCard.tsx';
import { useLacksCardPayments } from '#src/payment-processing/shared/useLacksCardPayments.ts';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';
import { FailedPaymentNotice } from './FailedPaymentNotice.tsx';
import { getOrderAmountDue, getSelectedIntendedTransaction } from './paymentAmounts.ts';
import type { PaymentChoice } from './paymentMethodTable.tsx';
import { PaymentMethodsSection, PaymentMethodsSkeleton, PaymentMethodTile } from './PaymentMethodTile.tsx';
import { SplitPaymentScreen } from './SplitPaymentScreen.tsx';
import { SplitPaymentSelectModal } from './SplitPaymentSelectModal.tsx';
import { useCheckoutPayments } from './useCheckoutPayments.tsx';
import { usePaymentChoices } from './usePaymentChoices.ts';

/**
 * Until the order is there, the layout shows placeholder tiles, even at the split address, because
 * the split screen can't work without an order. Unanswered deposits are added to the transactions
 * of the order, so one notice covers both.
 */
export function PaymentMethodsStep() {
  const { order } = useCheckoutOrderContext();
  const { isSplitPayment } = useIsSplitPayment();
  const { format } = useOrderMoney();
  if (order && isSplitPayment) return <SplitPaymentScreen order={order} />;
  return (
    <StepLayout title={__('Payment')} takesFocus>
      <FailedPaymentNotice />
      {order && (
        <UnansweredPaymentNotice
          order={{ transactions: [...order.transactions, ...order.unansweredDeposits] }}
        />
      )}
      {order && hasOverpaidDeposit(order) && (
        <Callout
          variant="warning"
          title={__('The deposit is more than the total')}
          description={__('%{amount} will be refunded to the client when you complete the sale.', {
            amount: format(order.overpaidDepositAmount),
          })}
        />
      )}
      {order ? <PaymentMethods order={order} /> : <PaymentMethodsSkeleton />}
    </StepLayout>
  );
}

/**
 * Shows one mark for the whole plan. With 50 due, a single planned payment of 50 checks the tile
 * of its method. A single payment of 30 with 20 left checks "Split payment" instead, and so do two
 * or more payments, whatever is left.
 */
function PaymentMethods({ order }: { order: CheckoutOrder }) {
  const choices = usePaymentChoices(order);
  const { addCustomAmount, removePayment, isCapturing } = useCheckoutPayments();
  const { showCartActions } = useCartItemPermissions();
  const lacksCards = useLacksCardPayments();
  // Planned payments count as still due: with 20 left and 30 planned this is 50. That is what a
  // single method has to pay if it replaces the plan.
  const amount = getOrderAmountDue(order);
  const { intendedTransactions: linedUp, leftToPay } = order;

  // Tests the amount due, not `leftToPay`. A sale of 50 with 50 planned has nothing left but still
  // 50 due, so its tiles stay and the choice can be changed. The early returns come after the
  // hooks, which have to run in the same order on each render.
  if (Number(amount) <= 0)
    return (
      <EmptyState
        about="done"
        header={__('Nothing left to pay')}
        description={__('Complete the sale to get a receipt.')}
      />
    );
  if (!choices.length) return <NoPaymentMethods />;

  function tileOf({
    key,
    type,
    keys,
    payment,
    amountUrl,
    isDisabled,
    name,
    description,
    icon,
  }: PaymentChoice) {
    // The keys tell apart methods of the same type, such as two terminals. Without them, the first
    // planned payment of that type would match each of their tiles.
    const { selectedPayment, checked } = getSelectedIntendedTransaction(order, type, keys);
    function choose() {
      // A choice without a ready payment needs more input first, so it opens its own screen and
      // plans nothing yet.
      if (!payment) return navigateTo(amountUrl());
      // `checked` is true only when a planned payment was found, which is why the assertion holds.
      // A second click on a checked tile therefore undoes the choice.
      if (checked) return removePayment(selectedPayment!).catch(alreadyShown);
      // The amount includes what is already planned, so the earlier payments have to be cleared
      // with it. With 30 planned and 20 left it asks for 50; next to the old 30, the plan would
      // come to 80 for a sale of 50.
      return addCustomAmount({ ...payment, amount, clearIntendedTransactions: true }).catch(alreadyShown);
    }
    return (
      <PaymentMethodTile
        key={key}
        name={name}
        description={description}
        icon={icon}
        checked={checked}
        disabled={isDisabled || isCapturing}
        onClick={choose}
      />
    );
  }

  // With nothing planned, the list of methods opens at once, as the split screen would be empty.
  // With a payment planned, that screen has something to show and the dialog stays closed.
  function split() {
    moveInCheckout(SPLIT_PAYMENT_PATH);
    // The new screen takes the focus first, and so gets it back from the dialog. "Go back" would get it otherwise.
    if (!linedUp.length) setTimeout(() => SplitPaymentSelectModal.navigateTo());
  }

  // Choices are shown by section, "card" or "other", so one with a different section would get no
  // tile. Without cards, the second group loses its title, as there is nothing to set it apart
  // from.
  const cards = choices.filter(({ section }) => section === 'card');
  return (
    <>
      {showCartActions && hasRewards(order) && <RewardHint order={order} />}
      {cards.length > 0 && (
        <PaymentMethodsSection title={__('Card')}>{cards.map(tileOf)}</PaymentMethodsSection>
      )}
      <OnboardingGuideAnchor
        id="selectPaymentMethod"
        isDone={linedUp.length > 0}
        triggerComponent={({ ref }) => (
          <PaymentMethodsSection ref={ref} title={cards.length ? __('Other') : undefined}>
            {choices.filter(({ section }) => section === 'other').map(tileOf)}
            <PaymentMethodTile
              name={__('Split payment')}
              icon={<ArrowsSplitIcon size="xl" />}
              checked={linedUp.length > 1 || (linedUp.length > 0 && Number(leftToPay) > 0)}
              disabled={isCapturing}
              onClick={split}
            />
          </PaymentMethodsSection>
        )}
      />
      {choices.some(({ type }) => type === 'QUORVEL_CREDIT') && <CreditTooltip />}
      {lacksCards && <PaymentsPromoCard onAction={() => navigateTo(CARD_PROCESSING_PATHS.ROOT)} />}
    </>
  );
}

/**
 * The list of choices can be empty for a moment before it fills. The skeleton stays until the
 * delayed flag turns true, so that the message about missing methods doesn't flash up in between.
 */
function NoPaymentMethods() {
  if (!useDelayedFlag(500)) return <PaymentMethodsSkeleton />;
  return (
    <EmptyState
      about="money"
      header={__('No payment methods')}
      description={__('Save the sale as unpaid, and add a payment type under Settings › Sales.')}
    />
  );
}
