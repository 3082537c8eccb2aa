/*
 * Leads a person through deleting their account: reason, consequences, confirmation and a last
 * page once it is done. DeleteAccountRoute provides the wizard context that the components below
 * it read. DeleteAccountPage holds one form around the steps, so answers last from step to step,
 * and its submit handler either moves on, deletes or signs out. DeleteAccountStep compares the
 * step in the address with what the answers allow and renders the furthest one permitted. Only
 * isDeleted opens the last page, whatever the address says.
 */
import { useState } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { signOut } from '#src/accounts/session/session.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import {
  AccountWizardModal,
  AccountWizardStep,
  useDueStep,
  WizardNextButton,
} from '#src/accounts/user-account/accountWizard.tsx';
import { AccountClosingSupportLink } from '#src/accounts/user-account/supportLinks.tsx';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { readDependents } from '#src/shared-ui/dependents/dependents.ts';
import { DependentsList } from '#src/shared-ui/dependents/DependentsList.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { DELETE_ACCOUNT_CONSEQUENCES, deleteAccount, toDeletionErrors } from './deleteAccount.ts';
import {
  DeleteAccountConsequences,
  DeleteAccountHeaderActions,
  DeleteAccountReasonSelection,
} from './deleteAccountControls.tsx';

const Fields = FormBinding.of<Answers>();

/**
 * DeleteAccountStep refers to these by position, 0 to 3, so a change of order has to be made there
 * too.
 */
const STEPS = ['reason', 'consequences', 'confirmation', 'deleted'] as const;
/**
 * The cast is needed because Answers is derived from this value: a bare empty array would give a
 * list that accepts no texts.
 */
const NO_ANSWERS = { reason: '', description: '', accepted: [] as string[], email: '', password: '' };
type Answers = typeof NO_ANSWERS;

const close = () => navigateBack(ACCOUNT_ROUTES.SECURITY, { strict: true });

/** The wizard covers the whole application. */
export default function DeleteAccountRoute() {
  return (
    <Wizard basePath={ACCOUNT_ROUTES.DELETE_ACCOUNT} order={STEPS}>
      <DeleteAccountPage />
    </Wizard>
  );
}

function DeleteAccountPage() {
  const { currentStepId, goToNext } = useWizardContext();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();
  const [isDeleted, setDeleted] = useState(false);

  async function submit(answers: Answers, { setErrors, setTouched }: FormHelpers<Answers>) {
    // Checked first: after the deletion the same form's button reads "Done", and submitting must
    // not delete again.
    if (isDeleted) return signOut();
    // The touched marks are cleared before moving on, so the fields of the next step don't start
    // out as already visited.
    if (currentStepId !== 'confirmation') return setTouched({}, false).then(goToNext);
    try {
      // The deletion runs inside withTwoFactor, which supplies the token for it. The last page
      // appears only if the result is true; otherwise the person stays on the confirmation.
      setDeleted(
        await withTwoFactor((twoFactorRunToken) => deleteAccount({ ...answers, twoFactorRunToken })),
      );
    } catch (error) {
      // The errors go into the form, so the answers are kept and the person can try again.
      setErrors(toDeletionErrors(error));
    }
  }

  return (
    <AccountWizardModal title={__('Delete account')} onClose={isDeleted ? signOut : close}>
      <FormBinding initialValues={NO_ANSWERS} onSubmit={submit}>
        <DeleteAccountStep isFinal={isDeleted} />
      </FormBinding>
      {twoFactorDialog}
    </AccountWizardModal>
  );
}

