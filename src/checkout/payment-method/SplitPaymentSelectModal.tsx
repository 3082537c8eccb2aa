/*
 * Lets the user pick the next method of a split payment and leads on to its amount screen. It
 * plans nothing itself: a tile just changes the address, even if its method could pay at once.
 * Methods that are already part of the plan show their amount and can be opened again to change
 * it.
 */
import { checkoutPathTo, SPLIT_PAYMENT_PATH } from '#src/checkout/new-sale/checkoutPlace.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { getSelectedIntendedTransaction } from './paymentAmounts.ts';
import { PaymentMethodsSection, PaymentMethodTile } from './PaymentMethodTile.tsx';
import { usePaymentChoices } from './usePaymentChoices.ts';

/** The amount screen takes this dialog's place, so that closing it leads to the split payment. */
function openInstead(amountUrl: string) {
  // Cuts the select part out of the address: split path, select part and method become split path
  // and method. An address without that sequence is passed on as it is.
  const split = checkoutPathTo(SPLIT_PAYMENT_PATH);
  redirectTo(amountUrl.replace(split + CHECKOUT_PATHS.SELECT, split));
}

function SplitPaymentChoice({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const choices = usePaymentChoices(order);
  const { format } = useOrderMoney();
  // Once the plan covers the order, methods outside it are disabled, because they would have
  // nothing to pay. Those in the plan stay open: with 30 in cash and 20 by card for a sale of 50,
  // both amounts can still be changed.
  const isCovered = Number(order.leftToPay) <= 0;
  return (
    <Modal
      isOpen
      size="wide"
      mobileHeight="hug"
      title={__('Select payment method')}
      onClose={() => closeModal()}
    >
      <Modal.Header
        description={isCovered ? undefined : __('%{amount} left to pay', { amount: format(order.leftToPay) })}
      />
      <Modal.Body>
        <Modal.Body.Section>
          <PaymentMethodsSection>
            {choices.map(({ key, type, keys, name, description, icon, isDisabled, amountUrl }) => {
              // A tile is checked here as soon as its method has a planned payment, even for part
              // of the sum. The `checked` of this helper isn't used, as it asks for one method
              // that pays everything.
              const { selectedPayment } = getSelectedIntendedTransaction(order, type, keys);
              return (
                <PaymentMethodTile
                  key={key}
                  name={name}
                  icon={icon}
                  description={selectedPayment ? format(selectedPayment.amount) : description}
                  checked={Boolean(selectedPayment)}
                  disabled={isDisabled || (isCovered && !selectedPayment)}
                  onClick={() => openInstead(amountUrl())}
                />
              );
            })}
          </PaymentMethodsSection>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const SplitPaymentSelectModal = createModalRoute(SplitPaymentChoice, CHECKOUT_PATHS.SELECT);
