/*
 * Picks the picture for a way to pay. Credits, the wallet and a new card have fixed icons, and
 * other types than iDEAL and a card on file show nothing. Those two get the logo of their brand,
 * or a plain card icon if there is none.
 */
import type { ComponentProps } from 'react';
import { CardAddIcon } from '#src/design-icons/CardAddIcon.tsx';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { usePaymentProvidersForBrand } from '#src/design-system/payment-brands/usePaymentProvidersForBrand.ts';
import { PLATFORM_PAYMENT_METHOD as METHOD } from '#src/payment-processing/wire.ts';
import { getPaymentBrandLabel, resolvePaymentBrand } from '#src/settings/shared/paymentBrands.ts';

type IconProps = ComponentProps<typeof CardIcon>;

interface PaymentMethodIconProps {
  paymentMethodType?: (typeof METHOD)[keyof typeof METHOD];
  /** The payment provider's code. */
  brand?: string | null;
  isApplePay?: boolean;
  iconSize?: IconProps['size'];
  iconColor?: IconProps['color'];
  /** The theme of the Apple Pay icon, if it differs from the page's. */
  iconTheme?: string;
  /** A length such as "28px". */
  imageSize?: string;
}

/** The picture of a card on file, or of another way in which the business pays. */
export function PaymentMethodIcon({
  paymentMethodType: type = METHOD.CURRENT_CARD,
  brand,
  isApplePay = false,
  iconSize = 'xl',
  iconColor,
  iconTheme,
  imageSize,
}: PaymentMethodIconProps) {
  const { cardBrand, isGeneric } = resolvePaymentBrand(brand);
  // Both lookups are hooks, so they run before the first return, even for types that need no logo.
  const [logo] = usePaymentProvidersForBrand([cardBrand]);
  const [applePay] = usePaymentProvidersForBrand(['apple-pay'], { themeOverride: iconTheme });

  if (type === METHOD.CREDITS) return <CoinIcon size="2xl" color={iconColor} />;
  if (type === METHOD.QUORVEL_WALLET) return <WalletIcon size="2xl" color={iconColor ?? 'onAccent'} />;
  if (type === METHOD.NEW_CARD) return <CardAddIcon size="2xl" color={iconColor ?? 'accent'} />;
  if (type !== METHOD.IDEAL && type !== METHOD.CURRENT_CARD) return null;
  // Comes before the Apple Pay check, so a card of unknown brand gets the plain icon even with
  // isApplePay. This is also the only icon that follows iconSize.
  if (isGeneric || !logo) return <CardIcon size={iconSize} color={iconColor} />;
  if (isApplePay) return <img src={applePay?.imageSrc} alt={getPaymentBrandLabel('apple-pay')} width={32} />;
  // With "28px" all four measures are 28px, so the image can't shrink in a tight row. Without a
  // size it fills the width, and the height follows.
  const size = { width: imageSize ?? '100%', height: imageSize, minWidth: imageSize, minHeight: imageSize };
  return <img src={logo.imageSrc} alt={getPaymentBrandLabel(cardBrand)} style={size} />;
}
