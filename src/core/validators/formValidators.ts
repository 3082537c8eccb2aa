/*
 * Makes the validators for form fields: functions that return a message for a wrong value and
 * undefined for a valid one. Apart from `requiredPhoneNumber` they are built on two helpers that
 * share `isEmpty`: `refuseEmpty` rejects nothing but empty values, and `check` nothing but filled
 * ones that break a rule. A field that must be filled and follow a rule therefore needs both,
 * joined by `composeValidators`. The helpers take their message as a function, so it is translated
 * when a value fails, not when the validator is made.
 */
import { isAfter, isBefore } from '#src/core/dates/compareDates.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { type DateTimeInput, toPlainDate } from '#src/core/dates/readDateTime.ts';
import { __, n__ } from '#src/core/texts.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { isPossiblePhoneNumber, numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import { isEmail } from './isEmail.ts';
import { PASSWORD_RULES } from './passwordRules.ts';

/** Returns the message to show under the field, or undefined when the value is valid. */
export type Validator<Value = unknown> = (value: Value) => string | undefined;

type Missing = null | undefined;
type TextValidator = Validator<string | Missing>;
type NumberValidator = Validator<number | string | Missing>;

// 0 counts as an answer, an unticked box doesn't.
function isEmpty(value: unknown): value is Missing {
  if (typeof value === 'string') return value.trim() === '';
  if (Array.isArray(value)) return value.length === 0;
  // The type guard promises only null or undefined, though blank text, empty lists, false and NaN
  // get here too. It lets `check` treat whatever is left as a filled value.
  return value === undefined || value === null || value === false || Number.isNaN(value);
}

function refuseEmpty(getMessage: () => string): Validator {
  return (value) => (isEmpty(value) ? getMessage() : undefined);
}

/** An empty value passes: only the required validators reject it. */
function check<Value>(
  isValid: (value: Value) => boolean,
  getMessage: () => string,
): Validator<Value | Missing> {
  // The order matters: `isValid` never has to deal with null or blank text.
  return (value) => (isEmpty(value) || isValid(value) ? undefined : getMessage());
}

/**
 * Reads a decimal comma as a point: "0,01" gives 0.01. Text that isn't a number gives NaN, which
 * fails every comparison, so both lower and upper bounds reject it.
 */
const readNumber = (value: number | string) => Number(String(value).replace(',', '.'));

/** The first message, in the order of the list. */
export function composeValidators<Value>(...validators: Validator<Value>[]): Validator<Value> {
  // Every validator runs, even after one has failed; `find` then skips the undefined results.
  return (value) => validators.map((validate) => validate(value)).find(Boolean);
}

export const formValidators = {
  required: ({ message }: { message?: string } = {}) =>
    refuseEmpty(() => message ?? __('This field is required')),
  requiredText: (message: string) => refuseEmpty(() => message),
  isNotEmpty: (label: string) => refuseEmpty(() => __('%{label} is required', { label })),

  email: check<string>(isEmail, () => __('Enter a valid email address')),

  accountNumber: check<string>(
    (text) => readAccountNumber(text) !== undefined,
    () => __('This account number contains a mistake. Please check it.'),
  ),

  // Counts the text as typed, spaces at its ends included: "a " passes a limit of 2. The limit
  // also chooses between singular and plural in the message.
  minLength(limit: number, message?: string): TextValidator {
    return check<string>(
      (text) => text.length >= limit,
      () => message ?? n__('Enter at least %{count} character', 'Enter at least %{count} characters', limit),
    );
  },

  maxLength(limit: number, message?: string): TextValidator {
    return check<string>(
      (text) => text.length <= limit,
      () => message ?? n__('Enter at most %{count} character', 'Enter at most %{count} characters', limit),
    );
  },

  // The bound itself is valid: with 0.01 as the lowest, "0,01" passes and "0" doesn't.
  floatMin(label: string, lowest: number): NumberValidator {
    return check<number | string>(
      (value) => readNumber(value) >= lowest,
      () => __('%{label} must be at least %{lowest}', { label, lowest: formatNumber(lowest) }),
    );
  },

  floatMax(label: string, highest: number): NumberValidator {
    return check<number | string>(
      (value) => readNumber(value) <= highest,
      () => __('%{label} must be at most %{highest}', { label, highest: formatNumber(highest) }),
    );
  },

  /** Without `lowest` only the upper bound counts. */
  range(lowest: number | undefined, highest: number): NumberValidator {
    // Only a missing `lowest` opens the range downwards; 0 is a bound like any other.
    return check<number | string>(
      (value) => readNumber(value) >= (lowest ?? -Infinity) && readNumber(value) <= highest,
      () =>
        lowest === undefined
          ? __('Enter a number up to %{highest}', { highest: formatNumber(highest) })
          : __('Enter a number from %{lowest} to %{highest}', {
              lowest: formatNumber(lowest),
              highest: formatNumber(highest),
            }),
    );
  },

  requiredPhoneNumber:
    (label: string): TextValidator =>
    (value) => {
      // Not built on `check`, which would let an empty value pass. A value that is no more than a
      // prefix gets the same message as an empty one.
      if (isEmpty(value) || numberIsPrefix(value)) return __('%{label} is required', { label });
      return isPossiblePhoneNumber(value) ? undefined : __('Invalid phone number');
    },

  // The limit itself is refused: before 2026-05-03, the last valid date is 2026-05-02.
  isDateBefore(limit: DateTimeInput): Validator<DateTimeInput | Missing> {
    return check<DateTimeInput>(
      (date) => isBefore(toPlainDate(date), toPlainDate(limit)),
      () => __('Enter a date before %{date}', { date: formatDate(limit) }),
    );
  },

  isDateAfter(limit: DateTimeInput): Validator<DateTimeInput | Missing> {
    return check<DateTimeInput>(
      (date) => isAfter(toPlainDate(date), toPlainDate(limit)),
      () => __('Enter a date after %{date}', { date: formatDate(limit) }),
    );
  },

  /** The properties of a field for a new password: `<PasswordField {...formValidators.password()} />`. */
  password({ required = false }: { required?: boolean } = {}) {
    // The form gets one message for all the rules together, while the field receives the list
    // itself and can show them one by one.
    const followsRules = check<string>(
      (password) => PASSWORD_RULES.every(({ isMet }) => isMet(password)),
      () => __('Choose a stronger password'),
    );
    // `followsRules` accepts an empty password, so an optional one may be left out. Naming
    // `formValidators` instead of `this` keeps the method working when it is taken out of the
    // object.
    const validate = required ? composeValidators(formValidators.required(), followsRules) : followsRules;
    return { validate, validators: PASSWORD_RULES };
  },
};
