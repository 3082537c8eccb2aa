/*
 * Asks a client to prove who they are before a form with saved answers opens. It has two steps: a
 * button that sends a code by email, then a field in which the code is entered. Both requests
 * carry the same link, which identifies the form and the client's access to it. When the code is
 * accepted, control goes back to the caller through `onOpen`.
 */
import { useState } from 'react';
import { describeFailure, firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import {
  codeProblemText,
  SubmitWhenComplete,
  VerificationCodeField,
} from '#src/accounts/two-factor/VerificationCodeField.tsx';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { fieldColumn, wrappingRow } from '#src/clients/shared/clientLayout.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { FormScreen } from './FormScreen.tsx';
import { SectionHeading } from './QuestionForm.tsx';

/**
 * Gives the form its starting values and, through `typeof`, also the type of what is submitted.
 */
const EMPTY = { code: '' };
type Values = typeof EMPTY;

interface DraftLockProps {
  link: { formId: string; token: string; updateStore: boolean };
  salonName: string;
  onOpen: () => unknown;
}

/** Clients forward mails. What the team has saved in a form takes the code that goes to the client. */
export function DraftLock({ link, salonName, onOpen }: DraftLockProps) {
  const [isSent, setSent] = useState(false);

  // Serves the first sending and each further one. After the first, `isSent` is already true, so
  // the form stays mounted when a new code is requested.
  async function sendCode() {
    await withOutcome(consultationFormsApi.sendClientFormCode({}, link), {
      done: __('We’ve emailed you a code.'),
      failed: __('We couldn’t send you a code. Please try again later.'),
    });
    setSent(true);
  }

  async function prove({ code }: Values, { setErrors }: FormHelpers<Values>) {
    try {
      await consultationFormsApi.proveClient({ data: { type: 'proofs', attributes: { code } } }, link);
    } catch (error) {
      // Splits failures three ways. A wrong code is named as such at the field. Any other code
      // from the server is shown there as an expired one, which points to requesting a new code. A
      // failure without an error code, which says nothing about what was typed, goes to the form
      // as a whole.
      const reason = firstErrorCode(error);
      if (reason === SIGN_IN_ERRORS.WRONG_CODE) return setErrors({ code: codeProblemText('WRONG_CODE') });
      return setErrors(
        reason ? { code: codeProblemText('CODE_EXPIRED') } : { _error: describeFailure(error) },
      );
    }
    // Stands outside the `try`, so that an error thrown while opening the form isn't reported as a
    // problem with the code. All failures above have returned by then.
    onOpen();
  }

  return (
    <FormScreen title={__('Form')}>
      <div className={fieldColumn}>
        <SectionHeading
          name={__('Confirm that it’s you')}
          description={
            isSent
              ? __('Enter the code that we’ve emailed you.')
              : __(
                  '%{name} has already saved some of your answers. For your privacy, we’ll email you a code to open them.',
                  { name: salonName },
                )
          }
        />
        {isSent ? (
          <FormBinding {...QUIET_ON_BLUR} initialValues={EMPTY} onSubmit={prove}>
            <FormBinding.Form fullWidth className={fieldColumn}>
              <VerificationCodeField<Values> name="code" />
              <SubmitWhenComplete<Values> name="code" />
              <FormBinding.FormError />
              <div className={wrappingRow}>
                <FormSubmitButton size="l">{__('Continue')}</FormSubmitButton>
                <Button variant="tertiary" size="l" onAction={sendCode}>
                  {__('Send a new code')}
                </Button>
              </div>
            </FormBinding.Form>
          </FormBinding>
        ) : (
          <div>
            <Button size="l" onAction={sendCode}>
              {__('Send code')}
            </Button>
          </div>
        )}
      </div>
    </FormScreen>
  );
}
