/*
 * Covers the refusal of a transfer that would send callers back to where they come from, and the
 * numbers that are left out because they don't apply.
 */
import { expect, test } from 'vitest';
import { CLIENT_NUMBER_TYPE } from '#src/communication/wire.ts';
import { NEW_TRANSFER, refusalOfTransfer, toTransferInput } from './callTransfers.ts';

/**
 * The country lets "020 7946 0123" be compared with a number that starts with +44.
 */
const GB = { countryCode: 'GB', ownNumbers: ['+442079460018'] };
/**
 * The schedule comes from `NEW_TRANSFER` and is opening hours, so transfers are active in the
 * cases below.
 */
const forwarded = {
  ...NEW_TRANSFER,
  clientNumberType: CLIENT_NUMBER_TYPE.EXISTING,
  existingPhoneNumber: '+442079460123',
};

test.each([
  ['the same, as it is dialled abroad', '+442079460123', true],
  ['the same, with blanks and a zero', '+44 (0)20 7946 0123', true],
  ['the same, as it is dialled at home', '020 7946 0123', true],
  ['the receptionist’s own', '020 7946 0018', true],
  ['another one', '+442079460124', false],
])('callers can’t be put through to where they come from: %s', (_, transferPhoneNumber, isSame) => {
  const refusal = refusalOfTransfer({ ...forwarded, transferPhoneNumber }, GB);
  expect(refusal !== undefined).toBe(isSame);
});

test('a number that doesn’t apply stays in the form, and isn’t sent', () => {
  // With an active schedule this number would be refused, as it equals the existing one. `NEVER`
  // takes it out of play.
  const values = { ...forwarded, schedule: 'NEVER', transferPhoneNumber: '+442079460123' };
  expect(refusalOfTransfer(values, GB)).toBeUndefined();
  expect(toTransferInput(values)).toMatchObject({ escalationPhoneNumber: null });
});
