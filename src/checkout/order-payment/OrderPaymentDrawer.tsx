/*
 * Follows one electronic payment in a drawer, from waiting for the client to a finished sale or a
 * failure. The provider loads the order, which is reduced to a screen name; that name picks the
 * words, and together with the payment method and status it picks the step to show. Steps don't
 * navigate themselves: their buttons and completion callbacks lead to the shared exits. Refusals
 * and load errors are handled before any step is chosen.
 */
import { use } from 'react';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import { CheckoutRefused } from '#src/checkout/new-sale/CheckoutRefused.tsx';
import { __ } from '#src/checkout/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { noop } from '#src/core/values/checks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { OrderPaymentProvider, useOrderPaymentContext } from './OrderPaymentContext.tsx';
import { OrderPaymentErrorPlaceholder } from './OrderPaymentErrorPlaceholder.tsx';
import { OrderPaymentStatusStep } from './OrderPaymentStatusStep.tsx';
import { PayByAppProcessingStep } from './PayByAppProcessingStep.tsx';
import { paymentScreenOf } from './paymentScreen.ts';
import { PAYMENT_WORDS } from './paymentWords.ts';
import { QrCodeStep } from './QrCodeStep.tsx';
import { ResendTextMessage } from './ResendTextMessage.tsx';
import { TapToPayStep } from './TapToPayStep.tsx';
import { TextMessageCodeStep } from './TextMessageCodeStep.tsx';
import { useIsPaymentSlow } from './useIsPaymentSlow.ts';
import { usePaymentExits } from './usePaymentExits.ts';

const WIDE = { size: 'l', isFull: true } as const;
const QUIET = { ...WIDE, variant: 'secondary' } as const;

/** Shows an electronic payment until it has ended. */
export default function OrderPaymentDrawer({ orderId }: { orderId: string }) {
  const { canCheckoutSales } = usePermissions();
  // Returns before the providers are mounted, so the order isn't requested for someone who may not
  // check out.
  if (!canCheckoutSales) return <CheckoutRefused />;
  return (
    <Provider value={checkoutGraphqlClient}>
      <OrderPaymentProvider id={orderId}>
        <RunningPayment orderId={orderId} />
      </OrderPaymentProvider>
    </Provider>
  );
}

/**
 * Has to stay below OrderPaymentProvider, because outside it the context holds only empty
 * defaults.
 */
