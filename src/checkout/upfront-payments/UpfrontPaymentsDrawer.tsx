/*
 * Shows the deposits of one order in a drawer: a summary beside or behind a main view that is
 * either the deposit form or a confirmation. Permission is checked first, then the order is loaded
 * and put into the checkout context, which the money fields depend on. From there the order's own
 * amounts decide which view appears, so a deposit taken on another device moves this drawer on as
 * well. The card modal's route is mounted here, next to both views.
 */
import { type ReactNode, use, useEffect, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react';
import { Provider } from 'urql';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { checkoutGraphqlClient } from '#src/checkout/data/checkoutGraphqlClient.ts';
import {
  CheckoutOrderContext,
  useCheckoutOrderContext,
} from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { describeElsewhere } from '#src/checkout/new-sale/appointmentsElsewhere.ts';
import { CheckoutRefused } from '#src/checkout/new-sale/CheckoutRefused.tsx';
import { runningPaymentOf } from '#src/checkout/new-sale/paymentOutcome.ts';
import { StepLayout } from '#src/checkout/new-sale/StepLayout.tsx';
import { useHasRoomForCart } from '#src/checkout/new-sale/useHasRoomForCart.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { invoiceUrlBuilder, orderDrawerUrl } from '#src/checkout/paths.ts';
import { mapCheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useOpenState } from '#src/core/hooks/useOpenState.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { CardProcessingModal } from './CardProcessingModal.tsx';
import { DepositForm } from './DepositForm.tsx';
import { amountsOf, type UpfrontOrder, useUpfrontOrder } from './upfrontOrder.ts';
import { UpfrontSummary } from './UpfrontSummary.tsx';
import { ChangeOrLeftToPayRow } from './upfrontTexts.tsx';

const SUMMARY_WIDTH = 400;

/** The deposits of an appointment's order: what has been paid, and a form to take more. */
export default function UpfrontPaymentsDrawer({ orderId }: { orderId: string }) {
  const { canCheckoutSales } = usePermissions();
  if (!canCheckoutSales) return <CheckoutRefused />;
  return (
    <Provider value={checkoutGraphqlClient}>
      <LoadedOrder orderId={orderId} />
    </Provider>
  );
}

function LoadedOrder({ orderId }: { orderId: string }) {
  const { order, error, retry } = useUpfrontOrder(orderId);
  // The surrounding context supplies the other fields; below, its order is replaced by the loaded
  // one.
  const none = useCheckoutOrderContext();
  const { closeDrawer } = use(DrawerContext);
  const { money } = useBusinessFormats();
  // The checkout's fields read the order's money from there.
  const context = useMemo(
    () => ({ ...none, order: order && mapCheckoutOrder(order, { paymentInstrumentInOrderEnabled: false }) }),
    [none, order],
  );
  const elsewhere = order?.appointmentsElsewhere[0];
  // Explains where the appointment went, then moves there: to the invoice if a sale exists,
  // otherwise to the order's drawer. Without an order to go to, the drawer closes.
  const leave = useEffectEvent(() => {
    toastService.addInfoToast(describeElsewhere(elsewhere!, money));
    const { order: sale } = elsewhere!;
    if (sale) redirectTo(sale.saleId ? invoiceUrlBuilder(sale.saleId) : orderDrawerUrl(sale.id));
    else closeDrawer();
  });
  // The effect depends on this boolean and not on the object, so a refreshed order with the same
  // answer doesn't show the message or redirect again.
  const isOver = Boolean(elsewhere);
  useEffect(() => {
    if (isOver) leave();
  }, [isOver]);
  // Covers two cases: no order yet, where the loading error or a wait is shown, and a loaded order
  // of another type, which is presented as gone.
  if (order?.type !== 'PURCHASE_ORDER') return <DrawerWaiting error={order ? GONE : error} onRetry={retry} />;
  return (
    <CheckoutOrderContext value={context}>
      <UpfrontPayments order={order} />
    </CheckoutOrderContext>
  );
}

/**
 * Switches between form and confirmation. After a deposit, the order's new paid sum closes a
 * request for another payment, remounts the form and refreshes the appointment.
 */
function UpfrontPayments({ order }: { order: UpfrontOrder }) {
  const { closeDrawer } = use(DrawerContext);
  const another = useOpenState();
  const [cash, setCash] = useState<{ change: string; paid: string }>();
  const { paid, leftOfRequest, leftOfTotal } = amountsOf(order);
  // Keeps the sum from the first render, so the effect below can tell a new deposit from the ones
  // already there on opening.
  const [paidAtFirst] = useState(paid);

  // Any new deposit, wherever it was taken, makes a half-filled form outdated.
  const [known, setKnown] = useState(paid);
  if (known !== paid) {
    // Setting state while rendering makes React render again before the children, so the outdated
    // form isn't shown. Storing the new sum first is what ends the loop.
    setKnown(paid);
    another.setIsOpen(false);
  }
  // Passes just the first appointment's id, or an empty list if the order has none.
  const catchUp = useEffectEvent(() => orderAppointments.catchUp(order.appointmentIds.slice(0, 1)));
  useEffect(() => {
    if (paid !== paidAtFirst) catchUp();
  }, [paid, paidAtFirst]);

  // The newest transaction is the one the card modal follows. Without a transaction, its route
  // isn't mounted.
  const payment = order.transactions.at(-1);
  // With 50 paid and nothing left of the request, the confirmation shows. Choosing another payment
  // brings the form back, and so does a payment that is still running.
  const isSettled = Number(paid) > 0 && !Number(leftOfRequest) && !another.isOpen && !runningPaymentOf(order);
  // The change to give back is shown until another deposit is taken.
  const change = cash && Number(cash.paid) === Number(paid) ? Number(cash.change) : 0;
  const changeRow = change > 0 && <ChangeOrLeftToPayRow noPadding amountToPay={change} />;
  const leaveCard = () => CardProcessingModal.navigateBack();

  // The form's key is the paid sum, so a new deposit clears the fields, while a declined card
  // leaves the sum and the entered values alone. Another payment is offered as long as something
  // is left of the total.
  return (
    <Drawer isOpen layout="wide" onClose={closeDrawer} aria-label={__('Upfront payments')}>
      <UpfrontPaymentsPrimaryView>
        {isSettled && (
          <DepositPaid
            notice={changeRow}
            paid={paid}
            onDone={closeDrawer}
            onAnother={Number(leftOfTotal) > 0 ? another.onOpen : undefined}
          />
        )}
        {!isSettled && <DepositForm key={paid} notice={changeRow} order={order} onPaid={setCash} />}
      </UpfrontPaymentsPrimaryView>
      <Drawer.View.Secondary width={SUMMARY_WIDTH} backgroundColor="faded">
        <Summary order={order} />
      </Drawer.View.Secondary>
      {payment && (
        <CardProcessingModal.Route
          customerId={order.customerId}
          quorvelPayPayment={{ ...payment, orderId: order.id }}
          onCancel={leaveCard}
          onExit={leaveCard}
        />
      )}
    </Drawer>
  );
}

/** A phone first shows the summary. Larger screens show it beside the form. */
function UpfrontPaymentsPrimaryView({ children }: { children: ReactNode }) {
  const { setOffscreen } = Drawer.useDrawer();
  const isMobile = useIsMobile();
  const hasRoom = useHasRoomForCart();
  // True brings up the summary and false the form when there is no room for both. A layout effect
  // sets this before the browser paints, so the wrong view doesn't flash. A narrow screen that
  // isn't a phone starts on the form.
  useLayoutEffect(() => setOffscreen(isMobile || hasRoom), [isMobile, hasRoom, setOffscreen]);
  const toSummary = (
    <Button variant="tertiary" icon={ArrowLeftIcon} iconPosition="left" onAction={() => setOffscreen(true)}>
      {__('Summary')}
    </Button>
  );
  return (
    <Drawer.View.Primary>
      <Drawer.HeaderFlow content={!hasRoom && toSummary} suffix={<Drawer.HeaderFlow.Close />} />
      {children}
    </Drawer.View.Primary>
  );
}

/**
 * Without room for both views, the summary needs its own header with a close button, and a button
 * that leads on to the form. With room, the main view's header serves both.
 */
function Summary({ order }: { order: UpfrontOrder }) {
  const { setOffscreen } = Drawer.useDrawer();
  const hasRoom = useHasRoomForCart();
  const title = (
    <Text as="h2" font="header-xs-semibold">
      {__('Upfront payments')}
    </Text>
  );
  return (
    <UpfrontSummary
      order={order}
      header={!hasRoom && <Drawer.HeaderFlow content={title} suffix={<Drawer.HeaderFlow.Close />} />}
    >
      {!hasRoom && (
        <Button size="l" isFull onAction={() => setOffscreen(false)}>
          {__('Continue to payment')}
        </Button>
      )}
    </UpfrontSummary>
  );
}

/**
 * Leaving out onAnother hides its button, which is how the parent says that nothing is left to
 * pay.
 */
interface PaidProps {
  paid: string;
  notice: ReactNode;
  onDone: () => void;
  onAnother?: () => unknown;
}

/**
 * Confirms the whole sum paid so far, not just the last deposit. The notice above it carries any
 * change still to be given back.
 */
function DepositPaid({ paid, notice, onDone, onAnother }: PaidProps) {
  const { format } = useOrderMoney();
  return (
    <StepLayout title={__('Deposit paid')} takesFocus>
      {notice}
      <EmptyState
        about="done"
        header={__('%{amount} has been paid', { amount: format(paid) })}
        description={__('The deposit will be deducted from the total at checkout.')}
      />
      <Flex gap="100" wrap="wrap" justifyContent="center">
        {onAnother && (
          <Button size="l" variant="secondary" onAction={onAnother}>
            {__('Take another payment')}
          </Button>
        )}
        <Button size="l" onAction={() => onDone()}>
          {__('Done')}
        </Button>
      </Flex>
    </StepLayout>
  );
}
