/*
 * Turns a payment into an icon and a label for display. The icon comes from a fixed set first,
 * then from the card brand's image, with a plain card as the last resort. The label comes from its
 * own chain of cases, which needs no theme, so it is also exported for code that is not a
 * component. The hook joins the two and passes the theme only to the icon.
 */
import { capitalizeFirst } from '#src/core/values/letterCase.ts';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { TicketIcon } from '#src/design-icons/TicketIcon.tsx';
import { Image } from '#src/design-system/image/Image.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { __ } from '#src/settings/texts.ts';
import { PaymentBrandAvatar } from './PaymentBrandAvatar.tsx';
import { getPaymentBrandImage } from './paymentBrands.ts';

interface PaymentInstrument {
  instrument?: string | null;
  /** A code, or a card's last digits. */
  hint?: string | null;
  displayBrand?: string | null;
  iconVariant?: 'inline' | 'thumbnail';
  /** Puts the code into the label without brackets. */
  isEmbeddedHint?: boolean;
}

const ICONS = new Map([
  ['cash', { Icon: CashIcon, color: 'positive' as const }],
  ['gift_card', { Icon: GiftIcon, color: 'accent' as const }],
  ['voucher', { Icon: TicketIcon, color: 'accent' as const }],
  ['partner_defined', { Icon: CoinIcon, color: 'accent' as const }],
]);

const BRAND_NAMES = new Map([
  ['ideal', 'iDEAL'],
  ['apple_pay', 'Apple Pay'],
  ['google_pay', 'Google Pay'],
]);

/**
 * The order decides: an instrument with its own icon keeps it even when a `displayBrand` is given,
 * so the brand's image is looked up only for the rest.
 */
function iconOf({ instrument, displayBrand, iconVariant = 'inline' }: PaymentInstrument, theme: string) {
  const isInline = iconVariant === 'inline';
  const size = isInline ? 'm' : 'xl';
  const own = ICONS.get(instrument ?? '');
  if (own) return <own.Icon size={size} color={own.color} />;
  if (instrument === 'quorvel_credit')
    return <PaymentBrandAvatar variant="quorvel" size={isInline ? '2xs' : 'xs'} />;
  const mark = getPaymentBrandImage(displayBrand);
  const side = isInline ? '250' : '350';
  if (mark) return <Image src={mark} alt={displayBrand!} fit="contain" css={{ width: side, height: side }} />;
  // The plain card is the only icon drawn here whose colour depends on the theme.
  return <CardIcon size={size} color={theme === 'dark' ? 'onLoud' : 'black'} />;
}

export function getPaymentInstrumentLabel({ instrument, hint, isEmbeddedHint }: PaymentInstrument): string {
  if (instrument === 'cash') return __('Cash');
  if (instrument === 'quorvel_credit') return __('Quorvel gift card');
  if (instrument === 'gift_card') {
    if (!hint) return __('Gift card');
    const code = { giftCardCode: hint };
    return isEmbeddedHint ? __('Gift card %{giftCardCode}', code) : __('Gift card (%{giftCardCode})', code);
  }
  if (instrument === 'voucher') {
    if (!hint) return __('Voucher');
    const code = { voucherCode: hint };
    return isEmbeddedHint ? __('Voucher %{voucherCode}', code) : __('Voucher (%{voucherCode})', code);
  }
  // A wallet keeps its name in front of the hint: "apple_pay" with "1234" gives "Apple Pay 1234".
  const brand = BRAND_NAMES.get(instrument ?? '');
  if (brand) return hint ? `${brand} ${hint}` : brand;
  // For other instruments the hint replaces the name, so a card with "1234" shows just "1234".
  // Without a hint the code is made readable: "bank_transfer" becomes "bank transfer" before its
  // first letter is raised.
  return hint || capitalizeFirst((instrument ?? '').replaceAll('_', ' '));
}

/** How something was paid, as an icon and a label. */
export function usePaymentInstrumentDisplay(payment: PaymentInstrument) {
  const { theme } = useTheme({ observe: true });
  return { displayIcon: iconOf(payment, theme), displayHint: getPaymentInstrumentLabel(payment) };
}
