// The amount screens of the methods that never take more than is left.
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import type { RouteParams } from '#src/core/routing/patterns.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { CustomAmountPaymentModal } from './CustomAmountPaymentModal.tsx';
import type { WantedPayment } from './useCheckoutPayments.tsx';

type Props = { order: CheckoutOrder } & RoutedModalProps;
/**
 * The amount is added by whoever sends the payment: the amount screen with what was typed, or a
 * tile with the whole sum due.
 */
type Payment = Omit<WantedPayment, 'amount'>;
type Method = CheckoutOrder['paymentMethods'][number];

/**
 * Methods without metadata, or whose metadata has no cards, give an empty list, so callers can
 * flatten or search the result without a check.
 */
export const cardsOf = ({ metadata }: Method) => (metadata && 'cards' in metadata ? metadata.cards : []);

/** What each method sends in addition to the amount. */
export const PAYMENTS = {
  // All custom methods share the type OTHER, so the id says which one is meant. The name goes
  // along because the payment is described by it until the server answers.
  other: ({ id, name }: Method): Payment => ({
    paymentMethodType: 'OTHER',
    paymentMethodId: id,
    paymentDetails: { customPayment: { name } },
  }),
  payByLink: (): Payment => ({
    paymentMethodType: 'PAY_BY_LINK',
    paymentDetails: { payByLink: { phoneNumber: '' } },
  }),
  payByQr: (): Payment => ({ paymentMethodType: 'PAY_BY_QR' }),
  tapToPay: (): Payment => ({ paymentMethodType: 'TAP_TO_PAY' }),
  terminal: (id: string): Payment => ({
    paymentMethodType: 'TERMINAL',
    paymentDetails: { terminal: { id } },
  }),
  // The last four digits do more than inform: a planned card payment is recognised by a
  // description that ends with them. A card without a brand sends an empty one, since the brand
  // may be missing.
  cardOnFile: ({ id, brand, last4 }: ReturnType<typeof cardsOf>[number]): Payment => ({
    paymentMethodType: 'QUORVEL_PAY',
    paymentDetails: { quorvelPay: { cardId: id, cardBrand: brand ?? '', last4Digits: last4 } },
  }),
};

/**
 * The address carries just the id, so the method is looked up in the order again. If the id isn't
 * found, nothing is rendered.
 */
function OtherPayment({ order, match, closeModal }: Props) {
  // The type is checked along with the id, so the id of, say, a terminal method in the address
  // can't open this screen and be sent as a custom payment.
  const method = order.paymentMethods.find(
    ({ id, type }) => type === 'OTHER' && id === match.params.paymentMethodId,
  );
  return (
    method && (
      <CustomAmountPaymentModal
        title={__('Add %{name} payment', { name: method.name })}
        inputLabel={__('Amount')}
        validateMaxAmount
        payment={PAYMENTS.other(method)}
        order={order}
        closeModal={closeModal}
      />
    )
  );
}

/**
 * Builds the amount screen for a card method from its title and a function that makes its payment.
 * The title is a function too, so the text is looked up on each render and not once when the
 * module loads. The payment is made from the address and the current order, and is null when these
 * don't name a usable terminal or card.
 */
const cardAmount = (
  title: () => string,
  paymentOf: (params: RouteParams, order: CheckoutOrder) => Payment | null,
) =>
  function CardAmount({ order, match, closeModal }: Props) {
    return (
      <CustomAmountPaymentModal
        title={title()}
        inputLabel={__('Amount to pay on card')}
        validateMaxAmount
        coversTip
        payment={paymentOf(match.params, order)}
        order={order}
        closeModal={closeModal}
      />
    );
  };

export const OtherPaymentModal = createModalRoute(OtherPayment, CHECKOUT_PATHS.ADD_OTHER, 'paymentMethodId');

/**
 * The urlPartial of this modal is also used to reach it from the client dialog of self checkout,
 * once the client has a number.
 */
export const PayByLinkPaymentModal = createModalRoute(
  cardAmount(() => __('Add self checkout payment'), PAYMENTS.payByLink),
  'pay-by-link-payment',
);

export const PayByQrPaymentModal = createModalRoute(
  cardAmount(() => __('Add QR code payment'), PAYMENTS.payByQr),
  'qr-code-payment',
);

export const TapToPayPaymentModal = createModalRoute(
  cardAmount(() => __('Add tap to pay payment'), PAYMENTS.tapToPay),
  'tap-to-pay-payment',
);

/**
 * Without a terminal in the address there is no payment to make, so the screen gets null instead
 * of a payment with an empty id.
 */
export const TerminalPaymentModal = createModalRoute(
  cardAmount(
    () => __('Add terminal payment'),
    ({ terminalId }) => (terminalId ? PAYMENTS.terminal(terminalId) : null),
  ),
  CHECKOUT_PATHS.ADD_TERMINAL,
  'terminalId',
);

export const CardOnFilePaymentModal = createModalRoute(
  cardAmount(
    () => __('Add card payment'),
    ({ cardId }, { paymentMethods }) => {
      // Saved cards sit in the metadata of the methods, so the cards of all methods are put in one
      // list before the search.
      const card = paymentMethods.flatMap(cardsOf).find(({ id }) => id === cardId);
      // A card that the order no longer lists gives null. The brand and digits come from the order
      // and not from the address, which holds just the id.
      return card ? PAYMENTS.cardOnFile(card) : null;
    },
  ),
  'card-on-file-payment',
  'cardId',
);
