/*
 * Shows the personal details form in a dialog that has its own address. EditAccountDetails binds
 * the form to the values it opened with, and AccountDetailsForm draws the fields and reads those
 * values back from the form's context. Saving is left to the updateDetails function passed in: if
 * it resolves, the dialog closes by returning to the personal details page, and if it rejects, the
 * dialog stays open.
 */
import { useState } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { ABOUT_MAX_LENGTH } from '#src/accounts/wire.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ACCOUNT_DETAILS_RULES } from './accountDetailsRules.ts';
import { type AccountDetails, readAccountDetails } from './profileUpdate.ts';

const Fields = FormBinding.of<AccountDetails>();

const names = css({
  display: 'grid',
  gap: '300',
  smalltablet: { gridTemplateColumns: '1fr 1fr', gap: '200' },
});

function AccountDetailsForm({ onClose }: { onClose: () => void }) {
  // checkNumber needs the values from before the edit, not the typed ones. Someone who had a
  // number must enter a full one, even after clearing the field. Someone who had none may leave it
  // empty or with only a prefix, but a number they have begun is checked in full.
  const { initialValues } = Fields.useFormContext();
  const { countryCode } = useOwnAccount();
  // Read once on opening, so the field to focus stays the same while the dialog is open. It is
  // null when the address names no field.
  const [wanted] = useState(() => new URLSearchParams(currentHistory().location.search).get('field'));
  // Gives a field its name and focuses it if the address asked for it: with `?field=about` only
  // the text area gets autoFocus. A null or unknown name matches none.
  const field = (name: keyof AccountDetails) => ({ name, autoFocus: name === wanted });
  // Codes are sent to this number, so it can be replaced but not removed.
  const checkNumber = (number: string) =>
    initialValues.mobileNumber || (number && !numberIsPrefix(number))
      ? formValidators.requiredPhoneNumber(__('Mobile number'))(number)
      : undefined;

  return (
    <FormDialog
      guardsChanges
      submitLabel={__('Save')}
      title={__('Edit personal details')}
      description={__('If you change your email or mobile number, we’ll ask you for a code.')}
      onClose={onClose}
    >
      <div className={names}>
        <div>
          <Fields.TextField
            {...field('firstName')}
            label={__('First name')}
            autoComplete="given-name"
            validate={ACCOUNT_DETAILS_RULES.firstName}
          />
        </div>
        <div>
          <Fields.TextField
            {...field('lastName')}
            label={__('Last name')}
            autoComplete="family-name"
            validate={ACCOUNT_DETAILS_RULES.lastName}
          />
        </div>
      </div>
      <Fields.EmailField {...field('email')} label={__('Email')} validate={ACCOUNT_DETAILS_RULES.email} />
      <Fields.PhoneNumberField
        {...field('mobileNumber')}
        label={__('Mobile number')}
        defaultCountry={countryCode ?? undefined}
        validate={checkNumber}
      />
      <Fields.TextArea {...field('about')} label={__('About you')} maxLength={ABOUT_MAX_LENGTH} />
    </FormDialog>
  );
}

interface EditAccountDetailsProps extends RoutedModalProps {
  /**
   * Used only on opening; later values of this prop are ignored.
   */
  initialValues: AccountDetails;
  /** The save shows its own failure, and rejects to keep the modal open. */
  updateDetails: (values: AccountDetails, form: FormHelpers<AccountDetails>) => Promise<unknown>;
}

// The `field` in the address is removed with the modal.
const closeModal = () => returnTo(ACCOUNT_ROUTES.PERSONAL_DETAILS);

function EditAccountDetails({ initialValues, updateDetails }: EditAccountDetailsProps) {
  // The page computes these values anew on each render. Keeping the first ones gives the form a
  // fixed starting point while the person types.
  const [opened] = useState(initialValues);
  // The second handler takes the rejection of updateDetails, which has dealt with the failure
  // already. As it is an argument of the same `then`, it runs instead of closeModal, and what was
  // typed remains.
  const submit = (values: AccountDetails, form: FormHelpers<AccountDetails>) =>
    updateDetails(values, form).then(closeModal, () => {});
  return (
    <FormBinding
      initialValues={opened}
      stored={{ read: readAccountDetails, tables: ['accounts'] }}
      onSubmit={submit}
    >
      <AccountDetailsForm onClose={closeModal} />
    </FormBinding>
  );
}

/**
 * The page builds its edit link from this object's urlPartial and doesn't repeat the word there.
 */
export const EditAccountDetailsModal = createModalRoute(EditAccountDetails, 'edit');