function DeleteAccountStep({ isFinal }: { isFinal: boolean }) {
  const { currentStepIndex, goToPrevious } = useWizardContext();
  const { reason, accepted } = Fields.useFormContext().values;
  const { passwordSetByUser } = useOwnAccount();
  const isMobile = useIsMobile();
  // The furthest step the answers permit: 0 without a reason, 1 until each consequence is
  // accepted, then 2. If the address asks for the confirmation, a reason is given but nothing is
  // accepted, index is min(2, 1) = 1 and the consequences are shown.
  const furthest = !reason ? 0 : accepted.length < DELETE_ACCOUNT_CONSEQUENCES.length ? 1 : 2;
  const index = isFinal ? 3 : Math.min(currentStepIndex ?? 0, furthest);
  const step = STEPS[index];
  // Passes on a path only if the address names another step than the one shown. After the
  // deletion, for instance, the address is still at 2 while index is 3, so the path of 'deleted'
  // is due. An address without a known step gives null and asks for nothing.
  useDueStep(
    currentStepIndex === null || currentStepIndex === index
      ? undefined
      : `${ACCOUNT_ROUTES.DELETE_ACCOUNT}/${step}`,
  );

  const buttons =
    step === 'confirmation' ? (
      <WizardNextButton variant="destructive">{__('Delete account')}</WizardNextButton>
    ) : (
      <WizardNextButton>{isFinal ? __('Done') : __('Continue')}</WizardNextButton>
    );
  // Shared by the four pages. The last one isn't counted, so the reason is step 1 of 3 and the
  // confirmation 3 of 3. Going back is possible neither from the first step nor after the
  // deletion. The frame itself gets the buttons only on mobile; the header actions get them in
  // both layouts.
  const frame = {
    progress: { currentStep: isFinal ? 0 : index + 1, totalSteps: STEPS.length - 1 },
    onBack: index > 0 && !isFinal ? goToPrevious : undefined,
    flowName: __('Delete account'),
    options: (
      <DeleteAccountHeaderActions isMobile={isMobile} isFinal={isFinal} buttons={buttons} onClose={close} />
    ),
    buttons: isMobile && buttons,
  };

  switch (step) {
    case 'reason':
      return (
        <AccountWizardStep {...frame} title={__('Why do you want to delete your account?')}>
          <DeleteAccountReasonSelection<Answers>
            name="reason"
            noteFieldName="description"
            label={__('Reason')}
          />
        </AccountWizardStep>
      );
    case 'consequences':
      return (
        <AccountWizardStep
          {...frame}
          title={__('What you’ll lose')}
          subtitle={__('Once the account is deleted, it can’t be restored.')}
        >
          <Consequences />
        </AccountWizardStep>
      );
    case 'confirmation':
      // Accounts whose password wasn't set by the person aren't asked for one, because they
      // couldn't know it.
      return (
        <AccountWizardStep
          {...frame}
          title={__('Confirm deletion')}
          subtitle={__('Next, we’ll ask you for a code.')}
        >
          <Fields.EmailField
            name="email"
            label={__('Your account email')}
            validate={[formValidators.required(), formValidators.email]}
          />
          {passwordSetByUser && (
            <Fields.PasswordField
              name="password"
              label={__('Password')}
              autoComplete="current-password"
              validate={formValidators.required()}
            />
          )}
        </AccountWizardStep>
      );
    // Reached only with isFinal, since index stays at 2 or below before that.
    default:
      return (
        <AccountWizardStep
          {...frame}
          isSuccess
          title={__('Your account has been deleted')}
          subtitle={html__(
            'Thank you for using Quorvel. If you have any questions, email <emailaddress />',
            {},
            {
              emailaddress: () => <AccountClosingSupportLink />,
            },
          )}
        />
      );
  }
}

/** Names the appointments and the money that the person leaves behind, at every business where they work. */
function Consequences() {
  const { data, error, retry } = useNewestRead({ kind: 'own-account' as const, ids: [] }, readDependents);
  // An error counts only while there is nothing to show; with data at hand, the list stays
  // visible. The checkboxes come only after the data, so nobody can accept the consequences before
  // seeing what is affected.
  if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
  if (!data) return <Skeleton width="100%" height={42} />;
  return (
    <>
      <DependentsList dependents={data} />
      <DeleteAccountConsequences<Answers> name="accepted" label={__('What you’ll lose')} />
    </>
  );
}
