/*
 * Lets a test put the home business's message account into a known state. It books a charge for
 * the difference between the present and the wanted balance, then marks the free messages as used
 * and switches automatic top-ups off.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import {
  balanceOf,
  FREE_BATCH,
  keepAccount,
  messageAccountOf,
  worthOfTexts,
} from '#sandbox/engines/platform/messageAccount.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';

export default restDomain(
  {
    /** Sets the balance to this many text messages, without free ones. */
    'POST /message-balance': ({ world, body }) => {
      const { texts = 0 } = readCommand(body, 'texts') as { texts?: number };
      const { tables, home: businessId, clock } = world;
      const { account } = messageAccountOf(world, businessId);
      const wanted = worthOfTexts(tables.businesses.need(businessId), texts);
      // The charge is the balance minus the wanted worth. From 10 to 4 that is a charge of 6; from
      // 4 to 10 it is -6, which raises the balance.
      tables.messageCharges.add({
        id: tables.messageCharges.newId(businessId),
        businessId,
        chargedAt: clock.now().toString(),
        amount: subtractAmounts(balanceOf(tables, businessId), wanted),
      });
      // If automatic top-ups stayed on, a low balance set here could be filled up again before a
      // test sees it.
      const automaticTopUp = { ...account.automaticTopUp, isEnabled: false };
      keepAccount(world, { ...account, automaticTopUp, freeUsed: FREE_BATCH });
      return noContent();
    },
  },
  '/__sandbox',
);
