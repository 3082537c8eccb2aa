/*
 * Checks the edge cases of prefilled answers and of required questions.
 */
import { expect, test } from 'vitest';
import { answerError, prefilledAnswer } from './answerRules.ts';

// Unknown gender has its own answer, an incomplete birthday gives none, and 31 February moves back
// to the 28th. Occupation isn't among the known sources, so it stays empty.
test.each([
  ['gender', { gender: null }, 'no_share'],
  ['birthday', { birthdayDay: 3, birthdayMonth: 2, birthdayYear: null }, ''],
  ['birthday', { birthdayDay: 31, birthdayMonth: 2, birthdayYear: 2001 }, '2001-02-28'],
  ['occupation', { occupation: 'Baker' }, ''],
])('%s of %j is "%s"', (prefilledFrom, client, answer) => {
  expect(prefilledAnswer({ prefilledFrom }, client)).toBe(answer);
});

// A bare dialling code, blanks and an empty list count as no answer, whereas '0' is one.
test.each([
  ['phone', '+44', false],
  ['shortAnswer', '  ', false],
  ['multipleCheckbox', [], false],
  ['email', 'nobody', false],
  ['dateTime', '2999-01-01', false],
  ['dateTime', '1900-01-01', true],
  ['yesOrNo', '0', true],
])('a required %s with %j passes: %s', (type, value, passes) => {
  const question = {
    id: '1',
    name: '1',
    label: '',
    position: 0,
    options: [],
    type,
    validations: { isRequired: true },
  };
  expect(answerError(question, value) === undefined).toBe(passes);
});
