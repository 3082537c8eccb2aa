/*
 * Wizard step in which a business enters the bank account its card payments are paid out to. The
 * outer component loads the current account and the banks into the store, and only then mounts the
 * form, which reads both through selectors. Saving goes through the second factor, then to
 * replacePayoutAccount, and on success moves the wizard on. Refusals end up at the fields or in a
 * toast.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { useStepUpAuth } from '#src/accounts/two-factor/StepUpAuthContext.tsx';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { useSetupModeStepSubmit } from '#src/payment-processing/enable-payment-processing/setupModes.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { WizardFlowContext } from '#src/shared-ui/wizard/WizardFlowContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { getBankAccountInitialValues, handleBankAccountSubmitError } from './bankAccountForm.ts';
import { payoutAccountSelectors, readPayoutAccount, replacePayoutAccount } from './payoutAccounts.ts';

/**
 * Field names do double duty: they are the attributes sent to the server, and
 * handleBankAccountSubmitError finds a refused field by the same name. A field renamed here alone
 * would lose its error messages.
 */
const Fields = FormBinding.of<BankAccount>();

/** The account that Checkout.com pays out to: the first, or the one that takes its place. */
export default function BankAccountFormContainer({ mode }: { mode: string }) {
  // Once the provider is set up, this step changes an existing account instead of adding the
  // first. That affects the texts only, as the request is the same.
  const isReplacing = useSelector(providerSelectors.isQuorvelPaySetUp);
  const { loading, error, retry } = useLoadOnMount(readPayoutAccount);
  const title = isReplacing ? __('Change your payout account') : __('Where should your money go?');
  // The form must not mount earlier, as its initial values are taken from the store. Mounted
  // before the account had arrived, it would be handed empty ones. A failed load shows in the same
  // frame, with a way to try again.
  if (loading || error) return <WizardStepFrame title={title} waiting={{ error, retry }} />;
  return <BankAccountForm mode={mode} title={title} isReplacing={isReplacing} />;
}

interface BankAccountFormProps {
  mode: string;
  title: string;
  isReplacing: boolean;
}

function BankAccountForm({ mode, title, isReplacing }: BankAccountFormProps) {
  const bankAccount = useSelector(payoutAccountSelectors.getPayoutAccount);
  const banks = useSelector(payoutAccountSelectors.getBanks);
  // A step before this one may already have confirmed the second factor. Its token is then at hand
  // for the save.
  const { twoFactorRunToken, isSessionActive, clearSession } = useStepUpAuth();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();
  // Outside a wizard there is no flow, and the prompt about unsaved changes gets no base path.
  const flow = use(WizardFlowContext);
  const { submitButtonLabel, onSuccess } = useSetupModeStepSubmit(mode);

  async function save(account: BankAccount, form: FormHelpers<BankAccount>) {
    try {
      // The request is passed as a function, so that withTwoFactor can run it with the token it
      // settles on. A token from an active session is offered to it; otherwise it gets undefined.
      // replacePayoutAccount resolves without a value, so isSaved tells what became of the
      // confirmation and isn't an answer from the server.
      const isSaved = await withTwoFactor(
        (runToken) => replacePayoutAccount(account, runToken),
        isSessionActive ? twoFactorRunToken! : undefined,
      );
      // One confirmation by second factor allows only one request.
      clearSession();
      // Nothing was saved and nothing failed, so the form stays as it is: no toast, and the wizard
      // doesn't move on.
      if (!isSaved) return;
      toastService.addSuccessToast(__('Payout account saved.'));
      onSuccess();
    } catch (error) {
      // The error ends here and isn't thrown again. The handler puts it at the fields it names or
      // shows a toast, and the entered values stay for another try.
      handleBankAccountSubmitError(error, form);
    }
  }

  // requiredText is called with a message and returns a check, while accountNumber is itself the
  // check and is passed on uncalled.
  const { requiredText, accountNumber } = formValidators;
  return (
    <FormBinding initialValues={getBankAccountInitialValues({ bankAccount })} onSubmit={save}>
      <UnsavedFormPrompt basePath={flow?.basePath} />
      <WizardFormStep
        title={title}
        subtitle={
          isReplacing
            ? __(
                'Your next payout will go to the new account. We’ll ask you for a code before we change anything.',
              )
            : __('Your card payments are paid out to this account.')
        }
        goToNextButtonLabel={submitButtonLabel}
      >
        <Fields.TextField
          name="accountHolderName"
          label={__('Account holder')}
          description={__('As it appears on the bank statement')}
          autoComplete="name"
          validate={requiredText(__('Enter the account holder'))}
        />
        <Fields.TextField
          name="accountHolderAddress"
          label={__('Address of the account holder')}
          autoComplete="street-address"
          validate={requiredText(__('Enter the address'))}
        />
        <Fields.TextField
          name="accountHolderCity"
          label={__('City')}
          autoComplete="address-level2"
          validate={requiredText(__('Enter the city'))}
        />
        <Fields.Select
          name="bankCode"
          label={__('Bank')}
          placeholder={__('Choose a bank')}
          validate={requiredText(__('Choose a bank'))}
        >
          {banks.map(({ id, name }) => (
            <Fields.Select.Option key={id} value={id}>
              {name}
            </Fields.Select.Option>
          ))}
        </Fields.Select>
        <Fields.TextField
          name="bankAccountNumber"
          label={__('Account number or IBAN')}
          inputDir="ltr"
          autoComplete="off"
          validate={[requiredText(__('Enter the account number')), accountNumber]}
        />
      </WizardFormStep>
      {twoFactorDialog}
    </FormBinding>
  );
}
