/*
 * Takes payment for an appointment in a modal: choose a way to pay, add a tip if the location
 * offers it, then submit. The payment configuration and the order load side by side, and the form
 * appears only when both have arrived and checkout isn't blocked. Paying goes through the hook
 * that holds the order, and success leaves the modal by a redirect to the invoice, the order or a
 * payment screen. If the appointment's end changes while no payment is running, a toast says so
 * and the modal closes.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import { NoPermissions } from '#src/appointments/actions/NoPermissionsModal.tsx';
import { cardLook, PaymentTile, PaymentTiles } from '#src/appointments/actions/PaymentTile.tsx';
import { describeEnd } from '#src/appointments/data/describeEnd.ts';
import { describeEndingError } from '#src/appointments/ending/endingErrors.ts';
import { EndingWaiting } from '#src/appointments/ending/EndingWaiting.tsx';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { pickDefaultQuickPayMethod } from '#src/appointments/view-drawer/footerValues.ts';
import { invoiceUrlBuilder, orderDrawerUrl, orderPaymentUrl } from '#src/checkout/paths.ts';
import { TipSelectionSheet } from '#src/checkout/shared/TipSelectionSheet.tsx';
import { useCheckoutBlocked } from '#src/checkout/shared/useCheckoutBlocked.ts';
import { useTipping } from '#src/checkout/shared/useTipping.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { ContactlessPaymentIcon } from '#src/design-icons/ContactlessPaymentIcon.tsx';
import { TerminalPaymentIcon } from '#src/design-icons/TerminalPaymentIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { beginTapToPay } from '#src/payment-processing/shared/beginTapToPay.ts';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { useQuickPayConfig } from './QuickPayConfig.tsx';
import { type QuickPayWay, useQuickPayWays } from './quickPayWays.ts';
import { useQuickPayOrder } from './useQuickPayOrder.ts';

/**
 * A way has a card, a terminal or neither, so these are tested first. Tap to Pay is then told by
 * its type, and the gift card is what remains.
 */
function lookOf({ type, card, terminal }: QuickPayWay) {
  if (card) return { ...cardLook(card), description: __('Card on file') };
  if (terminal)
    return { name: terminal.label, icon: <TerminalPaymentIcon />, description: __('Card terminal') };
  if (type === 'TAP_TO_PAY')
    return { name: __('Tap to Pay'), icon: <ContactlessPaymentIcon />, description: __('On this phone') };
  return { name: __('Quorvel gift card'), icon: <PaymentBrandAvatar variant="quorvel" size="2xs" /> };
}

/**
 * Used only when a payment needs a further screen. Whatever is neither Tap to Pay nor a terminal
 * gets the card screen.
 */
function screenOf({ type, terminal }: QuickPayWay) {
  if (type === 'TAP_TO_PAY') return 'tap-to-pay';
  return terminal ? 'terminal' : 'card-on-file';
}

