/*
 * Draws the steps of the loan wizard, from choosing a borrower to the message that the loan was
 * approved. The steps keep no answers themselves: they show what they are given and report a
 * choice through a callback, so a choice is visible only once the owner has stored it and rendered
 * again. In the borrower, offer, purpose and signatory steps the next button stays disabled until
 * there is an answer. Wording comes from loanTexts, and amounts are formatted by formatLoanMoney.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LOAN_PURPOSES, type LoanPurpose } from '#src/payment-processing/wallet/wire.ts';
import type { StepWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { useWallets } from '#src/payment-processing/wallet/wallets.ts';
import type { Loan } from './capitalData.ts';
import { CapitalLocationStep } from './CapitalLocationStep.tsx';
import { CapitalWizardListRow } from './CapitalWizardListRow.tsx';
import { formatLoanMoney, getBestOfferAmount, getLoanOfferHeading, type GrantOffer } from './loanOffers.ts';
import {
  CapitalLogo,
  getLoanApprovedTitle,
  getRepaymentText,
  getSignatoryConfirmationTexts,
  LoanEligibilityNote,
  PURPOSE_NAMES,
} from './loanTexts.tsx';
import { getRepaymentDeadline } from './loanStatus.ts';
import { useBusinessTimeZone } from './loans.ts';
import type { CapitalWizardValues, Signatory } from './wizardValues.ts';

interface StepProps {
  values: CapitalWizardValues;
  /**
   * A step passes just the fields it changes, so whoever holds the values has to keep the others.
   */
  save: (changes: Partial<CapitalWizardValues>) => void;
}

/**
 * The borrower isn't one of the wizard's values, so this step gets its own id and callback in
 * place of values and save.
 */
interface BorrowerStepProps {
  borrowers: readonly { accountHolderId: string; legalName: string }[];
  selectedId: string | undefined;
  onSelect: (accountHolderId: string) => void;
}

/**
 * An undefined selectedId reaches the radio list as null, meaning that nobody is chosen, and also
 * keeps the next button disabled.
 */
export const BorrowerStep = ({ borrowers, selectedId, onSelect }: BorrowerStepProps) => (
  <WizardStepFrame title={__('Who’s taking out the loan?')} nextButton={{ isDisabled: !selectedId }}>
    <ChoiceListRadio
      isLabelHidden
      label={__('Who’s taking out the loan?')}
      value={selectedId ?? null}
      onChange={onSelect}
    >
      {borrowers.map(({ accountHolderId, legalName }) => (
        <ChoiceListRadio.Item key={accountHolderId} value={accountHolderId} label={legalName} />
      ))}
    </ChoiceListRadio>
  </WizardStepFrame>
);

const facts = css({ paddingInline: '200' });
const offerLook = css({ display: 'grid', gap: '200', padding: '250' });
const offerHead = css({
  display: 'flex',
  justifyContent: 'space-between',
  alignItems: 'baseline',
  gap: '200',
});

/**
 * The heading's amount is worked out from the same offers as the cards, so both change together. A
 * click on a card saves its id alone; fee, rate and total stay in the offer and have to be looked
 * up by that id. An empty selectedOfferId keeps the next button disabled.
 */
export const OffersStep = ({ values, save, offers }: StepProps & { offers: readonly GrantOffer[] }) => (
  <WizardStepFrame
    trail={<CapitalLogo />}
    title={getLoanOfferHeading(getBestOfferAmount(offers))}
    subtitle={__('You’ll repay the loan with a share of your card payments.')}
    nextButton={{ isDisabled: !values.selectedOfferId }}
  >
    {offers.map((offer) => (
      <SelectableCard
        key={offer.id}
        isSelected={offer.id === values.selectedOfferId}
        aria-label={formatLoanMoney(offer.amount)}
        onAction={() => save({ selectedOfferId: offer.id })}
        qaType="loan-offer"
      >
        <div className={offerLook}>
          <div className={offerHead}>
            <Text font="header-s-semibold">{formatLoanMoney(offer.amount)}</Text>
            <Text color="neutralFaded">{__('%{fee} fee', { fee: formatLoanMoney(offer.fee) })}</Text>
          </div>
          <Text color="neutralFaded">
            {__('%{rate} of your card payments will go toward the loan until %{total} is repaid.', {
              rate: formatPercentage({ percentage: Number(offer.repaymentRate) }),
              total: formatLoanMoney(offer.total),
            })}
          </Text>
        </div>
      </SelectableCard>
    ))}
    <LoanEligibilityNote />
  </WizardStepFrame>
);

/**
 * The checkbox list hands over the whole new selection and not the one purpose that was toggled,
 * so save replaces loanIntend as it is. LOAN_PURPOSES sets which boxes there are and their order,
 * PURPOSE_NAMES gives their labels. Taking away the last tick disables the next button again.
 */
