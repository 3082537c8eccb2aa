/*
 * Runs the validators on tables of values that must pass and values that must fail, then checks
 * the wording of messages and the order in which they count. The dates typed in three parts have
 * their own table, with a fixed clock.
 */
import { expect, test, vi } from 'vitest';
import { dayMonthYearValidator } from './dayMonthYearValidator.ts';
import { composeValidators, formValidators, type Validator } from './formValidators.ts';

const { email, floatMax, floatMin, isDateAfter, isDateBefore, isNotEmpty, maxLength, minLength } =
  formValidators;
const { password, range, required, requiredPhoneNumber } = formValidators;

// `Validator<never>` lets validators for different types of value share one table. Each row lists
// the validator, the valid values and the invalid ones.
test.each<[Validator<never>, unknown[], unknown[]]>([
  [required(), ['a', 0, true, [1]], [' ', null, undefined, false, [], NaN]],
  [isNotEmpty('Name'), ['a'], ['']],
  [minLength(2), ['ab', ''], ['a']],
  [maxLength(2), ['ab', undefined], ['abc']],
  [
    email,
    ['ana@salon.co.uk', "o'neil+x@a-b.io", 'INFO@Schönheit.de', ''],
    ['ana', 'ana@salon', 'a b@c.de', 'ana@-a.com', 'ana@salon..com'],
  ],
  [floatMin('Price', 0.01), ['0,01', 1, ''], ['0', -1, 'x']],
  [floatMax('Price', 99.99), ['99.99', null], ['99.991', 'x']],
  [range(undefined, 5), ['-10', 5], [6]],
  [range(1, 5), ['1'], [0, 6]],
  [
    requiredPhoneNumber('Mobile number'),
    ['+44 7700 900123', '+4915123456789'],
    ['', '+44', '07700 900123', '+44 77'],
  ],
  [isDateBefore('2026-05-03'), ['2026-05-02', ''], ['2026-05-03']],
  [isDateAfter('2026-05-03'), ['2026-05-04'], ['2026-05-03']],
  [password({ required: true }).validate, ['scissors1'], ['', 'short1', 'onlyletters', '12345678']],
])('%#', (validate, valid, invalid) => {
  const check = validate as Validator;
  // What the filter leaves are the values judged wrongly, so a failing test prints them.
  expect(valid.filter((value) => check(value))).toEqual([]);
  expect(invalid.filter((value) => !check(value))).toEqual([]);
});

test('messages name the field and the bound; the first of a list counts', () => {
  expect(floatMax('Amount', 1_000_000)('2000000')).toBe('Amount must be at most 1,000,000');
  expect(required({ message: 'Choose a client' })('')).toBe('Choose a client');
  expect(maxLength(1)('ab')).toBe('Enter at most 1 character');
  // An empty text passes `maxLength`, so its message can only come from `required`.
  const both = composeValidators<string>(required(), maxLength(3, 'Too long'));
  expect([both(''), both('abcd'), both('abc')]).toEqual(['This field is required', 'Too long', undefined]);
});

// 2023 has no 29 February, but 2024 does. 31 April without a year passes the day check, because
// the length of a month counts only once both are known, and so the missing year is reported.
test.each([
  ['29', '2', '2023', 'Enter a valid day'],
  ['29', '2', '2024', undefined],
  ['31', '4', '', 'Enter a valid year'],
  ['1a', 'x', '', 'Enter a valid day'],
  ['1', '13', '2000', 'Enter a valid month'],
  ['0', '5', '2000', 'Enter a valid day'],
  ['1', '1', '1825', 'Enter a valid year'],
  ['1', '1', '1826', undefined],
  ['1', '1', '2027', 'Enter a valid year'],
  ['', '', '', undefined],
])('born %s/%s/%s: %s', (day, month, year, message) => {
  // The allowed years are counted back from the current one: 2026 less 200 makes 1826 the earliest
  // that passes.
  vi.useFakeTimers({ now: new Date('2026-05-03') });
  expect(dayMonthYearValidator()({ day, month, year })).toBe(message);
  vi.useRealTimers();
});
