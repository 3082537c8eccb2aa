/*
 * Decides how a refund method looks: a title, and a brand, a coloured icon or a ready-made
 * thumbnail to go with it. The type and the payment detail determine which of these are filled in,
 * and `RefundMethodMark` draws the one it finds.
 */
import { __ } from '#src/checkout/texts.ts';
import { capitalizeFirst } from '#src/core/values/letterCase.ts';
import { formatCardBrand } from '#src/core/vocabulary/paymentCards.ts';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { CardBrandIcon } from '#src/settings/shared/CardBrandIcon.tsx';
import { PaymentBrandAvatar } from '#src/settings/shared/PaymentBrandAvatar.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import type { RefundMethod } from './refundMethods.ts';

type Shown = Pick<RefundMethod, 'name' | 'type' | 'paymentMethodMetadata'>;

export function getRefundPaymentMethodDisplay({
  refundPaymentMethod: { name, type, paymentMethodMetadata: detail },
}: {
  refundPaymentMethod: Shown;
}) {
  // Without a detail, this type falls through to the last return and shows its plain name with the
  // coin icon.
  if (type === 'QUORVEL_PAY' && detail) {
    if (detail.__typename === 'Checkout_IdealBankAccount')
      return { title: `iDEAL NL*${detail.ibanLast4}`, brand: 'ideal' };
    // For a brand shown as "Visa" this gives "Visa *4242". `trim` removes the leading space if
    // there is no brand text.
    const creditCardDetails = capitalizeFirst(
      `${formatCardBrand(detail.brand ?? '')} *${detail.last4Digits}`.trim(),
    );
    return { title: __('%{creditCardDetails}', { creditCardDetails }), brand: detail.brand ?? undefined };
  }
  if (type === 'CASH') return { title: __('Cash'), icon: CashIcon, iconColor: 'green-600' };
  if (type === 'QUORVEL_CREDIT')
    return { title: name, paymentThumbnail: <PaymentBrandAvatar variant="quorvel" size="2xs" /> };
  return {
    title: __('%{paymentMethodName}', { paymentMethodName: name }),
    icon: CoinIcon,
    iconColor: 'blue-600',
  };
}

export function RefundMethodMark({ method }: { method: Shown }) {
  // At most one kind of picture is set. The brand comes last, because it may be undefined and then
  // becomes an empty string.
  const { brand, icon, iconColor, paymentThumbnail } = getRefundPaymentMethodDisplay({
    refundPaymentMethod: method,
  });
  return (
    paymentThumbnail ??
    (icon ? (
      <LegacyIcon iconComponent={icon} color={iconColor} size="20" />
    ) : (
      <CardBrandIcon brand={brand ?? ''} />
    ))
  );
}
