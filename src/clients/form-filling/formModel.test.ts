/*
 * Pins down how answers are turned into text and into request bodies. The table runs `answerText`
 * over the question types with shared options and words, and the other tests compare whole bodies,
 * so a changed default or an extra key shows up here.
 */
import { expect, test } from 'vitest';
import { answerText } from './formQuestions.ts';
import { formAnswersBody, formRequestCreateBody } from './formRequests.ts';

/**
 * The numeric 0 is deliberate: the `yesOrNo` row passes the text `0` and must still find the label
 * No.
 */
const options = [
  { value: 'a', label: 'Alpha' },
  { value: 0, label: 'No' },
];

test.each([
  ['multipleCheckbox', ['a', '', 'zz'], 'Alpha, zz'],
  ['multipleCheckbox', 'a', 'Alpha'],
  ['multipleCheckbox', [], 'none'],
  ['yesOrNo', '0', 'No'],
  ['radio', '', 'none'],
  ['dropdown', 'zz', 'none'],
  ['singleCheckbox', true, 'ticked'],
  ['singleCheckbox', '', 'none'],
  ['dateTime', '2001-02-03', 'on 2001-02-03'],
  ['somethingNew', 'text', 'text'],
  ['noAnswer', 'text', undefined],
])('%s %j reads %s', (type, value, text) => {
  const words = { noAnswerProvidedText: 'none', checkboxCheckedText: 'ticked' };
  expect(answerText({ type, value, options, formatDate: (date) => `on ${date}`, ...words })).toBe(text);
});

test('a request names its appointment alone, or else a client who may be nobody', () => {
  const targetOf = (place: object) =>
    formRequestCreateBody({ definitionId: '1', ...place }).data.attributes.target;
  expect(targetOf({ appointmentId: '7', customerId: '8', locationId: '9' })).toEqual({
    type: 'appointment',
    id: '7',
  });
  expect(targetOf({ locationId: '9' })).toEqual({ type: 'customer', id: '', locationId: '9' });
});

test('empty answers go as the empty text, and signatures only when there is a list', () => {
  const given = { formValues: { a: false, b: 0, c: 'x' }, versionId: '12' } as const;
  // The strict comparison also fails on a `signatures` key that is present but undefined, which
  // `toEqual` would let through.
  expect(formAnswersBody(given)).toStrictEqual({
    answers: [
      { questionId: 'a', value: '' },
      { questionId: 'b', value: '' },
      { questionId: 'c', value: 'x' },
    ],
    isDraft: false,
    versionId: 12,
  });
  expect(formAnswersBody({ ...given, signaturesArray: [] }).signatures).toEqual([]);
});
