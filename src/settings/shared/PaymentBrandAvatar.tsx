/*
 * Chooses the picture or icon, and the ground behind it, that stand for a way to pay. `lookOf`
 * turns the variant and the theme into thumbnail props, and the avatar passes them on together
 * with the caller's own. Variants without a look of their own get a neutral cardholder icon, so an
 * unfamiliar key still draws something.
 */
import type { ComponentProps } from 'react';
import { CardAddIcon } from '#src/design-icons/CardAddIcon.tsx';
import { CardholderIcon } from '#src/design-icons/CardholderIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { PAYMENT_BRANDS as BRAND_MARKS } from '#src/design-system/payment-brands/paymentBrands.ts';
import { PaymentThumbnail } from '#src/design-system/thumbnail/PaymentThumbnail.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { getPaymentBrandImage, getPaymentBrandLabel } from './paymentBrands.ts';

type ThumbnailProps = ComponentProps<typeof PaymentThumbnail>;

function lookOf(variant: string, theme: string): Pick<ThumbnailProps, 'foreground' | 'background'> {
  // Any theme other than "dark" takes the light gradient.
  const ownGround = { imageSrc: GRADIENT_IMAGES[theme === 'dark' ? 'dark' : 'light'].purpleRich };
  const imageSrc = getPaymentBrandImage(variant);
  // A brand's image wins over the cases below, so a variant that has one never reaches the switch.
  // The background is left out here, which leaves it to the thumbnail.
  if (imageSrc) return { foreground: { imageSrc, imageAlt: getPaymentBrandLabel(variant) } };
  switch (variant) {
    case 'quorvel':
      return {
        foreground: { imageSrc: BRAND_MARKS.quorvel.dark, imageAlt: 'Quorvel' },
        background: ownGround,
      };
    case 'wallet':
      return { foreground: { icon: WalletIcon, iconColor: 'onLoud' }, background: ownGround };
    case 'add-payment-method':
      return { foreground: { icon: CardAddIcon, iconColor: 'accent' }, background: 'accentBackground' };
    case 'cash':
      return { foreground: { icon: CashIcon }, background: 'neutral' };
    case 'gift':
      return { foreground: { icon: GiftIcon }, background: 'neutral' };
    // "multiple" ends up here too, along with keys that nothing above knows.
    default:
      return { foreground: { icon: CardholderIcon }, background: 'neutral' };
  }
}

/** `variant` is a brand's key, or "quorvel", "cash", "wallet", "gift", "add-payment-method" or "multiple". */
export function PaymentBrandAvatar({ variant, ...rest }: ThumbnailProps & { variant: string }) {
  const { theme } = useTheme({ observe: true });
  // The caller's props come last, so a `foreground` or `background` given to the avatar replaces
  // the one chosen here.
  return <PaymentThumbnail {...lookOf(variant, theme)} {...rest} />;
}
