/*
 * A POST under `/__sandbox` puts the payments verification of `world.home` into a state that the
 * caller names.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { bringPaymentsTo, PAYMENTS_STATES } from '#sandbox/engines/wallets/verification.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    'POST /card-payments': ({ world, body }) => {
      const { state } = readCommand(body, 'state') as { state?: string };
      // The lookup narrows any string to a listed state; a missing or unknown one ends in the 400.
      const known = PAYMENTS_STATES.find((name) => name === state);
      if (!known) throw new Refusal(400, `Choose one of these states: ${PAYMENTS_STATES.join(', ')}.`);
      bringPaymentsTo(world, world.home, known);
      return noContent();
    },
  },
  '/__sandbox',
);
