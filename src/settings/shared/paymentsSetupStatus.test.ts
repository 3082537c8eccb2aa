/*
 * Pins the order in which a set-up status is decided: nothing begun, then a refusal where there
 * are bank accounts, then a single unfinished entity, and otherwise valid.
 */
import { expect, test } from 'vitest';
import { getPaymentsSetupStatus } from './paymentsSetupStatus.ts';

/**
 * The first word is the entity's own status, and each further word adds a bank account:
 * `entity('VALID', 'VALID', 'INVALID')` has two accounts, one of them invalid.
 */
const entity = (status: string, ...accounts: string[]) => ({
  id: '7',
  verificationStatus: { status },
  bankAccounts: accounts.map((account) => ({ verificationStatus: { status: account } })),
});

test.each([
  ['no entity', [], 'ToSetUp'],
  ['none has begun', [entity('NOT_STARTED'), entity('NOT_STARTED', 'INVALID')], 'ToSetUp'],
  ['the only one is being answered', [entity('IN_PROGRESS')], 'IncompleteSetUp'],
  ['two are being answered', [entity('IN_PROGRESS'), entity('IN_PROGRESS')], 'Valid'],
  ['one of two has begun', [entity('NOT_STARTED'), entity('IN_PROGRESS')], 'Valid'],
  ['refused, but nothing is paid to it', [entity('REJECTED')], 'Valid'],
  ['refused, and paid', [entity('VALID', 'VALID'), entity('REJECTED', 'VALID')], 'ActionRequired'],
  ['a bank account that no longer holds', [entity('VALID', 'VALID', 'INVALID')], 'ActionRequired'],
  ['a bad account comes before what is unfinished', [entity('IN_PROGRESS', 'REJECTED')], 'ActionRequired'],
  ['a word that nobody knows yet', [entity('UNDER_REVIEW', 'VALID')], 'Valid'],
])('%s', (_, entities, status) => expect(getPaymentsSetupStatus(entities).status).toBe(status));

// The table compares only `status`, so the id is checked here, on the whole result.
test('an unfinished set-up names the entity to go on with', () => {
  expect(getPaymentsSetupStatus([entity('IN_PROGRESS')])).toEqual({
    status: 'IncompleteSetUp',
    legalEntityId: '7',
  });
});
