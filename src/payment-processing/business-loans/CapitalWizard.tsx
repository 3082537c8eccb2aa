/*
 * Walks the user from a loan offer to an approved loan. Answers collect in saved and are combined
 * with the offers and signatories into values on each render; every step gets those values and
 * hands changes back through save. A step becomes ready once the answer it builds on exists, so
 * the order of the steps is also the order of their dependencies. When the terms step reports a
 * loan, the whole list gives way to the approval.
 */
import { useRef, useState } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { WizardModal, type WizardModalStep } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { type Loan, useCapitalOffersByAccount, useCapitalSignatories } from './capitalData.ts';
import {
  ApprovedStep,
  BorrowerStep,
  OffersStep,
  PurposeStep,
  SignatoryStep,
  WalletStep,
} from './offerSteps.tsx';
import { findOfferById } from './loanOffers.ts';
import { TermsStep } from './TermsStep.tsx';
import { type CapitalWizardValues, getCapitalWizardValues } from './wizardValues.ts';

const STEPS = {
  BORROWER: 'account-holder',
  OFFERS: 'overview',
  PURPOSE: 'purpose',
  SIGNATORY: 'signatory',
  WALLET: 'wallet',
  TERMS: 'terms',
  APPROVED: 'approved',
} as const;

interface CapitalWizardProps {
  basePath: string;
  onComplete: () => void;
  onCancel: () => void;
  onShowLoan: (id: string) => void;
}

/** Turns an offer into a loan. The answers aren't stored: a reload starts again and takes no loan. */
export function CapitalWizard({ basePath, onComplete, onCancel, onShowLoan }: CapitalWizardProps) {
  const { offersByAccount, legalEntitiesMap, isLoading, error, retry } = useCapitalOffersByAccount();
  const [chosenHolderId, setHolderId] = useState<string>();
  const [saved, setSaved] = useState<Partial<CapitalWizardValues>>({});
  const [loan, setLoan] = useState<Loan>();
  // Tells the prompt about unsaved changes that a navigation comes from the wizard itself. It is a
  // ref so that the new value counts at once, without a render.
  const isOwnMove = useRef(false);

  const holderIds = [...offersByAccount.keys()];
  // A single account holder is taken without asking. With two or more it stays undefined until one
  // is chosen, which leaves the borrower unset and the offers step not ready.
  const holderId = chosenHolderId ?? (holderIds.length === 1 ? holderIds[0] : undefined);
  const borrower = legalEntitiesMap.get(holderId ?? '');
  const offers = offersByAccount.get(holderId ?? '') ?? [];
  const { signatories, skipSignatory, ...signatoriesRead } = useCapitalSignatories(borrower?.id);
  // Derived on each render and not stored, so that the values follow the offers and signatories as
  // these load or change with the borrower.
  const values = getCapitalWizardValues({ saved, offers, signatories });
  const offer = findOfferById(offers, values.selectedOfferId);
  // Merges into the latest state, so two saves in the same tick don't overwrite each other.
  const save = (changes: Partial<CapitalWizardValues>) => setSaved((before) => ({ ...before, ...changes }));

  function chooseBorrower(id: string) {
    // Offers, signatories and wallets depend on the account holder.
    if (id !== holderId) setSaved({ loanIntend: saved.loanIntend });
    // Choosing the same holder again keeps all answers, as only a different id resets them above.
    setHolderId(id);
  }
  function showApproval(taken: Loan) {
    // Has to be set before the redirect. The loan is not in state until the next render, so the
    // prompt would still see unsaved answers and could hold the redirect up.
    isOwnMove.current = true;
    setLoan(taken);
    // Replaces the terms, so that Back never leads to an offer that has been accepted.
    redirectTo(`${basePath}/${STEPS.APPROVED}`);
  }

  const shared = { values, save };
  // The borrower step exists only with two or more holders, so with one the wizard starts at the
  // offers. Holders without a known legal entity are dropped from the choice.
  const asked: WizardModalStep[] = [
    ...(holderIds.length > 1
      ? [
          {
            id: STEPS.BORROWER,
            content: (
              <BorrowerStep
                borrowers={holderIds.flatMap((id) => legalEntitiesMap.get(id) ?? [])}
                selectedId={holderId}
                onSelect={chooseBorrower}
              />
            ),
          },
        ]
      : []),
    {
      id: STEPS.OFFERS,
      isReady: Boolean(borrower),
      content: <OffersStep {...shared} offers={offers} />,
    },
    { id: STEPS.PURPOSE, isReady: offer !== null, content: <PurposeStep {...shared} /> },
    {
      id: STEPS.SIGNATORY,
      isReady: values.loanIntend.length > 0,
      content: (
        <SignatoryStep
          {...shared}
          signatories={signatories}
          skipSignatory={skipSignatory}
          providerName={borrower?.legalName ?? ''}
          waiting={!signatories.length && { error: signatoriesRead.error, retry: signatoriesRead.retry }}
        />
      ),
    },
    {
      id: STEPS.WALLET,
      isReady: Boolean(values.selectedSignatoryId),
      content: <WalletStep {...shared} accountHolderId={holderId!} />,
    },
    {
      id: STEPS.TERMS,
      isReady: Boolean(values.destinationWalletId),
      content: offer && borrower && (
        <TermsStep offer={offer} borrower={borrower} values={values} onApproved={showApproval} />
      ),
    },
  ];
  // Appears twice in stepsNow: as the only step once there is a loan, and as a step that isn't
  // ready before that.
  const result = {
    id: STEPS.APPROVED,
    isResult: true,
    content: loan && <ApprovedStep loan={loan} onShowDetails={() => onShowLoan(loan.id)} />,
  };

  function stepsNow(): WizardModalStep[] {
    // Comes first so that the approval stays in place even if the offers are read again, fail or
    // run out after the loan was taken.
    if (loan) return [result];
    if (isLoading || error) return [];
    // The approval is listed but not ready, so its address belongs to the wizard without being
    // open to those who have no loan yet.
    if (holderIds.length) return [...asked, { ...result, isReady: false }];
    return [{ id: STEPS.OFFERS, isResult: true, content: <NoOffers /> }];
  }
  // Closing counts as completion after a loan was taken or when there are no account holders with
  // offers, and as cancelling otherwise. The prompt is active from the moment a purpose has been
  // given until there is a loan.
  return (
    <>
      <WizardModal
        title={__('Business loan')}
        basePath={basePath}
        steps={stepsNow()}
        waiting={(isLoading || Boolean(error)) && { error, retry }}
        onClose={loan || !holderIds.length ? onComplete : onCancel}
      />
      <UnsavedChangesPrompt
        promptWhen={!loan && values.loanIntend.length > 0}
        basePath={basePath}
        intentionalNavigationRef={isOwnMove}
      />
    </>
  );
}

const NoOffers = () => (
  <WizardStepFrame
    title={__('There’s no loan offer at the moment')}
    subtitle={__('When you get an offer, you’ll find it in your wallet.')}
  />
);
