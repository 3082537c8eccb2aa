/*
 * Shows one step of the bank account set-up in one of two forms, depending on whether the legal
 * entity in the verification context has an account that passes isConnected. If it has, the step
 * shows that account and lets it be deleted; if not, it asks whether to sign in to the bank or to
 * type the details. Deleting the account writes a shorter list back to the context, which is what
 * can bring the question back. Signing in leaves the app for another address, while the manual
 * choice submits the surrounding form, so the step needs both a verification context and a form
 * context above it.
 */
import { useState } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { VerificationScreen } from '#src/payment-processing/verification/VerificationScreen.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { getFieldValue, type LegalEntityBankAccount } from '#src/settings/shared/legalEntities.ts';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { formatSortCode } from '#src/settings/shared/sortCode.ts';
import { accountNumberOf, BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { WizardOptionsMenu } from '#src/payment-processing/verification/WizardOptionsMenu.tsx';
import { isConnected } from './isConnected.ts';
import { useDeleteBankAccount, useInitializeInstantBankVerification } from './bankAccounts.ts';

const { SORT_CODE } = BANK_ACCOUNT_FIELD_KEYS;

/** The account that the bank has named, or the choice of how to name one. */
export function BankAccountMethodStep() {
  // The last match in the list wins. If two accounts pass isConnected, the later one is shown, and
  // deleting it brings up the earlier one instead of the question.
  const connected = useVerification().legalEntity.bankAccounts.findLast(isConnected);
  return connected ? <ConnectedAccount account={connected} /> : <ChooseMethod />;
}

function ConnectedAccount({ account }: { account: LegalEntityBankAccount }) {
  const { legalEntity, setLegalEntity } = useVerification();
  const { deleteBankAccount } = useDeleteBankAccount();
  const valueOf = (key: string) => getFieldValue({ values: account.fields, key });
  // Takes the end of the number: 12345678 gives 5678, and a number of four digits or fewer is
  // shown whole.
  const digits = accountNumberOf(account).slice(-4);

  async function remove() {
    // The deletion has to succeed first. If it rejects, the lines below are skipped, the account
    // stays in the context's list, and the rejection passes on to confirmDeletion, which has a
    // text for that case.
    await deleteBankAccount(account.id);
    const bankAccounts = legalEntity.bankAccounts.filter(({ id }) => id !== account.id);
    // Replaces only the list of accounts and keeps the entity's other fields. Once the account is
    // gone from the context, BankAccountMethodStep looks for a connected one again, so the view
    // changes without any navigation.
    setLegalEntity({ ...legalEntity, bankAccounts });
  }
  return (
    <VerificationScreen
      name="bank-account-method"
      title={__('Your bank account is connected')}
      subtitle={__('Your bank has confirmed that the account is yours.')}
    >
      <SettingsList label={__('Bank account')}>
        <SettingsList.Item
          title={__('Account ending in %{digits}', { digits })}
          description={formatSortCode(valueOf(SORT_CODE))}
          prefix={<IconThumbnail icon={BankIcon} variant="neutral" />}
          onDelete={() =>
            confirmDeletion({
              title: __('Use another account?'),
              content: __('This account will be removed. You can then add another one.'),
              onDelete: remove,
              done: __('Bank account removed'),
              failed: __('The account couldn’t be removed. Please try again.'),
            })
          }
        />
      </SettingsList>
    </VerificationScreen>
  );
}

type Method = 'connect' | 'manual';

function ChooseMethod() {
  const { legalEntity, goBack, saveAndExit } = useVerification();
  const { submitForm, isSubmitting } = FormBinding.useFormContext();
  const { initializeInstantBankVerificationProcess } = useInitializeInstantBankVerification();
  const isSafetyExplained = useFlag('TALMOR_BANK_ACCOUNT_METHOD_SECURITY_IMPROVEMENTS');
  // Preselects whichever choice is at the top: connecting with the flag on, manual entry with it
  // off. The flag counts here only on the first render; if it changed later, the order would
  // change but the selected method would stay.
  const [method, setMethod] = useState<Method>(isSafetyExplained ? 'connect' : 'manual');

  async function connect() {
    // Read at the moment of the click, so the return path is the step the user is on now, query
    // included: /a with ?b=1 is sent as /a?b=1.
    const { pathname, search } = currentHistory().location;
    try {
      const { started } = await initializeInstantBankVerificationProcess({
        legalEntityId: legalEntity.id,
        returnPath: pathname + search,
      });
      // A full page load and not a route change, so whatever this page holds in memory is lost.
      // That is why the return path has to be sent along beforehand.
      location.assign(started.redirectUrl);
    } catch (error) {
      // The failure ends here and isn't thrown on. The user stays on this step with the choice
      // still selected, and can try again or switch to manual entry.
      reportAndToastError(
        error,
        __('Your bank can’t be reached. Please try again, or enter the details manually.'),
      );
    }
  }
  // Written in the order used when the flag is on; otherwise a reversed copy is rendered. The
  // items sit in an array, so React needs the keys to tell them apart when the order changes.
  const choices = [
    <ChoiceListRadio.Item
      key="connect"
      value="connect"
      label={__('Connect to your bank')}
      description={__('Sign in to your bank. It only takes a minute, and you don’t need any documents.')}
      qaType="connect-to-your-bank"
    />,
    <ChoiceListRadio.Item
      key="manual"
      value="manual"
      label={__('Enter the details manually')}
      description={__('You’ll need a bank statement or a letter from the bank.')}
      qaType="manual-bank-details"
    />,
  ];
  return (
    <WizardStepFrame
      title={
        <span {...getQaProps('bank-account-method-title')}>
          {__('How do you want to add your bank account?')}
        </span>
      }
      onBack={goBack}
      options={<WizardOptionsMenu handleSave={saveAndExit} />}
      onSubmit={() => (method === 'connect' ? connect() : submitForm())}
      isPending={isSubmitting}
      nextButton={{ qaType: 'bank-account-method-next-button' }}
    >
      <ChoiceListRadio<Method> label={__('Bank account')} isLabelHidden value={method} onChange={setMethod}>
        {isSafetyExplained ? choices : choices.toReversed()}
      </ChoiceListRadio>
      {isSafetyExplained && (
        <Callout
          icon={LockIcon}
          description={__('Quorvel never sees your password, and can’t move money out of your account.')}
        />
      )}
    </WizardStepFrame>
  );
}
