/*
 * Maps each type of wallet entry to the name and icon it is shown with. The details modal takes
 * its title from here by the entry's `type`. There is no fallback, so a type needs its row here
 * before an entry of that type can be shown.
 */
import { ArrowInSimpleIcon } from '#src/design-icons/ArrowInSimpleIcon.tsx';
import { ArrowOutSimpleIcon } from '#src/design-icons/ArrowOutSimpleIcon.tsx';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';

interface EntryLook {
  /**
   * Called at the moment of display, so the text is not fixed when the module loads.
   */
  name: () => string;
  /**
   * The component itself, not an element: whoever renders it chooses size and colour.
   */
  Icon: DesignIconComponent;
}

/**
 * The `Record` makes the compiler ask for a row as soon as `WalletEntryType` gains a member. Icons
 * are shared, so they do not identify a type: `refund`, `deposit_refund` and `purchase_refund` all
 * have the undo arrow, while refunds to a gift card keep the gift.
 */
export const ENTRY_LOOKS: Record<WalletEntryType, EntryLook> = {
  card_payment: { name: () => __('Card payment'), Icon: CardIcon },
  deposit: { name: () => __('Deposit'), Icon: CardIcon },
  refund: { name: () => __('Refund'), Icon: ArrowUndoIcon },
  deposit_refund: { name: () => __('Deposit refunded'), Icon: ArrowUndoIcon },
  quorvel_credit_deposit_collection: { name: () => __('Deposit with Quorvel gift card'), Icon: GiftIcon },
  quorvel_credit_redemption_successful: { name: () => __('Payment with Quorvel gift card'), Icon: GiftIcon },
  quorvel_credit_refund_successful: { name: () => __('Refund to a Quorvel gift card'), Icon: GiftIcon },
  quorvel_credit_deposit_refund: {
    name: () => __('Deposit refunded to a Quorvel gift card'),
    Icon: GiftIcon,
  },
  transfer_sent: { name: () => __('Transfer sent'), Icon: ArrowOutSimpleIcon },
  transfer_received: { name: () => __('Transfer received'), Icon: ArrowInSimpleIcon },
  payout: { name: () => __('Payout'), Icon: BankIcon },
  top_up: { name: () => __('Top-up'), Icon: WalletIcon },
  purchase: { name: () => __('Purchase'), Icon: ReceiptIcon },
  purchase_refund: { name: () => __('Purchase refunded'), Icon: ArrowUndoIcon },
  loan: { name: () => __('Business loan'), Icon: CoinIcon },
  loan_repayment: { name: () => __('Loan repayment'), Icon: CoinIcon },
  referral_reward: { name: () => __('Referral reward'), Icon: UsersIcon },
};
