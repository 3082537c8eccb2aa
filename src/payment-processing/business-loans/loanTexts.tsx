/*
 * Holds the wording of the loan pages: purpose labels, the brand mark, the eligibility note, and
 * the sentences about repayment, approval and signing. Texts are looked up when a function or
 * component runs, not when the module loads. Sentences with bold words or links go through html__,
 * which takes the values first and the tag renderers second; plain ones go through __.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, html__ } from '#src/payment-processing/texts.ts';
import type { LoanPurpose } from '#src/payment-processing/wallet/wire.ts';

/**
 * Functions rather than strings, so that __ runs at each call and not once on import. The Record
 * type makes the compiler ask for a label as soon as LoanPurpose gets a new member.
 */
export const PURPOSE_NAMES: Record<LoanPurpose, () => string> = {
  equipment: () => __('Equipment'),
  renovation: () => __('Renovation'),
  stock: () => __('Products and stock'),
  marketing: () => __('Marketing'),
  team: () => __('Growing the team'),
  'new-location': () => __('A new location'),
  'cash-flow': () => __('Operating costs'),
  other: () => __('Something else'),
};

// A rising row of coins, in the brand's violet.
const CAPITAL_MARK = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20" fill="#7c5cff"><rect x="1" y="12" width="5" height="7" rx="2"/><rect x="7.5" y="7" width="5" height="12" rx="2"/><rect x="14" y="1" width="5" height="18" rx="2"/></svg>',
)}`;

/** The brand name for loans. It is the same in every language. */
export const CapitalLogo = () => (
  <Flex alignItems="center" gap="100" dir="ltr">
    <Logo size="s" />
    <img src={CAPITAL_MARK} alt={__('Quorvel capital logo')} width={16} height={16} />
    <Text as="span" font="body-m-semibold" lang="en" translate="no">
      {'Capital'}
    </Text>
  </Flex>
);

/**
 * Only the country code GB gets the British wording; any other value, also one that isn't known
 * yet, gets the general one.
 */
export function LoanEligibilityNote() {
  const isBritish = useSelector(providerSelectors.getProviderCountryCode) === 'GB';
  const help = HELP_CENTER_LINKS.LOAN_ELIGIBILITY;
  // Without a help address the renderer for the a tag hands back its text, so the sentence keeps
  // its words and loses just the link.
  const link = help ? linkTag(help) : { a: (text: ReactNode) => text };
  return (
    <Text font="body-xs-regular" color="neutralFaded">
      {isBritish
        ? html__(
            'Loans are only available for companies registered with companies house and are subject to <a>eligibility criteria</a>.',
            null,
            link,
          )
        : html__(
            'Loans are only available to partners processing payments that meet the <a>eligibility criteria</a>.',
            null,
            link,
          )}
    </Text>
  );
}

interface Repayment {
  /** Amounts and days as formatted text. */
  minimumRepayment: string;
  repaymentDeadline: string;
  /** Adds a link to the loan's details. */
  onShowDetails?: () => unknown;
}

/**
 * onShowDetails is split off, so values holds just the two texts that the placeholders name. With
 * a callback the sentence ends in a link that runs it. Without one the link's words go too, which
 * is why there are two whole sentences to translate and not one glued from parts.
 */
export const getRepaymentText = ({ onShowDetails, ...values }: Repayment) =>
  onShowDetails
    ? html__(
        'You will need to repay a minimum of <b>%{minimumRepayment} every 30 days by</b> %{repaymentDeadline}. <a>View loan details</a>',
        values,
        { a: (text) => <Link text={text} onAction={onShowDetails} /> },
      )
    : html__(
        'You will need to repay a minimum of <b>%{minimumRepayment} every 30 days by</b> %{repaymentDeadline}.',
        values,
      );

/**
 * An empty amount counts as a missing one, so the title never has a gap where the amount should
 * be.
 */
export const getLoanApprovedTitle = (loanAmount?: string) =>
  loanAmount
    ? __('Your %{loanAmount} loan has been approved!', { loanAmount })
    : __('Your loan has been approved!');

interface SignedBy {
  userName: string;
  providerName: string;
  /**
   * True puts the sentence about the only authorized person before the legal confirmation, which
   * gives two entries; false gives the confirmation alone.
   */
  isOnlySignatory: boolean;
}

/** What somebody confirms before they sign. */
export const getSignatoryConfirmationTexts = ({ userName, providerName, isOnlySignatory }: SignedBy) => [
  ...(isOnlySignatory
    ? [
        html__(
          '<b>%{userName}</b> is the only authorized person who can review, accept, and sign this loan offer.',
          { userName },
        ),
      ]
    : []),
  html__(
    'For legal purposes, you must confirm that you are <b>%{userName}</b> and that you are authorized to sign and accept this loan on behalf of <b>%{providerName}</b>.',
    { userName, providerName },
  ),
];
