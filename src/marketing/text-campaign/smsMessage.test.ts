/*
 * Pins down how message text is cleaned, which problem is reported first, and what the character
 * counter shows.
 */
import { expect, test } from 'vitest';
import { getSmsCounterText, normaliseSmsWhitespace, validateSmsMessage } from './smsMessage.ts';

// In the third row the blank before the line breaks is removed together with all three breaks,
// which leaves one. The fourth row has no such blank, so its empty lines stay.
test.each([
  ['two  blanks', 'two blanks'],
  ['a line\n  and the next', 'a line\nand the next'],
  ['a blank \n\n\nbefore', 'a blank\nbefore'],
  ['three\n\n\nlines', 'three\n\n\nlines'],
  ['1 + 1 + 2, 50% *OFF*', '1 + 1 + 2, 50% *OFF*'],
])('%j is kept as %j', (typed, kept) => expect(normaliseSmsWhitespace(typed)).toBe(kept));

// The second row is both too long and invalid: 700 > 612 is tested first, so the limit is named.
test.each([
  [{ length: 0, totalLength: 0, totalLimit: 612, isValid: true }, 'Message is required'],
  [
    { length: 700, totalLength: 700, totalLimit: 612, isValid: false },
    'The length of the message must be 612 characters or fewer',
  ],
  [{ length: 5, totalLength: 5, totalLimit: 612, isValid: false }, 'Message is invalid'],
  [{ length: 5, totalLength: 5, totalLimit: 612, isValid: true }, undefined],
])('%o: %s', (measured, problem) => expect(validateSmsMessage(measured)).toBe(problem));

test('the counter tells how many messages it takes, and nothing of what is still being written', () => {
  // The maximum is 153 * 2 = 306.
  const sizes = { size: 161, segments: 2, segmentLimit: 153 };
  expect(getSmsCounterText(sizes)).toBe('161/306 (2 messages)');
  expect(getSmsCounterText({ ...sizes, isStreaming: true })).toBe('0/306 (2 messages)');
  expect(getSmsCounterText({})).toBeUndefined();
});
