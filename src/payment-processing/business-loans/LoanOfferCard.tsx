/*
 * Presents a loan offer as a card with a heading made from the amount. Those who may accept get a
 * button into the wizard, and others get a hint to talk to the owner. The button stores the
 * current address in the history state, from which the wizard page reads where to return.
 */
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { BUSINESS_LOANS_PATHS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { LoanMoneyFragment } from '#src/core/graphql/types.ts';
import { getLoanOfferHeading } from './loanOffers.ts';
import { CapitalLogo, LoanEligibilityNote } from './loanTexts.tsx';

const card = css({ display: 'grid', justifyItems: 'start', gap: '200', padding: '300' });

/** Leads back here after the offer was accepted or declined. */
function openOffer() {
  // Read at the time of the click, so it is the address the user is really leaving. Path and query
  // are joined, as in "/home" and "?tab=1" giving "/home?tab=1"; a hash is not kept.
  const { pathname, search } = currentHistory().location;
  // The key referrerUrl must match the one that BusinessLoansWizardPage reads. Without it, leaving
  // the wizard leads to the loans in the wallet.
  navigateTo(BUSINESS_LOANS_PATHS.WIZARD, { userState: { referrerUrl: pathname + search } });
}

/** The best offer that there is, and the way to it. */
export const LoanOfferCard = ({
  amount,
  canAccept,
}: {
  /**
   * May be undefined; it is passed as it is to getLoanOfferHeading, which has to cope with that.
   */
  amount: LoanMoneyFragment | undefined;
  canAccept: boolean;
}) => (
  <Card qaType="loan-offer-card">
    <div className={card}>
      <CapitalLogo />
      <Text as="h3" font="header-s-semibold">
        {getLoanOfferHeading(amount)}
      </Text>
      {canAccept ? (
        <Button icon={ArrowRightIcon} onAction={openOffer}>
          {__('See offer')}
        </Button>
      ) : (
        <Text color="neutralFaded">{__('If you’d like to accept this offer, talk to the owner.')}</Text>
      )}
      <LoanEligibilityNote />
    </div>
  </Card>
);
