/*
 * Checks how form values become the attributes of a terminal inquiry. The tests start from one
 * filled-in form, change a few answers through a helper and compare what would be sent.
 */
import { expect, test } from 'vitest';
import { BLANK_TERMINAL_REQUEST, toTerminalInquiryRequest } from './terminalRequest.ts';

const filled = {
  ...BLANK_TERMINAL_REQUEST,
  firstName: 'Priya',
  lastName: 'Shah',
  phoneNumber: '+447700900123',
  email: 'priya@example.com',
  transactionVolume: '10000',
};
const sent = (values: Partial<typeof filled>) =>
  toTerminalInquiryRequest({ ...filled, ...values }).data.attributes;

test('a request holds the bounds of its volume, and only what was told', () => {
  // The description is blank and no terminal is in use, so neither key is expected, and a volume
  // of 10000 picks the band from 10,000 to 25,000.
  expect(sent({ usingTerminal: 'no' })).toEqual({
    firstName: 'Priya',
    lastName: 'Shah',
    phoneNumber: '+447700900123',
    email: 'priya@example.com',
    minExpectedTransactionVolume: 10_000,
    maxExpectedTransactionVolume: 25_000,
  });
});

test.each([
  ['yes', 'Another bank', 'Another bank'],
  ['yes', ' ', undefined],
  ['no', 'Another bank', undefined],
] as const)('in use: %s, by "%s"', (usingTerminal, currentlyUsedPaymentSolution, expected) =>
  expect(sent({ usingTerminal, currentlyUsedPaymentSolution }).currentlyUsedPaymentSolution).toBe(expected),
);
