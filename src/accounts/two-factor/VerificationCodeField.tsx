/*
 * Provides the code field with its length check, the texts for a refused code, and a helper that
 * submits the form once the code is complete.
 */
import { useEffect } from 'react';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { __ } from '#src/accounts/texts.ts';
import { CODE_LENGTH } from '#src/accounts/wire.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

/**
 * Typed loosely so that forms with different values can share the field; the generic `name` ties
 * it to the real form.
 */
const Fields = FormBinding.of<Record<string, string>>();

export const TWO_FACTOR_FORM_FIELDS = { VERIFICATION_CODE: 'verificationCode' } as const;

/**
 * Follows the validator contract: undefined means valid. Only the length is checked here.
 */
const isWhole = (code: string) =>
  code.length === CODE_LENGTH
    ? undefined
    : __('Enter all %{length} digits of the code', { length: CODE_LENGTH });

export const codeProblemText = (problem: 'WRONG_CODE' | 'CODE_EXPIRED') =>
  problem === 'WRONG_CODE' ? __('This code is incorrect.') : __('This code has expired. Get a new one.');

export const VerificationCodeField = <Values,>({ name }: { name: FieldName<Values> }) => (
  <Fields.DigitCodeField
    name={name}
    label={__('Verification code')}
    length={CODE_LENGTH}
    {...ONLY_FIELD}
    validate={isWhole}
  />
);

/** A complete code, whether typed, pasted or autofilled, is submitted automatically. */
export function SubmitWhenComplete<Values>({ name }: { name: FieldName<Values> }) {
  const { values, submitForm } = Fields.useFormContext();
  const code = values[name];
  // Runs when the code or `submitForm` changes. A refused code is therefore not sent again by a
  // mere render, provided that `submitForm` keeps its identity.
  useEffect(() => {
    if (code?.length === CODE_LENGTH) void submitForm();
  }, [code, submitForm]);
  return null;
}
