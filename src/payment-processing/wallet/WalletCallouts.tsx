/*
 * Shows the payments setup callout to people who may edit billing info, in a drawer that opens the
 * business's own location wallets.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { PaymentsSetupCallout } from '#src/payment-processing/card-processing/PaymentsSetupCallout.tsx';
import { usePaymentsSetupStatus } from '#src/settings/shared/paymentsSetupStatus.ts';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';

/** Why the business's money can't be paid out yet, with the way to change that. */
export function WalletCallouts() {
  const { editBillingInfo } = usePermissions();
  const { merchantId, wallets } = useWalletDrawerContext();
  // False until the wallets have loaded, as the context's list is empty until then.
  const isBusiness = editBillingInfo && !merchantId && wallets.some(({ kind }) => kind === 'LOCATION');
  // The hook can't be called conditionally, so it is paused where the callout doesn't apply.
  const { reload, ...setup } = usePaymentsSetupStatus({ pause: !isBusiness });
  useTableChanges(['legalEntities'], reload);
  return isBusiness && <PaymentsSetupCallout {...setup} />;
}
