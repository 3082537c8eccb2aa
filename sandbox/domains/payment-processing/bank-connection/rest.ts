// The bank's side of the instant connection: people who come from the application have already signed in there.
import { Refusal, type Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { connectAccount } from './connectAccount.ts';

function find({ tables, params }: RestRequest) {
  const connection = tables.bankConnections.get(params.id);
  if (!connection) throw new Refusal(404, 'The bank doesn’t recognize this connection.');
  return connection;
}

export default restDomain(
  {
    'GET /:id': (request) => {
      const { state, legalEntityId, returnAddress } = find(request);
      const { tables } = request;
      if (state !== 'OPEN')
        return clientPage(
          state === 'CONNECTED' ? 'Your account is connected' : 'Your account wasn’t connected',
          `<p><a href="${escapeHtml(returnAddress)}">Back to Quorvel</a></p>`,
        );
      const { name } = tables.businesses.need(tables.legalEntities.need(legalEntityId).businessId);
      return clientPage(
        'Share your account details with Quorvel?',
        `<p>The sandbox stands in for ${escapeHtml(name)}’s bank here. Quorvel can see the account holder and the account number, but can’t move any money.</p>
<form method="post">
<button name="answer" value="connect">Connect</button>
<button name="answer" value="cancel">Cancel</button>
</form>`,
      );
    },

    /** Only the first answer counts: Back and a reload add nothing. */
    'POST /:id': (request): Answer => {
      const { id, state, legalEntityId, returnAddress } = find(request);
      const { answer } = Object(request.body) as { answer?: string };
      if (state === 'OPEN') {
        const isConnected = answer === 'connect' && connectAccount(request.world, legalEntityId);
        request.tables.bankConnections.change(id, { state: isConnected ? 'CONNECTED' : 'CANCELLED' });
      }
      return { status: 303, headers: { Location: returnAddress } };
    },
  },
  '/bank',
);
