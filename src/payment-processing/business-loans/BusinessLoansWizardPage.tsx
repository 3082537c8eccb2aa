/*
 * Hosts the loan wizard as a page for those who may manage business loans, and decides where each
 * way out of it leads. Finishing and cancelling share one exit, while showing the new loan goes to
 * its own drawer in the wallet.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useDefaultRoute } from '#src/accounts/access/PermissionsContext.tsx';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { BUSINESS_LOANS_PATHS } from '#src/payment-processing/paths.ts';
import { loansDrawerPath } from '#src/payment-processing/wallet/paths.ts';
import { CapitalWizard } from './CapitalWizard.tsx';

/** Back to where the offer was seen, else to the loans in the wallet. */
export default function BusinessLoansWizardPage() {
  const { defaultRoute } = useDefaultRoute();
  // Read once, when the page mounts, and then kept in state. The wizard moves between addresses of
  // its own, and those history entries need not carry the referrer.
  const [referrerUrl] = useState(
    () => (currentHistory().location.state as { referrerUrl?: string } | undefined)?.referrerUrl,
  );
  const loans = `${defaultRoute}${loansDrawerPath()}`;
  const leave = () => navigateBack(getSafeRedirectPath(referrerUrl, loans), { strict: true });
  const showLoan = (id: string) => redirectTo(`${defaultRoute}${loansDrawerPath(id)}`);
  return (
    <PermissionGate keys="manage_business_loans" withPlaceholder>
      <CapitalWizard
        basePath={BUSINESS_LOANS_PATHS.WIZARD}
        onComplete={leave}
        onCancel={leave}
        onShowLoan={showLoan}
      />
    </PermissionGate>
  );
}
