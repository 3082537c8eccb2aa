/*
 * Turns the type and details of a planned payment into the name shown for it. Details are optional
 * throughout, so a missing code or brand shortens the name instead of failing.
 */
import { __ } from '#src/checkout/texts.ts';
import type { Checkout_PaymentDetailsInput } from '#src/core/graphql/types.ts';

interface Described {
  paymentMethodType: string;
  paymentDetails?: Checkout_PaymentDetailsInput | null;
}

/** The name of a payment until the server has given it one. */
export function describeIntendedTransaction({ paymentMethodType, paymentDetails }: Described): string {
  const { customPayment, giftCard, voucher, manualCardEntry, quorvelPay } = paymentDetails ?? {};
  switch (paymentMethodType) {
    case 'CASH':
      return __('Cash');
    case 'OTHER':
      return customPayment?.name ?? '';
    case 'PAY_BY_QR':
      return __('QR Code');
    case 'PAY_BY_LINK':
      return __('Self checkout');
    case 'TAP_TO_PAY':
      return __('Tap to Pay');
    case 'GIFT_CARD':
      // Without a code, the text would end in a space; the trim leaves "Gift card".
      return __('Gift card %{giftCardCode}', { giftCardCode: giftCard?.giftCardCode ?? '' }).trim();
    case 'VOUCHER':
      return __('Voucher %{voucherCode}', { voucherCode: voucher?.voucherCode ?? '' }).trim();
    case 'TERMINAL':
      return __('Card terminal');
    case 'MANUAL_CARD_ENTRY':
      // Just the first letter is raised, so "visa" becomes "Visa ••••". Without a brand, the dots
      // stand alone.
      return `${(manualCardEntry?.cardBrand ?? '').replace(/^./, (first) => first.toUpperCase())} ••••`.trim();
    case 'QUORVEL_PAY': {
      const { cardBrand = '', last4Digits = '' } = quorvelPay ?? {};
      // One brand code is replaced by a readable name, so "eftpos_australia" with 1234 gives
      // "Eftpos 1234"; others are shown as received. The digits have to stay last, because a
      // planned card is matched by the end of its description.
      return `${cardBrand === 'eftpos_australia' ? 'Eftpos' : cardBrand} ${last4Digits}`.trim();
    }
    case 'QUORVEL_CREDIT':
      return __('Quorvel gift card');
    default:
      return __('Payment');
  }
}
