/*
 * Shows the best loan offer as a card, if there is one. Each hook's result steers the next: the
 * permission to view loans goes into the check for whether they are enabled, and that check pauses
 * or starts the offers query.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCapitalEnabled } from './capitalSettings.ts';
import { LoanOfferCard } from './LoanOfferCard.tsx';
import { useCapitalOffersSummary } from './loanOffers.ts';

/** For pages about something else: shows nothing while there is no offer. */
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
