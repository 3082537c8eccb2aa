import { readCommand } from '#sandbox/control/readCommand.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain(
  {
    /** Makes the salon's accounting service ask for authorisation again, as after a change of password there. */
    'POST /accounting': ({ world, body }) => {
      const { service } = readCommand(body, 'service') as { service?: string };
      const { tables, home: businessId } = world;
      const integration = tables.accountingIntegrationsOf(businessId).find((one) => one.service === service);
      if (!integration) throw new Refusal(400, 'The salon isn’t connected to that service.');
      tables.accountingIntegrations.change(integration.id, { status: 'AWAITING_RECONNECTION' });
      return noContent();
    },
  },
  '/__sandbox',
);