export default function PayNowModal({ appointment, closeModal }: AppointmentModalProps) {
  const { appointmentId, saleId, salesOrderId, customer } = appointment;
  const { canCheckoutSales } = usePermissions();
  const config = useQuickPayConfig();
  const { isBlocked, isLoading } = useCheckoutBlocked();
  const { order, error, begin, setTip, pay } = useQuickPayOrder(appointmentId, salesOrderId);
  // The location comes from the order, so it is undefined until the order has been begun.
  const { isOffered: isTipOffered, percentageValues } = useTipping(order?.locationId);
  const format = useFormatAmount();
  // Undefined means that the sheet is closed. While it is "saving", the sheet stays open and its
  // onClose does nothing, so it can't vanish before the result is known.
  const [tipping, setTipping] = useState<'open' | 'saving'>();
  // Once there is a sale, the payment options are gone, but after a lost answer the same button must still lead to the
  // sale.
  const waysNow = useQuickPayWays(appointment);
  const [ways, setWays] = useState<QuickPayWay[]>();
  // Setting state during render makes React render again at once, and the check for existing ways
  // keeps that from looping. The first list is kept for good, so a later refetch doesn't change
  // the tiles. An empty list is truthy and is kept as well, which leads to the refusal below.
  if (!ways && waysNow) setWays(waysNow);

  const end = describeEnd(appointment);
  // The end as it was on opening. Comparing with it means that only a change closes the modal, not
  // a state that was already there.
  const [endAtFirst] = useState(end);
  // A ref, because leave() must see the new value at once and nothing on the screen depends on it.
  const isPaying = useRef(false);
  // During a payment a changed end is ignored, so that the submit handler can finish with its own
  // redirect. As an effect event it reads the latest end and closeModal without making the effect
  // run again for them.
  const leave = useEffectEvent(() => {
    if (isPaying.current) return;
    toastService.addInfoToast(end);
    closeModal();
  });
  useEffect(() => {
    if (end !== endAtFirst) leave();
  }, [end, endAtFirst]);

  if (!canCheckoutSales) return <NoPermissions closeModal={closeModal} />;
  if (!order || !ways?.length || isBlocked || isLoading) {
    // Either request can fail. If only the configuration did, error is undefined and
    // describeEndingError is called without one.
    const failure = error || config.error ? describeEndingError(error) : undefined;
    // The last case matters once there is a sale: the configuration is then null, so ways that
    // haven't arrived by now never will, and the skeleton would stay forever.
    const isRefused = isBlocked || ways?.length === 0 || (saleId && !ways);
    // Retrying restarts both requests. The array's last element is the promise from begin(), so
    // that is what onRetry returns.
    return (
      <EndingWaiting
        title={__('Pay now')}
        failure={failure}
        onRetry={() => [config.refetch(), begin()].at(-1)}
        onClose={closeModal}
      >
        {isRefused ? (
          <Text>{__('You can’t take this payment here. Use the checkout instead.')}</Text>
        ) : (
          <Skeleton height={150} />
        )}
      </EndingWaiting>
    );
  }

  async function selectTip({ value }: { value: number }) {
    setTipping('saving');
    // The failure is returned, not thrown. On success setTip has already put the new amounts into
    // the order, so the sheet can simply close; on failure it goes back to "open" for another try.
    const failure = await setTip(order!, value);
    if (failure) toastService.addErrorToast(__('The tip couldn’t be saved. Please try again.'));
    setTipping(failure ? 'open' : undefined);
  }

  // The list can't be empty here, since the return above has dealt with that case.
  return (
    <FormBinding
      initialValues={{ way: pickDefaultQuickPayMethod(ways, true)!.key }}
      onSubmit={async (values, { setErrors }) => {
        // The form holds only the key. The tiles come from the same kept list, so the key is found
        // again even if the configuration has changed since.
        const way = ways.find(({ key }) => key === values.way)!;
        // Set before the first await, so that a change to the appointment during the request can't
        // close the modal. It stays set after success, until the redirect.
        isPaying.current = true;
        if (way.type === 'TAP_TO_PAY') beginTapToPay(order.id);
        const result = await pay(order, way);
        const paid = result.data?.initializePayment.order;
        if (!paid) {
          // The form remains for another try, so outside changes may close the modal again.
          isPaying.current = false;
          // The order is begun anew before the error is shown, so that the button's amount is up
          // to date when the user reads it. The tip shown starts at 0 again.
          if (result.error?.graphQLErrors[0]?.extensions.code === 'ORDER_CHANGED') await begin();
          return setErrors({ _error: describeEndingError(result.error) });
        }
        // Not awaited, so the redirect doesn't wait for it.
        void afterAppointmentChange(appointmentId);
        if (paid.saleId) return redirectTo(invoiceUrlBuilder(paid.saleId));
        // Without a sale, a completed order opens in its drawer. Any other status continues on the
        // screen for the chosen way, such as "terminal".
        const isDone = paid.status === 'COMPLETED';
        return redirectTo(isDone ? orderDrawerUrl(paid.id) : orderPaymentUrl(paid.id, screenOf(way)));
      }}
    >
      {({ values, setFieldValue, isSubmitting }) => (
        <FormModal
          title={__('Pay now')}
          description={customer?.fullName}
          onClose={closeModal}
          footer={
            <FormSubmitButton>{__('Pay %{amount}', { amount: format(order.leftToPay) })}</FormSubmitButton>
          }
        >
          <PaymentTiles label={__('Payment method')}>
            {ways.map((way) => (
              <PaymentTile
                key={way.key}
                {...lookOf(way)}
                selected={way.key === values.way}
                disabled={isSubmitting}
                onSelect={() => void setFieldValue('way', way.key)}
              />
            ))}
          </PaymentTiles>
          {isTipOffered && (
            <Button
              variant="secondary"
              shape="pill"
              icon={CoinIcon}
              iconPosition="left"
              isDisabled={isSubmitting}
              css={{ alignSelf: 'flex-start' }}
              onAction={() => setTipping('open')}
            >
              {order.tip ? __('Tip: %{amount}', { amount: format(order.tip) }) : __('Add a tip')}
            </Button>
          )}
          <TipSelectionSheet
            isOpen={Boolean(tipping)}
            isLoading={tipping === 'saving'}
            currency={order.currencyCode}
            tipsValues={percentageValues}
            tipBaseAmount={Number(order.tipBaseAmount)}
            leftToPay={order.leftToPay}
            selectTip={selectTip}
            onClose={() => tipping === 'open' && setTipping(undefined)}
          />
        </FormModal>
      )}
    </FormBinding>
  );
}
