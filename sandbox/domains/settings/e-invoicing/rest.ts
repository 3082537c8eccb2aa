/*
 * Lets the sandbox put the home salon's e-invoicing in any known state, without a password or a
 * wait. It goes through `bringTo`, so dates and events follow as they do after an answer.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { E_INVOICING_STATUS } from '#src/settings/wire.ts';
import { bringTo } from './connection.ts';

const STATES = Object.values(E_INVOICING_STATUS);

export default restDomain(
  {
    'POST /e-invoicing': ({ world, body }) => {
      const { status } = readCommand(body, 'status') as { status?: string };
      const known = STATES.find((name) => name === status);
      if (!known) throw new Refusal(400, `Choose one of these states: ${STATES.join(', ')}.`);
      const business = world.tables.businesses.need(world.home);
      if (!world.tables.eInvoicingConnections.get(business.id))
        throw new Refusal(400, 'Only the salons in Riyadh and Madrid use e-invoicing.');
      // Also raises the attempt, so an answer still on its way can't overwrite the chosen state.
      bringTo(world, business, known);
      return noContent();
    },
  },
  '/__sandbox',
);