function RunningPayment({ orderId }: { orderId: string }) {
  const { order, transaction, saleId, orderSaleError, error } = useOrderPaymentContext();
  const { closeDrawer } = use(DrawerContext);
  const { formatPrice } = usePriceFormatter();
  // Stays null until the order is there. The words then fall back to the 'nothing' entry and no
  // step is drawn.
  const screen = order && paymentScreenOf(order);
  const exits = usePaymentExits(orderId, screen);
  const isSlow = useIsPaymentSlow(transaction?.status);
  // While a client pays, a colleague may use the tablet.
  useKeptWork('payment', () => ({}), noop);

  // Comes after all the hooks, since React needs the same hooks on every render. Errors that
  // aren't refusals pass through and end up as the placeholder in step().
  if (refusalOf(error))
    return (
      <DrawerWaiting
        error={error}
        headers={{
          gone: __('This sale couldn’t be found'),
          forbidden: __('You don’t have permission to view this sale'),
        }}
      />
    );

  const amount = transaction ? formatPrice({ price: transaction.amount }) : '';
  const isPaid = transaction?.status === 'COMPLETED';
  // A completed payment is excluded, so that the general status step takes over, shows the check
  // and leaves the drawer.
  const isOnPhone = screen === 'processing' && transaction?.paymentMethodType === 'TAP_TO_PAY' && !isPaid;
  const words = PAYMENT_WORDS[screen ?? 'nothing']({ transaction, amount, isSlow });
  const paymentId = transaction?.electronicPaymentMethodId ?? null;
  const isByApp =
    transaction?.paymentMethodType === 'PAY_BY_QR' || transaction?.paymentMethodType === 'PAY_BY_LINK';

  // Gives nothing to render without a transaction or once it is paid, so a completed payment can't
  // be cancelled from here.
  const cancel = transaction && !isPaid && (
    <Button key="cancel" {...QUIET} onAction={() => exits.cancelPayment(transaction.id)}>
      {__('Cancel payment')}
    </Button>
  );

  // Buttons for the general status step only. The QR and code steps get the cancel button
  // directly, and the tap step draws its own.
  function actions() {
    if (screen === 'failed')
      return (
        <>
          <Button {...WIDE} onAction={exits.toPaymentMethods}>
            {__('Back to payment methods')}
          </Button>
          <Button {...QUIET} onAction={exits.onSaveAsUnpaid}>
            {exits.isPartPaid ? __('Save as part-paid') : __('Save as unpaid')}
          </Button>
          <Button {...WIDE} variant="tertiary" onAction={exits.giveUp}>
            {__('Cancel payment')}
          </Button>
        </>
      );
    // The payment itself isn't retried here, only the sale. Without a repeatable error, or without
    // any error details, the way out is the draft sale.
    if (screen === 'sale-failed')
      return orderSaleError?.isRepeatable ? (
        <Button {...WIDE} onAction={exits.repeatSale}>
          {__('Create the sale')}
        </Button>
      ) : (
        <Button {...QUIET} onAction={() => exits.toDraft()}>
          {__('View draft sale')}
        </Button>
      );
    return (
      <>
        {screen === 'link' && <ResendTextMessage paymentId={paymentId} />}
        {cancel}
      </>
    );
  }

  // The order of the checks matters, because several can match the screen 'processing'. For a
  // completed PAY_BY_QR payment, isOnPhone is false and isByApp and isPaid are true, so it gets
  // the app step; an unpaid one falls through to the general status step.
  function step() {
    if (error) return <OrderPaymentErrorPlaceholder />;
    if (!screen || screen === 'nothing') return null;
    if (screen === 'qr')
      return (
        <QrCodeStep paymentId={paymentId} description={words.description}>
          {cancel}
        </QrCodeStep>
      );
    // The key gives each new transaction a fresh step, so state from an earlier attempt doesn't
    // stay behind.
    if (screen === 'code' && transaction)
      return (
        <TextMessageCodeStep key={transaction.id} orderId={orderId} transaction={transaction} {...words}>
          {cancel}
        </TextMessageCodeStep>
      );
    if (isOnPhone)
      return (
        <TapToPayStep
          key={transaction.id}
          transaction={transaction}
          amount={amount}
          order={order}
          onCancel={() => exits.cancelPayment(transaction.id)}
        />
      );
    // Covers both 'processing' and 'sold', so the same step stays mounted while the sale ID
    // arrives. The screen 'received' must not come here: this step leaves only once it has a sale
    // ID, while the general one can leave without it.
    if (isByApp && isPaid && (screen === 'sold' || screen === 'processing'))
      return <PayByAppProcessingStep saleId={saleId} onSuccess={exits.onSuccess} />;
    return (
      <OrderPaymentStatusStep screen={screen} isSlow={isSlow} {...words} onSuccess={exits.onSuccess}>
        {actions()}
      </OrderPaymentStatusStep>
    );
  }

  // Marked busy only while neither an order nor an error has arrived. The hidden text is left
  // empty for the tap step, which announces its own words and would otherwise be read twice.
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Payment')} aria-busy={!order && !error}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow suffix={<Drawer.HeaderFlow.Close />} />
        <Drawer.Body isPadded>
          {/* This element stays while the steps change, so that screen readers announce its new text. */}
          <VisuallyHidden as="output" qaType="payment-state">
            {!isOnPhone && [words.title, words.description].filter(Boolean).join('. ')}
          </VisuallyHidden>
          {step()}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
