/*
 * Renders the password field for two cases, told apart by the identity in `signUpStore`. With an
 * identity, the person enters an existing password, which just has to be filled in. Without one,
 * the field takes a new password and applies the full rules. The fields need a `FormBinding`
 * around them, and the caller supplies the buttons.
 */
import type { ReactNode } from 'react';
import { useStore } from 'zustand';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { getUserAccountIdentity, signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { __ } from '#src/accounts/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * The surrounding `FormBinding` takes these as its initial values, and the form's value type is
 * derived from them. The key must match the field's `name`.
 */
export const passwordInitialValues = { password: '' };

const Fields = FormBinding.of<typeof passwordInitialValues>();

/**
 * Passes `validate` on unchanged and renames `isMet` to `isValid` in each rule for the password
 * field.
 */
export function rulesOfNewPassword() {
  const { validate, validators } = formValidators.password({ required: true });
  return { validate, validators: validators.map(({ label, isMet }) => ({ label, isValid: isMet })) };
}

/** An existing password only has to be filled in: it may be older than the current rules. */
export function PasswordFormFields({ actionsButtons }: { actionsButtons: ReactNode }) {
  const identity = useStore(signUpStore, getUserAccountIdentity);
  return (
    <FormBinding.Form fullWidth className={formRows}>
      {/* Tells a password manager which account this password belongs to. */}
      {identity && <input hidden readOnly name="username" autoComplete="username" value={identity.email} />}
      <Fields.PasswordField
        name="password"
        label={__('Password')}
        placeholder={__('Enter your password')}
        autoComplete={identity ? 'current-password' : 'new-password'}
        enterKeyHint="go"
        {...ONLY_FIELD}
        qaType="password-input"
        {...(identity ? { validate: formValidators.isNotEmpty(__('Password')) } : rulesOfNewPassword())}
      />
      {actionsButtons}
    </FormBinding.Form>
  );
}
