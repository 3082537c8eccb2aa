/*
 * Has the terms of an offer written, shows them, collects a signature and asks for the loan. The
 * signature is tied to the document it was given for, and without a matching one nothing can be
 * sent. Accepting takes two requests in a fixed order: loans are set up for the borrower, then the
 * loan is requested with an idempotency key. A failure is shown in the step, which stays open for
 * another try; a loan is handed to onApproved.
 */
import { useState } from 'react';
import { AddSignatureModal } from '#src/clients/shared/AddSignatureModal.ts';
import type { Signature } from '#src/clients/shared/Signature.ts';
import { SignedBy } from '#src/clients/shared/SignatureDisplay.tsx';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { isRefusal } from '#src/core/graphql/writeKeys.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { SignatureIcon } from '#src/design-icons/SignatureIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  createTermsOfServiceDocument,
  type Loan,
  prepareAdyenCapitalFeature,
  readLoans,
  requestLoan,
} from './capitalData.ts';
import type { GrantOffer } from './loanOffers.ts';
import { LoanTerms } from './LoanTerms.tsx';
import { decodeTermsOfServiceDocument } from './termsOfService.ts';
import type { CapitalWizardValues } from './wizardValues.ts';

interface TermsStepProps {
  offer: GrantOffer;
  borrower: { id: string };
  values: CapitalWizardValues;
  onApproved: (loan: Loan) => void;
}

/**
 * Unreadable terms are thrown as an error, so the step shows them as a failed read and nobody can
 * sign what they can't see. The id comes from the answer, as the decoded content doesn't supply
 * the one needed for the request.
 */
async function writeTerms(input: { grantOfferId: string; signatoryLegalEntityId: string }) {
  const answer = await createTermsOfServiceDocument(input);
  const document = decodeTermsOfServiceDocument(answer);
  if (!document) throw new Error('The terms of the loan can’t be read.');
  return { id: answer.id, ...document };
}

const body = css({ padding: '300' });

/** What is lent and how it is paid back, to be signed. Only the signature makes a loan of it. */
export function TermsStep({ offer, borrower, values, onApproved }: TermsStepProps) {
  const { selectedSignatoryId: signatoryId, userName, loanIntend, destinationWalletId = '' } = values;
  // The document depends on both the offer and the signatory, so both are part of the input of the
  // read.
  const terms = useNewestRead({ grantOfferId: offer.id, signatoryLegalEntityId: signatoryId }, writeTerms);
  // Keeps the document's id beside the signature, so that it can be told later which terms were
  // signed.
  const [signed, setSigned] = useState<{ documentId: string; signature: Signature }>();
  const [problem, setProblem] = useState<string>();
  const [isAccepting, setAccepting] = useState(false);
  // Lets the key hook find out whether a loan has come into being since this step was opened. Any
  // loan created after openedAt counts, whichever offer it came from.
  const withKey = useIdempotencyKey<object>(async () =>
    (await readLoans()).some(({ createdAt }) => Date.parse(createdAt) > openedAt),
  );
  // Passed as a function, so the time is taken once on mounting and stays the same over later
  // renders.
  const [openedAt] = useState(Date.now);
  // A signature counts only for the terms now shown. If document d1 was signed and a retry brings
  // d2, the ids differ, the signature is dropped and the accept button is disabled again.
  const signature = signed?.documentId === terms.data?.id ? signed?.signature : undefined;

  /** Returns the loan, or the reason why there is none. */
  async function takeLoan({ presignId, hash, signatoryName }: Signature): Promise<Loan | string> {
    // This has to come first: if the set-up is declined, no loan is requested at all.
    const { success, error } = await prepareAdyenCapitalFeature(borrower.id, signatoryId);
    if (!success)
      return error ?? __('We couldn’t set up the loan, so no money was paid out. Please try again later.');
    // terms.data is present here, because accept goes on only with a signature, and there is none
    // without a matching document.
    const request = {
      termsOfServiceDocumentId: terms.data!.id,
      destinationWalletId,
      purposes: [...loanIntend],
      signature: { presignId, hash, signatoryName },
    };
    // The request goes in without its key, which is added only for sending.
    return withKey(request, (idempotencyKey) => requestLoan({ ...request, idempotencyKey }));
  }

  async function accept() {
    if (!signature || isAccepting) return;
    setAccepting(true);
    setProblem(undefined);
    try {
      const outcome = await takeLoan(signature);
      // On success isAccepting stays true, so the button remains pending until the parent moves
      // on.
      if (typeof outcome !== 'string') return onApproved(outcome);
      setProblem(outcome);
    } catch (error) {
      // A refusal is a definite no. After any other error, a lost answer for instance, the loan
      // may exist or not, so the message asks for another try under the idempotency key.
      setProblem(
        isRefusal(error)
          ? __('This offer is no longer valid, so no loan was taken out.')
          : __(
              'We don’t know yet whether the loan went through. Try again: you won’t take out a second loan.',
            ),
      );
    }
    setAccepting(false);
  }

  return (
    <>
      <WizardStepFrame
        title={terms.data?.title ?? __('Loan terms')}
        waiting={!terms.data && { error: terms.error, retry: terms.retry }}
        onSubmit={accept}
        isPending={isAccepting}
        goToNextButtonLabel={__('Accept loan')}
        nextButton={{ isDisabled: !signature }}
      >
        {terms.data && (
          <Card>
            <div className={body}>
              <LoanTerms sections={terms.data.sections} />
            </div>
          </Card>
        )}
        {signature && <SignedBy signature={signature} />}
        <div>
          <Button
            variant="secondary"
            icon={SignatureIcon}
            iconPosition="left"
            onAction={() => AddSignatureModal.navigateTo()}
          >
            {signature ? __('Sign again') : __('Sign the terms')}
          </Button>
        </div>
        {problem && <Callout variant="error" role="alert" description={problem} />}
      </WizardStepFrame>
      <AddSignatureModal.Route
        defaultName={userName}
        onSigned={(given) => setSigned({ documentId: terms.data!.id, signature: given })}
      />
    </>
  );
}
