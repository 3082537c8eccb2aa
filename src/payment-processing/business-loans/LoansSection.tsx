/*
 * Shows either the list of loans with the current offer, or one loan when the route has a step.
 * The offers and the loans are read separately, so each can fail and be retried while the other is
 * shown. A click on a row writes the loan's id into the drawer's address, which brings the section
 * back with that id and so opens the details.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import type { Loan } from './capitalData.ts';
import { LoanDetailsView } from './LoanDetails.tsx';
import { LoanOfferCard } from './LoanOfferCard.tsx';
import { formatLoanMoney, getBestOfferAmount, useGrantOffers } from './loanOffers.ts';
import { useBusinessTimeZone, useLoans } from './loans.ts';
import { LoanStatusTag } from './LoanStatusTag.tsx';
import { getLoanKeyDate } from './loanStatus.ts';

/** What the business can borrow, and what it has borrowed. A loan's id stands in the address as its step. */
export default function LoansSection() {
  // The key makes React mount the details anew for another id, so no state of one loan is carried
  // over to the next.
  const { step: loanId } = useRouteParams();
  return loanId ? <LoanDetailsView key={loanId} loanId={loanId} /> : <Loans />;
}

function Loans() {
  // This permission only decides whether the offer can be accepted; it doesn't hide the offer or
  // the loans.
  const { manageBusinessLoans } = usePermissions();
  const offers = useGrantOffers();
  const { data: loans, error, retry } = useLoans();
  // Only tells whether there is an offer at all. The amount on the card comes from
  // getBestOfferAmount, which takes the last offer and not this first one.
  const [hasOffer] = offers.grantOffers;
  // Loans that were read once stay on screen even if a later read fails, because the failure and
  // the skeleton show only without data. The empty state needs more than an empty list: the offers
  // must have been read without error and hold nothing, or it would claim that there is no offer
  // too early.
  return (
    <Flex direction="vertical" gap="300">
      {offers.hasError && (
        <LoadFailure
          error={offers.error}
          headers={{ failed: __('We couldn’t load the loan offers') }}
          onRetry={offers.retry}
        />
      )}
      {hasOffer && (
        <LoanOfferCard amount={getBestOfferAmount(offers.grantOffers)} canAccept={manageBusinessLoans} />
      )}
      {!loans && (error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={120} />)}
      {loans && loans.length > 0 && (
        <Card>
          <ul aria-label={__('Business loans')}>
            {loans.map((loan) => (
              <LoanRow key={loan.id} loan={loan} />
            ))}
          </ul>
        </Card>
      )}
      {loans?.length === 0 && !hasOffer && !offers.isLoading && !offers.hasError && (
        <EmptyState
          about="sales"
          header={__('No loans yet')}
          description={__('When there’s an offer for your business, you’ll find it here.')}
        />
      )}
    </Flex>
  );
}

function LoanRow({ loan }: { loan: Loan }) {
  const { walletId = '', section } = useRouteParams();
  const { navigateToInDrawer } = useDrawerNavigation();
  // The day depends on the time zone of the business. It is undefined for an unknown status or a
  // missing moment, and then the line below the amount is left out.
  const date = getLoanKeyDate(loan, useBusinessTimeZone());
  return (
    <ListItem
      as="li"
      variant="lower"
      qaType="loan"
      css={{ paddingInline: '200' }}
      onAction={() => navigateToInDrawer(buildWalletPath(walletId, section, loan.id))}
    >
      <ListItem.Content>
        <Text font="body-s-semibold">{formatLoanMoney(loan.amount)}</Text>
        {date && <Text color="neutralFaded">{date}</Text>}
      </ListItem.Content>
      <ListItem.Suffix rightSection={<LoanStatusTag status={loan.status} />} />
    </ListItem>
  );
}
