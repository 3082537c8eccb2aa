/*
 * Checks the survey helpers that need no page: reading stored answers, sorting failures by code,
 * and recognising a new option among typed texts. The tables pair an input with its expected
 * result.
 */
import { expect, test } from 'vitest';
import { isNewCustomOption, normaliseSurveyAnswer } from './surveyAnswers.ts';
import { getSurveyErrorCode, isSurveyCompletedError } from './surveyErrors.ts';

// With both spellings present, the one with the underscore wins. Values pass through unconverted,
// so 3 stays a number, and empty lists and texts are kept. A null row becomes an empty one, a
// matrix that isn't a list is dropped, and anything but an object gives null.
test.each([
  [{ option_id: 3, optionId: 4 }, { optionId: 3 }],
  [{ optionId: 4 }, { optionId: 4 }],
  [
    { custom_options: [], text: '' },
    { customOptions: [], text: '' },
  ],
  [{ matrix: [{ row_id: 'a', option_value: 2 }, null] }, { matrix: [{ rowId: 'a', optionValue: 2 }, {}] }],
  [{ matrix: 'a' }, {}],
  [7, null],
  [null, null],
])('the answer %j is read as %j', (sent, read) => expect(normaliseSurveyAnswer(sent)).toEqual(read));

const refused = (extensions: object) => ({ graphQLErrors: [{ extensions }] });

// The second case shows the detail winning over the code, the third a detail that isn't a string
// being passed over.
test.each([
  [null, null],
  [refused({ errorCodeDetail: 'SURVEY_EXPIRED', code: 'SURVEY_NOT_FOUND' }), 'SURVEY_EXPIRED'],
  [refused({ errorCodeDetail: 7, code: 'SURVEY_REVOKED' }), 'SURVEY_REVOKED'],
  [refused({ code: 'TEAPOT' }), 'SURVEY_UNAVAILABLE'],
  [{ ...refused({ code: 'SURVEY_REVOKED' }), networkError: new Error('offline') }, 'SURVEY_UNAVAILABLE'],
])('the failure %j counts as %s', (error, code) => expect(getSurveyErrorCode(error)).toBe(code));

test('a survey that has been answered is no failure', () => {
  expect(isSurveyCompletedError(refused({ code: 'SURVEY_COMPLETED' }))).toBe(true);
  expect(isSurveyCompletedError(undefined)).toBe(false);
});

// The blanks are trimmed to an empty text, which is no option. "by CHEQUE" matches an option typed
// earlier, as case doesn't count.
test.each([
  ['Other', false],
  ['  ', false],
  ['by CHEQUE', false],
  ['Barter', true],
])('typing %j adds an option: %s', (typed, isNew) =>
  expect(
    isNewCustomOption({
      hasCustomOption: true,
      trimmedInput: typed.trim(),
      optionLabels: ['other'],
      customOptions: ['By cheque'],
    }),
  ).toBe(isNew),
);
