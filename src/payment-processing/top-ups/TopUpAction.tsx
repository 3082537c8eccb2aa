/*
 * Opens the top-up wizard for the first wallet in the drawer's context, and renders nothing while
 * there is none. The key gives another wallet a wizard with fresh state.
 */
import { useWalletAction } from '#src/payment-processing/wallet/useWalletAction.ts';
import { useWalletDrawerContext } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { TopUpWizard } from './TopUpWizard.tsx';

/** Adds to the wallet that is open. */
export default function TopUpAction() {
  const { basePath, close } = useWalletAction();
  const [wallet] = useWalletDrawerContext().wallets;
  return wallet && <TopUpWizard key={wallet.id} basePath={basePath} wallet={wallet} onClose={close} />;
}
