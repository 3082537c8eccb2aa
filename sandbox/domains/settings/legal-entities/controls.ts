/*
 * Lists the controls for trying out card payments and verification, each with its command, an
 * explanation and an example body. The explanation of the first names the states straight from
 * `PAYMENTS_STATES`, so it follows that list when a state is added or renamed.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';
import { PAYMENTS_STATES } from '#sandbox/engines/wallets/verification.ts';

export default {
  controls: [
    [
      'POST card-payments',
      `the state of the salon’s card payments: ${PAYMENTS_STATES.join(', ')}`,
      { state: 'ActionRequired' },
    ],
    [
      'world',
      'what the payments provider says about the people who run a business, two hours later: accept, ask, reject',
      { verification: 'ask' },
    ],
    [
      'world',
      'an answer that the payments provider refuses once, of the business or, with `refusedPerson: 0`, of its first person',
      { refusedField: 'individual.phone.number' },
    ],
    ['world', 'who handles the salon’s card payments: ADYEN, CHECKOUT', { paymentsProvider: 'CHECKOUT' }],
  ],
} satisfies Controls;
