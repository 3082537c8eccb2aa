/*
 * Shows one loan in the wallet drawer, with its progress, terms, transactions and the modals that
 * belong to it. LoanDetailsView loads the loan by id and handles failure and waiting.
 * LoanDetailsWithVerification then adds the borrower's verification status and the modal routes,
 * and LoanDetailsCard draws the figures and the actions. The buttons only navigate to a modal, so
 * each of them relies on the matching route being rendered next to the card. The wallets come from
 * the drawer's context, so this has to be rendered inside the wallet drawer.
 */
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { VerificationTag } from '#src/payment-processing/bank-account/VerificationTag.tsx';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';
import { __, n__ } from '#src/payment-processing/texts.ts';
import { useWalletDrawerContext } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { LoanDetails } from './capitalData.ts';
import {
  LoanTermsModal,
  LoanTransactionModal,
  RepaymentLocationsModal,
  RepaymentModal,
} from './loanModals.tsx';
import { formatLoanMoney } from './loanOffers.ts';
import { useBusinessTimeZone, useCanRepay, useLoan } from './loans.ts';
import { getLoanKeyDate, getRepaymentDeadline } from './loanStatus.ts';
import { LoanStatusTag } from './LoanStatusTag.tsx';
import { getRepaymentText } from './loanTexts.tsx';
import { LoanTransactionsList } from './LoanTransactionsList.tsx';

/**
 * A loan that has been loaded wins over an error, so a later failed read doesn't take the details
 * away. The skeleton shows only while there is neither.
 */
export function LoanDetailsView({ loanId }: { loanId: string }) {
  const { data: loan, error, retry } = useLoan(loanId);
  const { walletId = '', section } = useRouteParams();
  const { redirectToInDrawer } = useDrawerNavigation();
  // The path is built from the wallet and section in the current route and leaves out the loan,
  // which leads back to the list within the same drawer.
  const showAll = () => redirectToInDrawer(buildWalletPath(walletId, section));
  return (
    <Flex direction="vertical" gap="250">
      <div>
        <Button variant="tertiary" isCompact icon={ArrowLeftIcon} iconPosition="left" onAction={showAll}>
          {__('All loans')}
        </Button>
      </div>
      {loan ? (
        <LoanDetailsWithVerification loan={loan} />
      ) : error ? (
        <LoadFailure error={error} onRetry={retry} />
      ) : (
        <Skeleton height={240} />
      )}
    </Flex>
  );
}

/**
 * Joins the loan with its legal entity and holds the routes of the modals that the card and the
 * transactions open.
 */
function LoanDetailsWithVerification({ loan }: { loan: LoanDetails }) {
  const { data: entities } = useLegalEntities();
  // Matched by account holder, not by the entity's own id. Until the entities have loaded, or if
  // none matches, the status is undefined and the card leaves out its row. The loan itself doesn't
  // wait for this.
  const borrower = entities?.find(({ accountHolderId }) => accountHolderId === loan.accountHolderId);
  // The terms callback is passed only if the loan has terms, and its absence is what hides the
  // button. The list of locations calls a hook right in the markup, so that element must not be
  // made conditional: React needs the same hooks on each render.
  return (
    <>
      <LoanDetailsCard
        loan={loan}
        businessFinancingVerificationStatus={borrower?.businessFinancingVerificationStatus ?? undefined}
        onShowTerms={loan.termsOfService ? () => LoanTermsModal.navigateTo([loan.id]) : undefined}
      />
      <LoanTransactionsList transactions={loan.transactions} />
      <RepaymentModal.Route />
      <LoanTermsModal.Route />
      <LoanTransactionModal.Route loan={loan} />
      <RepaymentLocationsModal.Route locations={useRepayingWallets(loan).map(({ name }) => name)} />
    </>
  );
}

/** The wallets whose income pays the loan back. */
function useRepayingWallets({ accountHolderId }: LoanDetails) {
  // Compares account holders only, so all wallets of the borrower count, not just the one that is
  // open in the drawer.
  return useWalletDrawerContext().wallets.filter((wallet) => wallet.accountHolderId === accountHolderId);
}

