/*
 * Holds the validation rules for the name and email fields of the personal details form.
 */
import { __ } from '#src/accounts/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';

export const ACCOUNT_DETAILS_FIELDS = { PREFIX: 'prefix', NEXT_VALUE: 'nextValue' } as const;

const { requiredText, maxLength, email } = formValidators;

export const ACCOUNT_DETAILS_RULES = {
  // A getter, so the message is looked up each time the rules are read and not once at load. The
  // rule for lastName passes no text and can be a plain array.
  get firstName() {
    return [requiredText(__('First name required')), maxLength(30)];
  },
  lastName: [maxLength(30)],
  get email() {
    return [requiredText(__('Email is required')), email, maxLength(100)];
  },
};
