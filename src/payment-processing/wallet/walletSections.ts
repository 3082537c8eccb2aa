// The sections of the wallet's drawer. A section's name comes after the wallet in the address.
import { type ComponentType, createElement } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { ArrowLeftRightIcon } from '#src/design-icons/ArrowLeftRightIcon.tsx';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { CurrencyCircleDollarFilledIcon } from '#src/design-icons/CurrencyCircleDollarFilledIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { WALLET_LOANS_WORD } from '#src/payment-processing/wallet/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { WalletCapability } from '#src/payment-processing/wallet/wire.ts';
import { WalletActivity } from './WalletActivity.tsx';
import type { OpenedWallet } from './WalletDrawerContext.ts';
import { WalletLocations } from './WalletLocations.tsx';
import { getWalletCapability, type Wallet } from './wallets.ts';

/**
 * Describes sections and actions alike; which of the two lists it stands in decides how it is
 * presented.
 */
export interface WalletSection {
  /**
   * Part of the address, so renaming it breaks existing links. It has to be unique across both
   * lists, as both are named in the same place after the wallet.
   */
  word: string;
  name: () => string;
  Icon: DesignIconComponent;
  /** Gets its data from `useWalletDrawerContext`. Rarely opened views use `loadableWithRetry`. */
  View: ComponentType;
  /**
   * Gets everything that is open, which can be several wallets, one or none. Each condition
   * therefore has to say whether one matching wallet is enough.
   */
  isOffered: (wallet: OpenedWallet) => boolean;
}

/**
 * Holds the place of a section while its code loads. The actions below go without it.
 * `createElement` is used because a `.ts` file cannot contain JSX.
 */
const WAITING = { fallback: createElement(Skeleton, { height: 180 }) };
const isOfLocation = ({ kind }: Wallet) => kind === 'LOCATION';
/**
 * A capability that the wallet does not list counts as not allowed.
 */
const mayDo = (wallet: Wallet, capability: WalletCapability) =>
  getWalletCapability(wallet, capability)?.allowed ?? false;

/** If the address names none, the first available section opens. */
export const WALLET_SECTIONS: readonly WalletSection[] = [
  {
    word: 'locations',
    name: () => __('Locations'),
    Icon: StorefrontIcon,
    View: WalletLocations,
    // Decides the default section too: with two wallets this one comes first and opens, with a
    // single wallet it drops out and the activity opens instead.
    isOffered: ({ wallets }) => wallets.length > 1,
  },
  {
    word: 'activity',
    name: () => __('Activity'),
    Icon: ActivityIcon,
    View: WalletActivity,
    // Without a condition, so there is a section to fall back on even when the list of wallets is
    // empty.
    isOffered: () => true,
  },
  {
    word: 'payouts',
    name: () => __('Payouts'),
    Icon: BankIcon,
    View: loadableWithRetry(() => import('#src/payment-processing/payouts/PayoutSection.tsx'), WAITING),
    isOffered: ({ wallets }) => wallets.length > 0,
  },
  {
    word: WALLET_LOANS_WORD,
    name: () => __('Business loans'),
    Icon: CurrencyCircleDollarFilledIcon,
    View: loadableWithRetry(() => import('#src/payment-processing/business-loans/LoansSection.tsx'), WAITING),
    // Needs both the setting and a location: one location among several wallets is enough, but
    // without `capitalEnabled` it does not count.
    isOffered: ({ capitalEnabled, wallets }) => capitalEnabled && wallets.some(isOfLocation),
  },
  {
    word: 'set-transfer-authorisation',
    name: () => __('Transfer authorization'),
    Icon: LockIcon,
    View: loadableWithRetry(
      () => import('#src/payment-processing/transfers/TransferAuthorisation.tsx'),
      WAITING,
    ),
    // The same condition as for the transfer action below, so the authorisation is offered exactly
    // when transfers are. Change both together.
    isOffered: ({ wallets }) => wallets.some((wallet) => mayDo(wallet, 'SEND_TRANSFER')),
  },
];

/** Actions that move money: buttons below the balance. They open over the current section. */
export const WALLET_ACTIONS: readonly WalletSection[] = [
  {
    word: 'transfers',
    name: () => __('Transfer'),
    Icon: ArrowLeftRightIcon,
    View: loadableWithRetry(() => import('#src/payment-processing/transfers/TransferAction.tsx')),
    // One wallet that may send is enough: with three open and one allowed, the button is there.
    isOffered: ({ wallets }) => wallets.some((wallet) => mayDo(wallet, 'SEND_TRANSFER')),
  },
  {
    word: 'pay-out',
    name: () => __('Pay out'),
    Icon: BankIcon,
    View: loadableWithRetry(() => import('#src/payment-processing/payouts/PayoutDialog.tsx')),
    // Matches the payouts section, so the button and the section appear together.
    isOffered: ({ wallets }) => wallets.length > 0,
  },
  {
    word: 'top-ups',
    // The check for exactly one wallet below cannot be dropped in favour of `every` alone, which
    // is also true for an empty list. Two locations hide the button, and so does a single wallet
    // of another kind.
    name: () => __('Top up'),
    Icon: PlusIcon,
    View: loadableWithRetry(() => import('#src/payment-processing/top-ups/TopUpAction.tsx')),
    // Money can only be added to a single wallet.
    isOffered: ({ wallets }) => wallets.length === 1 && wallets.every(isOfLocation),
  },
];
