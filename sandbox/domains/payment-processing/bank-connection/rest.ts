// The bank's side of the instant connection: people who come from the application have already signed in there.
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { Refusal, type Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { connectAccount } from './connectAccount.ts';

/**
 * Both routes start from the id in the path, so an unknown one ends in a 404 before any page is
 * built or any state changes.
 */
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
      const { businessId } = tables.legalEntities.need(legalEntityId);
      const words = pageWords(request, businessId);
      const { say } = words;
      // CONNECTED and CANCELLED both end here. The person gets a link back instead of the form, so
      // reloading an answered connection offers no second choice.
      if (state !== 'OPEN')
        return clientPage(
          state === 'CONNECTED' ? say('Your account is connected') : say('Your account wasn’t connected'),
          `<p><a href="${escapeHtml(returnAddress)}">${say('Back to Quorvel')}</a></p>`,
          words,
        );
      // The name passes through `escapeHtml` below because the finished sentence is written
      // straight into the page's HTML.
      const { name } = tables.businesses.need(businessId);
      return clientPage(
        say('Share your account details with Quorvel?'),
        `<p>${say('The sandbox stands in for the bank of $1 here. Quorvel can see the account holder and the account number, but can’t move any money.', escapeHtml(name))}</p>
<form method="post">
<button name="answer" value="connect">${say('Connect')}</button>
<button name="answer" value="cancel">${say('Cancel')}</button>
</form>`,
        words,
      );
    },

    /** Only the first answer counts: Back and a reload add nothing. */
    'POST /:id': (request): Answer => {
      const { id, state, legalEntityId, returnAddress } = find(request);
      // `Object` turns a missing body into an empty object, so `answer` is undefined and counts as
      // a cancellation.
      const { answer } = Object(request.body) as { answer?: string };
      if (state === 'OPEN') {
        // `connectAccount` runs only for "connect". If it returns false, for example because the
        // entity is no longer open, the connection ends as CANCELLED as well.
        const isConnected = answer === 'connect' && connectAccount(request.world, legalEntityId);
        request.tables.bankConnections.change(id, { state: isConnected ? 'CONNECTED' : 'CANCELLED' });
      }
      // A 303 makes the browser continue with GET, so the form isn't sent again there. Repeated
      // answers get the same redirect.
      return { status: 303, headers: { Location: returnAddress } };
    },
  },
  '/bank',
);