export const PurposeStep = ({ values, save }: StepProps) => (
  <WizardStepFrame
    title={__('What will you use the loan for?')}
    subtitle={__('Choose all that apply.')}
    nextButton={{ isDisabled: !values.loanIntend.length }}
  >
    <ChoiceListCheckbox<LoanPurpose>
      isLabelHidden
      label={__('What will you use the loan for?')}
      value={values.loanIntend}
      onChange={(loanIntend) => save({ loanIntend })}
    >
      {LOAN_PURPOSES.map((purpose) => (
        <ChoiceListCheckbox.Item key={purpose} value={purpose} label={PURPOSE_NAMES[purpose]()} />
      ))}
    </ChoiceListCheckbox>
  </WizardStepFrame>
);

interface SignatoryStepProps extends StepProps {
  signatories: readonly Signatory[];
  /**
   * True leaves out the list of people and adds the sentence about the only authorized person. As
   * nobody can be picked then, selectedSignatoryId and userName must already be filled in, which
   * getCapitalWizardValues does when there is exactly one signatory and nothing was saved.
   */
  skipSignatory: boolean;
  /** The business that borrows. */
  providerName: string;
  waiting: StepWaiting | false;
}

/** Who signs, where several may; and what that person confirms. */
export function SignatoryStep({
  values,
  save,
  signatories,
  skipSignatory,
  providerName,
  waiting,
}: SignatoryStepProps) {
  // The two have separate jobs below: the id enables the next button, the name makes the
  // confirmations appear.
  const { selectedSignatoryId, userName } = values;
  function choose(id: string) {
    const chosen = signatories.find((one) => one.id === id);
    // Id and name go into one change, so the confirmations name the person just chosen. An id that
    // isn't in the list saves an empty name, which hides them.
    save({ selectedSignatoryId: id, userName: chosen?.legalName ?? '' });
  }
  // Built even while userName is empty; the list further down is drawn only when there is a name
  // to confirm.
  const confirmations = getSignatoryConfirmationTexts({
    userName,
    providerName,
    isOnlySignatory: skipSignatory,
  });
  return (
    <WizardStepFrame
      title={skipSignatory ? __('Confirm who will sign') : __('Who will sign for the loan?')}
      waiting={waiting}
      goToNextButtonLabel={__('Confirm')}
      nextButton={{ isDisabled: !selectedSignatoryId }}
    >
      {!skipSignatory && (
        <ChoiceListRadio
          isLabelHidden
          label={__('Who will sign for the loan?')}
          value={selectedSignatoryId || null}
          onChange={choose}
        >
          {signatories.map(({ id, legalName }) => (
            <ChoiceListRadio.Item key={id} value={id} label={legalName} />
          ))}
        </ChoiceListRadio>
      )}
      {userName && (
        <Flex as="ul" direction="vertical" gap="200">
          {confirmations.map((text, index) => (
            <Text as="li" key={index}>
              {text}
            </Text>
          ))}
        </Flex>
      )}
    </WizardStepFrame>
  );
}

export function WalletStep({ values, save, accountHolderId }: StepProps & { accountHolderId: string }) {
  const { wallets, error, retry } = useWallets();
  // Wallets can belong to several account holders, and just the borrower's own are offered for the
  // loan. While the wallets are still unknown this is an empty list, and the step gets error and
  // retry through waiting instead. Once they are known, waiting is false even if the borrower has
  // no wallet.
  const own = (wallets ?? []).filter((wallet) => wallet.accountHolderId === accountHolderId);
  return (
    <CapitalLocationStep
      title={__('Which wallet should we pay the loan into?')}
      waiting={!wallets && { error, retry }}
      locations={own}
      selectedId={values.destinationWalletId}
      onSelect={(destinationWalletId) => save({ destinationWalletId })}
    />
  );
}

interface ApprovedStepProps {
  loan: Loan;
  onShowDetails: () => unknown;
}

/**
 * onShowDetails is used by the link inside the repayment sentence, so when there is no deadline
 * that link goes away together with its row.
 */
export function ApprovedStep({ loan, onShowDetails }: ApprovedStepProps) {
  // The deadline is worked out with the business's time zone and not the browser's. The hook runs
  // as an argument here, so this line must stay ahead of any early return.
  const deadline = getRepaymentDeadline(loan, useBusinessTimeZone());
  // Formatted once, because the title and the wallet row show the same amount.
  const amount = formatLoanMoney(loan.amount);
  return (
    <WizardStepFrame isSuccess title={getLoanApprovedTitle(amount)}>
      <Card>
        <ul className={facts}>
          <CapitalWizardListRow
            title={__('In your wallet')}
            description={__('You can now pay out or transfer the money.')}
            trailing={<Text font="body-s-semibold">{amount}</Text>}
          />
          {deadline && (
            <CapitalWizardListRow
              title={__('Repayment')}
              description={getRepaymentText({
                minimumRepayment: formatLoanMoney(loan.minimumRepayment),
                repaymentDeadline: formatDate(deadline),
                onShowDetails,
              })}
            />
          )}
        </ul>
      </Card>
    </WizardStepFrame>
  );
}
