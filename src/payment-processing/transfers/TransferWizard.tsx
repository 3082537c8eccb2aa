/*
 * Runs a transfer from the choice of wallet to the result, as a wizard inside one form whose
 * values the steps share. The steps are worked out at each render from the sources, the recipients
 * of the chosen wallet and the form's values, and questions with a single possible answer are left
 * out. Submitting the form calls a function that a component within the wizard has put into a ref,
 * since the wizard's context doesn't reach up to the form. Once the money is sent, only the result
 * remains.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { AuthorisationStep } from './AuthorisationStep.tsx';
import { RecipientStep, RecipientTypeStep, SourceStep, useRecipients } from './accountSteps.tsx';
import { AmountStep, CompletedStep, ReviewStep } from './transferScreens.tsx';
import { TransferPasswordProvider } from './TransferPasswordContext.tsx';
import { TRANSFER_WIZARD_STEPS as STEP } from './transferSteps.ts';
import type { TransferValues } from './transferValues.ts';

const Fields = FormBinding.of<TransferValues>();

interface TransferWizardProps {
  basePath: string;
  /** The wallets from which the person may send. */
  sources: readonly Wallet[];
  /** The wallet that is open. */
  walletId: string | undefined;
  onClose: () => void;
}

/** Sends money to another wallet. The answers aren't stored: a reload starts again and sends nothing. */
export function TransferWizard({ walletId, ...props }: TransferWizardProps) {
  // Filled by `GoOn` while the wizard shows a step. As long as it is null, submitting does
  // nothing.
  const goOn = useRef<() => void>(null);
  const [first = null, second] = props.sources;
  // The open wallet wins. Without a match, a single source is taken, while several leave the
  // choice open: with sources A and B, walletId B gives B and an unknown id gives null; with A
  // alone, it gives A.
  const from = props.sources.find(({ id }) => id === walletId) ?? (second ? null : first);
  const initialValues: TransferValues = { from, toType: '', to: null, amount: '' };
  return (
    <TransferPasswordProvider>
      <FormBinding initialValues={initialValues} onSubmit={() => goOn.current?.()}>
        <Steps {...props} goOn={goOn} />
      </FormBinding>
    </TransferPasswordProvider>
  );
}

/** Makes the form's "Continue" move the wizard, which is inside the form. */
function GoOn({ ref }: { ref: Ref<() => void> }) {
  const { goToNext } = useWizardContext();
  // The handle is the function itself, so the ref's current value can be called directly. It is
  // replaced when `goToNext` changes, so that a submit doesn't use an outdated one.
  useImperativeHandle(ref, () => goToNext, [goToNext]);
  return null;
}

type StepsProps = Omit<TransferWizardProps, 'walletId'> & { goOn: Ref<() => void> };

function Steps({ basePath, sources, onClose, goOn }: StepsProps) {
  const { values, errors, resetForm } = Fields.useFormContext();
  const [problem, setProblem] = useState<string>();
  const [isSent, setSent] = useState(false);
  const { from, to, toType, amount } = values;
  const known = useRecipients();
  const [first, second] = known.recipients;
  const only = second ? undefined : first;
  // Nobody has to choose the only recipient, nor is asked about unsaved changes because of them.
  const chooseOnly = useEffectEvent(() => {
    if (only) resetForm({ values: { ...values, toType: only.type, to: only } });
  });
  // Depends on the id alone, so that typing an amount doesn't reset the form. The effect event
  // still sees the newest values.
  useEffect(() => chooseOnly(), [only?.id]);
  // Empty text counts as 0 and text that isn't a number as NaN, so neither is more than 0.
  const isComplete = Boolean(to) && Number(amount) > 0 && !errors.amount;

  function showSent() {
    setSent(true);
    // Replaces the review, so that going back never sends again.
    redirectTo(`${basePath}/${STEP.TRANSFER_COMPLETED}`);
  }
  const completed = { id: STEP.TRANSFER_COMPLETED, isResult: true, content: <CompletedStep /> };
  // While the recipients are being read there are no types, so both recipient steps are listed. A
  // single recipient removes both. Several of one type remove only the second, because the type
  // step then lists them itself.
  const steps = [
    ...(sources.length > 1
      ? [
          {
            id: STEP.SELECT_ACCOUNT_FROM_STEP,
            content: (
              <SourceStep
                sources={sources}
                isReadingRecipients={Boolean(known.waiting && !known.waiting.error)}
              />
            ),
          },
        ]
      : []),
    ...(only
      ? []
      : [
          {
            id: STEP.SELECT_ACCOUNT_TO_TYPE_STEP,
            isReady: Boolean(from),
            content: <RecipientTypeStep {...known} />,
          },
        ]),
    ...(known.types.length === 1
      ? []
      : [
          {
            id: STEP.SELECT_ACCOUNT_TO_STEP,
            isReady: Boolean(toType),
            content: <RecipientStep {...known} type={toType} />,
          },
        ]),
    { id: STEP.SEND_MONEY, isReady: Boolean(to), content: <AmountStep /> },
    {
      id: STEP.REVIEW_TRANSFER,
      isReady: isComplete,
      content: <ReviewStep problem={problem} onGoOn={() => setProblem(undefined)} />,
    },
    {
      id: STEP.TWO_FACTOR_AUTH,
      isReady: isComplete,
      isAside: true,
      content: <AuthorisationStep onSent={showSent} onProblem={setProblem} />,
    },
    { ...completed, isReady: false },
  ];
  return (
    <>
      <WizardModal
        title={__('Transfer')}
        basePath={basePath}
        steps={isSent ? [completed] : steps}
        onClose={onClose}
      >
        {(step) => (
          <>
            {step}
            <GoOn ref={goOn} />
          </>
        )}
      </WizardModal>
      {!isSent && <UnsavedFormPrompt basePath={basePath} />}
    </>
  );
}
