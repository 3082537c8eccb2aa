/*
 * Maps a payment method's channel to the label and icon shown for it. One table holds the
 * exceptions, and the label and thumbnail helpers fall back when a channel has no entry or only
 * half of one. The check for custom methods lives here too, since it affects both the thumbnail
 * and what the list and the edit form allow.
 */
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CashIcon } from '#src/design-icons/CashIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { ChestIcon } from '#src/design-icons/ChestIcon.tsx';
import { TerminalPaymentIcon } from '#src/design-icons/TerminalPaymentIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { PaymentMethod } from '#src/settings/shared/PaymentMethod.ts';
import { PAYMENT_CHANNEL } from '#src/settings/wire.ts';

/**
 * Both parts are optional, and a missing one selects the fallback. Labels are functions so that
 * the text is translated when it is shown, not once when the module loads.
 */
const LOOKS: Record<string, { label?: () => string; icon?: DesignIconComponent }> = {
  [PAYMENT_CHANNEL.TERMINAL]: { label: () => __('Quorvel terminal'), icon: TerminalPaymentIcon },
  [PAYMENT_CHANNEL.DEPOSIT]: { label: () => __('Deposit'), icon: ChestIcon },
  [PAYMENT_CHANNEL.ONLINE_CARD]: { label: () => __('Quorvel online'), icon: CardIcon },
  [PAYMENT_CHANNEL.QUORVEL_CREDIT]: { label: () => __('Quorvel gift card') },
  [PAYMENT_CHANNEL.CASH]: { icon: CashIcon },
  [PAYMENT_CHANNEL.OTHER]: { icon: WalletIcon },
};

/** Only these can be renamed and deleted. */
export const isCustomMethod = ({ channel }: PaymentMethod) => channel === PAYMENT_CHANNEL.OTHER;

/**
 * A label from the table wins over the stored name. A deposit method reads "Deposit" whatever its
 * name is, while cash has an icon but no label and so shows its own name, as does an unlisted
 * channel.
 */
export const paymentMethodLabel = ({ channel, name }: PaymentMethod) => LOOKS[channel]?.label?.() ?? name;

export function PaymentMethodThumbnail({
  method,
  hasCommonImage,
}: {
  method: PaymentMethod;
  /**
   * When set, custom methods get the common coin icon in place of the wallet; other methods look
   * the same either way.
   */
  hasCommonImage?: boolean;
}) {
  // Undefined leads to the coin on the next line. That covers custom methods under
  // `hasCommonImage`, gift cards, which have a label but no icon, and channels missing from the
  // table.
  const own = hasCommonImage && isCustomMethod(method) ? undefined : LOOKS[method.channel]?.icon;
  return <IconThumbnail icon={own ?? CoinIcon} size="m" variant="neutral" />;
}
