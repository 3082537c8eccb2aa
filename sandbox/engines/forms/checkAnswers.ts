/*
 * Checks the answers to a form against one version of its questions and returns them by question
 * id. Empty values are dropped first, so they can only count as missing, never as invalid. Errors
 * of both kinds are collected before the form is refused, so they arrive together.
 */
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { FormVersion } from '#sandbox/model/forms.ts';
import type { AnswerValue, FormAnswers, StoredQuestion } from '#src/clients/wire.ts';
import { CHOICE_TYPES } from './versions.ts';

/**
 * An unticked box (false) and an empty list count as empty too.
 */
const isEmpty = (value: unknown) => !value || !String(value).trim();

function fits({ type, answers, validations }: StoredQuestion, value: AnswerValue) {
  const isOption = (chosen: unknown) => answers.some((option) => `${option.value}` === `${chosen}`);
  if (type === 'single_checkbox') return value === true;
  if (type === 'multiple_checkbox') return Array.isArray(value) && value.every(isOption);
  if (typeof value !== 'string' || type === 'no_answer') return false;
  if (CHOICE_TYPES.includes(type)) return isOption(value);
  // The pattern fixes the shape, and parsing then turns down a month such as 2026-13-01.
  if (type === 'date_time') return /^\d{4}-\d\d-\d\d$/.test(value) && !Number.isNaN(Date.parse(value));
  return value.length <= (validations?.maxSize ?? Infinity);
}

/** The answers by question, without the empty ones. A draft may leave required questions open. */
export function checkAnswers(version: FormVersion, { answers, isDraft }: FormAnswers) {
  const questions = version.sections.flatMap((section) => section.questions);
  // If a question is answered twice, the last non-empty value wins.
  const given = Object.fromEntries(
    answers.filter(({ value }) => !isEmpty(value)).map(({ questionId, value }) => [questionId, value]),
  );
  const errors = [
    ...Object.entries(given).flatMap(([field, value]) => {
      // An answer to a question that this version doesn't have is refused, even in a draft.
      const question = questions.find(({ id }) => id === field);
      return question && fits(question, value) ? [] : [{ code: 'invalid', field }];
    }),
    ...questions
      .filter(({ id, type, validations }) => validations?.required && type !== 'no_answer' && !(id in given))
      .flatMap(({ id }) => (isDraft ? [] : [{ code: 'blank', field: id }])),
  ];
  if (errors.length) throw refusedForm(errors);
  return given;
}
