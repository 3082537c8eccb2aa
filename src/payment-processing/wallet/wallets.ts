// The wallets that a person may see, and what each may do.
import { dataOf } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { WalletFragment } from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { WALLET_WORDS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { WalletCapability } from '#src/payment-processing/wallet/wire.ts';
import { payments_wallets } from './wallets.graphql.ts';

export type Wallet = WalletFragment;

/** A person's own wallets are named by their kind, since both carry the person's name. */
export function walletNameOf({ kind, name }: Pick<Wallet, 'kind' | 'name'>) {
  if (kind === 'MERCHANT') return __('Merchant wallet');
  return kind === 'PERSONAL' ? __('Personal wallet') : name;
}

interface Whose {
  /** Without it, the wallets of every financial account. */
  financeAccountId?: string;
  /** The merchant for whom the drawer acts, instead of the business. */
  merchantId?: string;
}

const readWallets = async ({ financeAccountId, merchantId }: Whose) =>
  dataOf(await queryAnew(payments_wallets, {}, { financeAccountId, __pid: merchantId })).wallets;

/** Read again by every view, and whenever money has moved. */
export function useWallets({ pause = false, ...whose }: Whose & { pause?: boolean } = {}) {
  const { data, isLoading: fetching, ...read } = useNewestRead(pause ? undefined : whose, readWallets);
  useTableChanges(['wallets'], read.reload);
  return { wallets: data, fetching, ...read };
}

/** The one of a location from which the most can be spent. */
export function useFullestWallet({ pause }: { pause: boolean }) {
  const { wallets = [], fetching } = useWallets({ pause });
  const [fullest] = wallets
    .filter(({ kind }) => kind === 'LOCATION')
    .toSorted((a, b) => compareAmounts(b.settledBalance, a.settledBalance));
  return { wallet: fullest, fetching };
}

type Capable = Pick<Wallet, 'id' | 'capabilities'>;

export const getWalletCapability = (wallet: Pick<Capable, 'capabilities'>, type: WalletCapability) =>
  wallet.capabilities.find((capability) => capability.type === type);

const may = (wallet: Capable, type: WalletCapability) => getWalletCapability(wallet, type)?.allowed ?? false;

/** What the wallet with that id may do. Without an id, the first wallet from which money can leave counts. */
export function getWalletCapabilities(wallets: readonly Capable[] = [], walletId?: string) {
  const wallet = walletId
    ? wallets.find(({ id }) => id === walletId)
    : wallets.find((one) => may(one, 'PAY_OUT') || may(one, 'SEND_TRANSFER'));
  return (
    wallet && {
      canPayOut: may(wallet, 'PAY_OUT'),
      canSendTransfer: may(wallet, 'SEND_TRANSFER'),
      canReceiveTransfer: Boolean(walletId) && may(wallet, 'RECEIVE_TRANSFER'),
      acceptOnlinePayment: may(wallet, 'ACCEPT_ONLINE_PAYMENT'),
    }
  );
}

type Opened = Pick<Wallet, 'id' | 'kind'>;

/** Matches a wallet by its id or by its owner. */
const isNamed = (walletId: string) => (wallet: Opened) =>
  wallet.id === walletId || (wallet.kind !== 'LOCATION' && wallet.kind.toLowerCase() === walletId);

/** The wallets that an address opens: one, or with "all" those of the locations. Empty for an unknown id. */
export function openedWallets<Given extends Opened>(
  wallets: readonly Given[],
  walletId: string,
): readonly Given[] {
  if (walletId !== WALLET_WORDS.ALL) return wallets.filter(isNamed(walletId)).slice(0, 1);
  const ofLocations = wallets.filter(({ kind }) => kind === 'LOCATION');
  return ofLocations.length ? ofLocations : wallets.slice(0, 1);
}
