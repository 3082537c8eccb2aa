/*
 * Lets a person choose whether a transfer needs a password besides the verification code. The
 * outer component reads the setting of the first wallet and provides the context that holds the
 * password; the inner form shows the choice and saves it. After a save, the setting is read again
 * and comes down as a prop, which becomes the form's new starting point. The password field
 * appears only when the requirement is being switched off.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { PasswordField } from '#src/design-system/fields/PasswordField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import {
  useMerchantRequestScope,
  useWalletDrawerContext,
} from '#src/payment-processing/wallet/WalletDrawerContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { TransferPasswordProvider, useTransferPassword } from './TransferPasswordContext.tsx';
import { readRequiresPassword, saveRequiresPassword } from './transfersApi.ts';

const form = css({ display: 'grid', gap: '250', padding: '250', justifyItems: 'start' });

/** Whether a transfer needs the sender's password. */
export default function TransferAuthorisationSettings() {
  const { wallets } = useWalletDrawerContext();
  const scope = useMerchantRequestScope();
  // Without a wallet there is nothing to read, and the skeleton stays.
  const walletId = wallets[0]?.id;
  const { data, error, retry, reload } = useNewestRead(walletId ? { walletId, scope } : undefined, (asked) =>
    readRequiresPassword(asked.walletId, asked.scope),
  );
  // The comparison is with undefined because false is a real answer: no password is needed. An
  // error replaces the form only while no setting is loaded.
  if (data === undefined || !walletId)
    return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={180} />;

  // The provider has to be outside the form, because the form calls useTransferPassword while it
  // renders.
  return (
    <TransferPasswordProvider>
      <TransferAuthorisationForm
        walletTransferSettingsRequirePasswordEnabled={data}
        handleSubmit={async (enabled, password) => {
          await saveRequiresPassword({ walletId, enabled, password }, scope);
          await reload();
        }}
      />
    </TransferPasswordProvider>
  );
}

interface TransferAuthorisationFormProps {
  walletTransferSettingsRequirePasswordEnabled: boolean;
  /**
   * Must reject when saving fails: the form tells a wrong password from other failures by the
   * error, and takes a resolved promise for success.
   */
  handleSubmit: (isRequired: boolean, password: string | null) => Promise<unknown>;
}

interface Values {
  /**
   * Text, because the radio options carry text; save turns it into a boolean.
   */
  transferAuthorisation: 'true' | 'false';
}

const Fields = FormBinding.of<Values>();

export function TransferAuthorisationForm({
  walletTransferSettingsRequirePasswordEnabled: isRequired,
  handleSubmit,
}: TransferAuthorisationFormProps) {
  const employeeEmail = useSelector(userAccountSelectors.getUserAccountProfile)?.email;
  const { getPassword, setPassword, clearPassword } = useTransferPassword();
  const [isPasswordWrong, setPasswordWrong] = useState(false);

  // Takes the password out of the context before the request starts, so it serves one save only.
  // The success message waits for handleSubmit, which includes reading the setting again.
  async function save({ transferAuthorisation }: Values, { setErrors }: FormHelpers<Values>) {
    const password = getPassword();
    clearPassword();
    try {
      await handleSubmit(transferAuthorisation === 'true', password);
      toastService.addSuccessToast(__('Transfer authorization saved'));
    } catch (error) {
      // A wrong password is shown at its field, while other failures become an error of the whole
      // form.
      if (hasApiErrorCode(error, SIGN_IN_ERRORS.WRONG_PASSWORD)) return setPasswordWrong(true);
      setErrors({ _error: __('Your choice couldn’t be saved. Please try again.') });
    }
  }
  // The initial value follows the saved setting. If that is true and the person picks false, the
  // form is dirty, so Save is enabled and the password field appears. After the save isRequired is
  // false, the choice matches the setting again, and the field goes away.
  return (
    <FormBinding<Values>
      enableReinitialize
      initialValues={{ transferAuthorisation: isRequired ? 'true' : 'false' }}
      onSubmit={save}
    >
      {({ values, dirty }) => (
        <Card>
          <FormBinding.Form className={form} name="select-transfer-authorisation">
            <Text as="h3" font="header-xs-semibold">
              {__('Transfer authorization')}
            </Text>
            <Fields.RadioMultipleField
              name="transferAuthorisation"
              label={__('What’s needed to approve a transfer?')}
              options={[
                { value: 'true', label: __('Password and verification code') },
                { value: 'false', label: __('Verification code only') },
              ]}
            />
            {isRequired && values.transferAuthorisation === 'false' && (
              <PasswordField
                key={String(isPasswordWrong)}
                label={__('Password for %{email}', { email: employeeEmail ?? '' })}
                autoComplete="current-password"
                onChange={({ target }) => setPassword(target.value)}
                error={isPasswordWrong && __('This password is incorrect')}
              />
            )}
            <FormBinding.FormError />
            <FormSubmitButton isDisabled={!dirty}>{__('Save')}</FormSubmitButton>
          </FormBinding.Form>
        </Card>
      )}
    </FormBinding>
  );
}