interface LoanDetailsCardProps {
  loan: LoanDetails;
  /**
   * Undefined when the status isn't known, which hides the row; null is turned into undefined by
   * the caller.
   */
  businessFinancingVerificationStatus: string | undefined;
  /**
   * Undefined when the loan has no terms to show.
   */
  onShowTerms: (() => void) | undefined;
}

const card = css({ display: 'grid', gap: '250', tablet: { padding: '300' } });
const head = css({ display: 'flex', justifyContent: 'space-between', alignItems: 'center', gap: '200' });

/**
 * Draws the loan from its props plus a few hooks for the viewport, the right to repay, the time
 * zone and the wallets. Only an active loan shows the repayment deadline, the locations and the
 * button to repay; the terms can be opened whatever the status.
 */
export function LoanDetailsCard({
  loan,
  businessFinancingVerificationStatus: verification,
  onShowTerms,
}: LoanDetailsCardProps) {
  const isPhone = useIsMobile();
  const canRepay = useCanRepay();
  // Both the key date and the deadline are worked out in the business's time zone, so they don't
  // shift with the device of the person looking.
  const timeZone = useBusinessTimeZone();
  const wallets = useRepayingWallets(loan);
  const { amount, fee, repaid, remaining, repaymentRate, status, minimumRepayment } = loan;
  const isActive = status === 'ACTIVE';
  const deadline = getRepaymentDeadline(loan, timeZone);
  // The share is taken of repaid plus remaining, not of the amount borrowed. With 250 repaid and
  // 750 remaining it is 250 / 1000 * 100 = 25. If both are 0, the divisor becomes 1 and the result
  // is 0 instead of NaN.
  const paidShare = (Number(repaid.value) / (Number(repaid.value) + Number(remaining.value) || 1)) * 100;
  // Pairs of title and text. The title also serves as the React key below, so no two facts may
  // share one.
  const facts = [
    [__('Fee'), formatLoanMoney(fee)],
    [__('Repaid from card payments'), formatPercentage({ percentage: Number(repaymentRate) })],
    [__('Repaid'), formatLoanMoney(repaid)],
    [__('Remaining'), formatLoanMoney(remaining)],
  ] as const;
  // The deadline text needs both an active loan and a deadline, and the link to the locations
  // needs at least one wallet. Repaying also depends on the user's permission, so an active loan
  // can be shown without that button.
  return (
    <Card withoutBorder={isPhone} qaType="loan-details">
      <div className={card}>
        <div className={head}>
          <div>
            <Text as="h3" font="header-m-semibold">
              {formatLoanMoney(amount)}
            </Text>
            <Text color="neutralFaded">{getLoanKeyDate(loan, timeZone)}</Text>
          </div>
          <LoanStatusTag status={status} />
        </div>
        <LinearProgress percentage={paidShare} aria-label={__('Repaid')} />
        {isActive && deadline && (
          <Text>
            {getRepaymentText({
              minimumRepayment: formatLoanMoney(minimumRepayment),
              repaymentDeadline: formatDate(deadline),
            })}
          </Text>
        )}
        <DescriptionList>
          {facts.map(([title, description]) => (
            <DescriptionList.Item key={title} direction="row" title={title} description={description} />
          ))}
          {verification && (
            <DescriptionList.Item
              direction="row"
              title={__('Business financing')}
              description={<VerificationTag verificationStatus={{ status: verification }} />}
            />
          )}
        </DescriptionList>
        {isActive && wallets.length > 0 && (
          <div>
            <LinkButton onAction={() => RepaymentLocationsModal.navigateTo()}>
              {n__(
                'Repaid from card payments at %{count} location',
                'Repaid from card payments at %{count} locations',
                wallets.length,
              )}
            </LinkButton>
          </div>
        )}
        <ButtonGroup>
          {isActive && canRepay && (
            <Button onAction={() => RepaymentModal.navigateTo([loan.id])}>{__('Repay')}</Button>
          )}
          {onShowTerms && (
            <Button variant="secondary" onAction={onShowTerms}>
              {__('View terms and conditions')}
            </Button>
          )}
        </ButtonGroup>
      </div>
    </Card>
  );
}
