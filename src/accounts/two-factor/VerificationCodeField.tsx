import { useEffect } from 'react';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { __ } from '#src/accounts/texts.ts';
import { CODE_LENGTH } from '#src/accounts/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

export const TWO_FACTOR_FORM_FIELDS = { VERIFICATION_CODE: 'verificationCode' } as const;

const isWhole = (code: string) =>
  code.length === CODE_LENGTH
    ? undefined
    : __('Enter all %{length} digits of the code', { length: CODE_LENGTH });

export const codeProblemText = (problem: 'WRONG_CODE' | 'CODE_EXPIRED') =>
  problem === 'WRONG_CODE' ? __('This code is incorrect.') : __('This code has expired. Ask for a new one.');

export const VerificationCodeField = ({
  name = TWO_FACTOR_FORM_FIELDS.VERIFICATION_CODE,
}: {
  name?: string;
}) => (
  <FormBinding.DigitCodeField
    name={name}
    label={__('Verification code')}
    length={CODE_LENGTH}
    {...ONLY_FIELD}
    validate={isWhole}
  />
);

/** A whole code, typed, pasted or taken from the phone's suggestion, needs no further press. */
export function SubmitWhenComplete({ name = TWO_FACTOR_FORM_FIELDS.VERIFICATION_CODE }: { name?: string }) {
  const { values, submitForm } = FormBinding.useFormContext<Record<string, string>>();
  const code = values[name];
  useEffect(() => {
    if (code?.length === CODE_LENGTH) void submitForm();
  }, [code, submitForm]);
  return null;
}
