/*
 * Contains the rules for answers from the first value of a field to the body that is sent.
 * Sections can first be prefilled from the client's data, and their questions then give the
 * initial values of the fields. givenAnswer decides what counts as an answer, and both the checks
 * and the final list rely on it, so a value treated as empty in one is empty in the other. All
 * functions return new values and leave their arguments unchanged.
 */
import { CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { __ } from '#src/clients/texts.ts';
import type { AnswerValue } from '#src/clients/wire.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { numberIsPrefix } from '#src/localisation/phones/phoneNumberHelper.ts';
import { type FormSection, isAnswerableType, isUnanswered, type Question } from './formQuestions.ts';
import type { FormValues } from './formRequests.ts';

export const EARLIEST_DATE = '1900-01-01';

export const questionsOf = (sections: readonly FormSection[]) =>
  sections.flatMap(({ questions }) => questions).filter(({ type }) => isAnswerableType(type));

export const questionInitialValues = (
  questions: readonly Question[],
  defaultPhonePrefix?: string,
): FormValues =>
  Object.fromEntries(
    questions.map(({ name, type, value }) => {
      // Checkbox lists always start as an array and dropdowns never as null or undefined. A phone
      // question starts with the dialling code, for instance '+44', which givenAnswer later treats
      // as empty. Other types may start undefined.
      if (type === 'multipleCheckbox') return [name, value || []];
      if (type === 'phone' && defaultPhonePrefix) return [name, value || defaultPhonePrefix];
      return [name, type === 'dropdown' ? (value ?? '') : value];
    }),
  );

export function prefilledAnswer(
  { prefilledFrom }: Pick<Question, 'prefilledFrom'>,
  client: Partial<CustomerV2>,
): string {
  const { birthdayYear: year, birthdayMonth: month, birthdayDay: day } = client;
  // Maps each prefill source to the client's data. A birthday needs all three parts, and Temporal
  // moves a day that doesn't exist to the end of its month, so 31 February 2001 becomes
  // 2001-02-28.
  const known: Record<string, string | null | undefined> = {
    name: client.firstName,
    last_name: client.lastName,
    email: client.email,
    gender: client.gender ?? 'no_share',
    birthday: year && month && day ? Temporal.PlainDate.from({ year, month, day }).toString() : '',
    mobile: client.contactNumber,
  };
  // A question without a source, or with one that isn't listed, gets an empty string.
  return known[prefilledFrom ?? ''] ?? '';
}

/**
 * Only unanswered questions are filled, so an answer that was already saved is never replaced by
 * the client's data.
 */
export const withPrefilledAnswers = (sections: readonly FormSection[], client: CustomerV2 | undefined) =>
  sections.map((section) => ({
    ...section,
    questions: section.questions.map((question) =>
      client && question.prefilledFrom && isUnanswered(question.value)
        ? { ...question, value: prefilledAnswer(question, client) }
        : question,
    ),
  }));

/** The actual answer: a dialling code alone isn't a phone number. */
export function givenAnswer({ type }: Question, value: AnswerValue | undefined): AnswerValue {
  // Without this, a phone field that nobody touched would pass as answered, because it starts with
  // the dialling code.
  const isBare = type === 'phone' && typeof value === 'string' && numberIsPrefix(value);
  return isBare || isUnanswered(value) ? '' : value!;
}

export function answerError(question: Question, value: AnswerValue | undefined, { isDraft = false } = {}) {
  const { isRequired, minSize, maxSize, dateBefore, dateAfter } = question.validations ?? {};
  const answer = givenAnswer(question, value);
  // A draft may leave required questions open, but an answer that is given must have the right
  // format even there.
  if (answer === '') return isRequired && !isDraft ? formValidators.required()(answer) : undefined;
  // Ticked boxes and lists have no length or format to check, so being answered is enough.
  if (typeof answer !== 'string') return undefined;
  if (question.type === 'dateTime') {
    if (!/^\d{4}-\d\d-\d\d$/.test(answer)) return __('Enter a valid date');
    // The default limits lie one day outside the permitted range: 1899-12-31 lets 1900-01-01 pass,
    // and tomorrow as the upper limit includes today.
    const tomorrow = Temporal.Now.plainDateISO().add({ days: 1 });
    return (
      formValidators.isDateAfter(dateAfter ?? '1899-12-31')(answer) ??
      formValidators.isDateBefore(dateBefore ?? tomorrow)(answer)
    );
  }
  // The first message found is returned, with the email format before the lengths. Missing sizes
  // become 0 and Infinity, which no text can violate.
  return (
    (question.type === 'email' ? formValidators.email(answer) : undefined) ??
    formValidators.minLength(minSize ?? 0)(answer) ??
    formValidators.maxLength(maxSize ?? Infinity)(answer)
  );
}

/** The errors of some questions, by the names of their fields. */
export const validateAnswers = (
  questions: readonly Question[],
  values: FormValues,
  options?: { isDraft?: boolean },
) =>
  Object.fromEntries(
    questions.flatMap((question) => {
      // Valid questions get no entry at all, so an empty object means that there is nothing to
      // correct.
      const error = answerError(question, values[question.name], options);
      return error ? [[question.name, error]] : [];
    }),
  ) as Record<string, string | undefined>;

/** One value for each question that can be answered, in the order of the form. */
export const answersFromSectionValues = (
  valuesBySection: readonly FormValues[],
  sections: readonly FormSection[],
) => {
  // The sections are merged into one object, where a later section overwrites an earlier one with
  // the same field name. Names must therefore be unique across the whole form.
  const values = Object.assign({}, ...valuesBySection) as FormValues;
  return questionsOf(sections).map((question) => ({
    questionId: question.id,
    value: values[question.name] === undefined ? false : givenAnswer(question, values[question.name]),
  }));
};
