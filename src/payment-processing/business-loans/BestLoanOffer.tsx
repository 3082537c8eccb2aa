import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCapitalEnabled } from './capitalSettings.ts';
import { LoanOfferCard } from './LoanOfferCard.tsx';
import { useCapitalOffersSummary } from './loanOffers.ts';

/** For a page that is about something else: it stays away while there is nothing to offer. */
export function BestLoanOffer() {
  const { viewBusinessLoans, manageBusinessLoans } = usePermissions();
  const { capitalEnabled } = useCapitalEnabled(!viewBusinessLoans);
  const { hasOffers, bestAmount, bestCurrency } = useCapitalOffersSummary({ pause: !capitalEnabled });
  return (
    hasOffers && (
      <LoanOfferCard
        amount={{ value: String(bestAmount), currency: bestCurrency }}
        canAccept={manageBusinessLoans}
      />
    )
  );
}
