/*
 * Asks a person for the bank account their own wallets are paid out to. Saving runs through the
 * second factor, then shows a toast and calls onSaved. The dialog doesn't close itself after that,
 * so whoever shows it decides what comes next. It can be placed directly or opened through its
 * modal route.
 */
import { useSelector } from 'react-redux';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { handleBankAccountSubmitError } from '#src/payment-processing/payout-account/bankAccountForm.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useMerchantRequestScope } from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type OwnBankAccount, saveOwnBankAccount } from './payoutsApi.ts';

/**
 * The names match the server's attributes, by which a refusal finds its field.
 */
const Fields = FormBinding.of<OwnBankAccount>();

interface OwnBankAccountDialogProps {
  submitLabel?: string;
  /**
   * May return a promise, which save waits for.
   */
  onSaved: () => unknown;
  onClose: () => void;
}

/** Where a person's own wallets are paid out to. */
export function OwnBankAccountDialog({
  submitLabel = __('Save'),
  onSaved,
  onClose,
}: OwnBankAccountDialogProps) {
  // The profile may not be there, in which case the holder's name starts empty.
  const person = useSelector(userAccountSelectors.getUserAccountProfile);
  const scope = useMerchantRequestScope();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();

  async function save(account: OwnBankAccount, form: FormHelpers<OwnBankAccount>) {
    try {
      // A falsy result means the request didn't go through, though nothing was thrown. The dialog
      // then stays open with what was typed, and onSaved isn't called.
      if (!(await withTwoFactor((runToken) => saveOwnBankAccount(account, runToken, scope)))) return;
      toastService.addSuccessToast(__('Bank account saved.'));
      // Awaited, so that save is over only when the caller's own work is, such as reading the
      // payout details again.
      await onSaved();
    } catch (error) {
      // The same handler as for the business's account: the field names they share make its
      // messages land here too.
      handleBankAccountSubmitError(error, form);
    }
  }

  const { requiredText, accountNumber } = formValidators;
  return (
    <FormBinding<OwnBankAccount>
      initialValues={{ accountHolderName: person ? fullNameOf(person) : '', bankAccountNumber: '' }}
      onSubmit={save}
    >
      <FormDialog
        title={__('Your bank account')}
        description={__('Money from your wallet is paid out to this account.')}
        submitLabel={submitLabel}
        onClose={onClose}
      >
        <Fields.TextField
          name="accountHolderName"
          label={__('Account holder')}
          autoComplete="name"
          validate={requiredText(__('Enter the account holder'))}
        />
        <Fields.TextField
          name="bankAccountNumber"
          label={__('Account number or IBAN')}
          inputDir="ltr"
          autoComplete="off"
          validate={[requiredText(__('Enter the account number')), accountNumber]}
        />
      </FormDialog>
      {twoFactorDialog}
    </FormBinding>
  );
}

interface ModalProps extends RoutedModalProps {
  onSaved: () => unknown;
}

export const OwnBankAccountModal = createModalRoute(
  ({ closeModal, onSaved }: ModalProps) => (
    <OwnBankAccountDialog
      onSaved={() => {
        // Closing is up to this wrapper, since the dialog leaves it to its caller. The result of
        // onSaved is returned, not dropped, so that save can wait for it.
        closeModal();
        return onSaved();
      }}
      onClose={closeModal}
    />
  ),
  'bank-account',
);
