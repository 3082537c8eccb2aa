/*
 * Works out which wallets a transfer may come from and opens the transfer wizard with them. Until
 * the wallets have loaded, a wizard without steps shows the wait or the error. Each wallet is then
 * given its display name and whether it can send, and getTransferSourceWallets receives them with
 * the person's permissions and locations.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useWalletAction } from '#src/payment-processing/wallet/useWalletAction.ts';
import { useWalletDrawerContext } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { getWalletCapabilities, useWallets, walletNameOf } from '#src/payment-processing/wallet/wallets.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { getTransferSourceWallets } from './transferSources.ts';
import { TransferWizard } from './TransferWizard.tsx';

/** Sends from the wallet that is open, or from another one that the person may use. */
export default function TransferAction() {
  const place = useWalletAction();
  const { merchantId, walletId } = useWalletDrawerContext();
  const { wallets, error, retry } = useWallets({ merchantId });
  const permissions = usePermissions();
  const employee = useSelector(employeeSelectors.getCurrentEmployee);
  if (!wallets)
    return (
      <WizardModal
        title={__('Transfer')}
        basePath={place.basePath}
        steps={[]}
        waiting={{ error, retry }}
        onClose={place.close}
      />
    );
  // Capabilities are asked for one wallet at a time, so the answer is about that wallet and not
  // the open one. No answer counts as not being able to send.
  const sources = getTransferSourceWallets(
    wallets.map((wallet) => ({
      ...wallet,
      name: walletNameOf(wallet),
      canSendTransfer: getWalletCapabilities([wallet], wallet.id)?.canSendTransfer ?? false,
    })),
    { permissions, locationIds: employee?.locations },
  );
  return (
    <TransferWizard basePath={place.basePath} onClose={place.close} sources={sources} walletId={walletId} />
  );
}
