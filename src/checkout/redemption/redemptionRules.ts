/*
 * Holds the rules that the redemption dialogs share: picking gift cards, vouchers and credit out
 * of payment method metadata, choosing the amount to offer, and turning error codes into messages.
 * Nothing here keeps state. A raw code goes through toRedemptionErrorCode first, so that the
 * result has an entry in either message table.
 */
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { REDEMPTION_ERROR_CODES, type RedemptionErrorCode } from '#src/checkout/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { type Amount, compareAmounts } from '#src/localisation/money/money.ts';

type Method = CheckoutOrder['paymentMethods'][number];

export const AMOUNT_TO_REDEEM_FIELD = 'amountToRedeem';

/**
 * Metadata differs between payment methods, so the property check both finds the right kind and
 * narrows the type. Other methods give an empty list, which lets callers flatMap over all of them.
 */
export const giftCardsOf = ({ metadata }: Method) =>
  metadata && 'giftCards' in metadata ? metadata.giftCards : [];
export const vouchersOf = ({ metadata }: Method) =>
  metadata && 'customerVouchers' in metadata ? metadata.customerVouchers : [];
/**
 * Wraps the single balance in a list, so that it works with flatMap like the two above.
 */
export const creditOf = ({ metadata }: Method) =>
  metadata && 'balance' in metadata ? [metadata.balance] : [];

export type ClientGiftCard = Omit<ReturnType<typeof giftCardsOf>[number], '__typename'>;
export type ClientVoucher = Omit<ReturnType<typeof vouchersOf>[number], '__typename'>;

/** A voucher is valid only for certain services. */
export const paysSomething = ({ redeemableValue }: ClientVoucher) => Number(redeemableValue) > 0;

interface GiftCardAmounts {
  previousGiftCardPaymentAmount?: Amount | null;
  remainingGiftCardValue?: Amount | null;
  leftToPay: Amount;
}

/** A remaining value of 0 reads as no limit, so a used-up card must be refused before it gets here. */
export function getDefaultGiftCardAmount({
  previousGiftCardPaymentAmount: previous,
  remainingGiftCardValue: remaining,
  leftToPay,
}: GiftCardAmounts): string {
  // An amount already lined up is kept as it is, without comparing it to the balance or to what is
  // left.
  if (Number(previous) > 0) return String(previous);
  // The lower of the two: with 80.00 left, a card holding 50.00 gives 50.00 and one holding 100.00
  // gives 80.00. Number() makes 0 of null and NaN of undefined, so both fall through to leftToPay,
  // as 0 does.
  return String(Number(remaining) && compareAmounts(remaining!, leftToPay) < 0 ? remaining : leftToPay);
}

export const formatExpiryDate = (date?: string | null) =>
  date ? __('Exp. %{date}', { date: formatDate(date) }) : __('No expiry date');

/**
 * A missing or unlisted code becomes UNKNOWN, which the lookup dialog also reports as an error.
 */
export const toRedemptionErrorCode = (code: string | undefined): RedemptionErrorCode =>
  Object.values(REDEMPTION_ERROR_CODES).find((known) => known === code) ?? REDEMPTION_ERROR_CODES.UNKNOWN;

/**
 * A record over every code, so a new code without a message fails type checking in both tables.
 */
export type RedemptionMessages = Record<RedemptionErrorCode, () => string>;

/**
 * Wording that is the same for gift cards and vouchers. Messages are functions so that they are
 * translated when shown and not when the module loads.
 */
const EITHER = {
  QUORVEL_GIFT_CARD_NOT_APPLICABLE: () =>
    __(
      'This is a Quorvel gift card. It can only be redeemed from the client’s Quorvel account, not with a code.',
    ),
  UNKNOWN: () => __('The code couldn’t be checked. Please try again.'),
};

export const GIFT_CARD_MESSAGES: RedemptionMessages = {
  ...EITHER,
  NOT_FOUND: () => __('We couldn’t find a gift card with this code. Check the code and try again.'),
  EXPIRED: () => __('This gift card has expired.'),
  INACTIVE: () => __('This gift card is no longer valid: its sale was voided or refunded.'),
  REDEEMED: () => __('This gift card has been fully redeemed.'),
};

export const VOUCHER_MESSAGES: RedemptionMessages = {
  ...EITHER,
  NOT_FOUND: () => __('We couldn’t find a voucher with this code. Check the code and try again.'),
  EXPIRED: () => __('This voucher has expired.'),
  INACTIVE: () => __('This voucher is no longer valid: its sale was voided or refunded.'),
  REDEEMED: () => __('This voucher has been fully redeemed.'),
};
