/*
 * Checks how a terminal's answer is reduced to its result codes: which fields are filled, how the
 * packed words are split and decoded, and which answers count as no payment at all.
 */
import { expect, test } from 'vitest';
import { parseTerminalPaymentResponse } from './terminalResponse.ts';

const SaleData = { SaleTransactionID: { TransactionID: '77' } };
const answer = (PaymentResponse: object) => ({ SaleToPOIResponse: { PaymentResponse } });
/**
 * Fields that the terminal leaves out come back as empty strings, not undefined. Each case below
 * spreads its own expectations over these.
 */
const NOTHING = { errorCondition: '', result: '', message: '', refusalReason: '', warnings: '', errors: '' };

test.each([
  [
    'joined by "&amp;"',
    {
      ErrorCondition: 'Refusal',
      Result: 'Failure',
      AdditionalResponse: 'message=Not%20enough&amp;refusalReason=51',
    },
    { errorCondition: 'Refusal', result: 'Failure', message: 'Not enough', refusalReason: '51' },
  ],
  ['joined by "&"', { AdditionalResponse: 'warnings=a&errors=b+c' }, { warnings: 'a', errors: 'b c' }],
  ['without words', {}, {}],
])('an answer %s', (_, Response, expected) =>
  expect(parseTerminalPaymentResponse(answer({ Response, SaleData }))).toEqual({
    ...NOTHING,
    transactionId: '77',
    ...expected,
  }),
);

// Both Response and a SaleTransactionID are needed, so either one alone gives null. Each value
// sits in its own array because test.each spreads a row into arguments.
test.each([[null], ['no'], [{}], [answer({})], [answer({ Response: {} })], [answer({ SaleData })]])(
  '%j says nothing of a payment',
  (given) => expect(parseTerminalPaymentResponse(given)).toBeNull(),
);
