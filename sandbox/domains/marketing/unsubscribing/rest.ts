// Where the last line of a mail leads.
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

const readerOf = ({ tables, params }: RestRequest) =>
  tables.clients.get(tables.unsubscribeLinks.get(params.key)?.clientId);

export default restDomain(
  {
    /** Mail programs open links automatically, so the page asks for a click. */
    'GET /:key': (request) => {
      const client = readerOf(request);
      if (!client) return invalidLink(request);
      const words = pageWords(request, client.businessId);
      const { say } = words;
      return clientPage(
        request.tables.businesses.need(client.businessId).name,
        `<p>${say('Would you like to unsubscribe from our emails?')}</p><form method="post"><button>${say('Unsubscribe')}</button></form>`,
        words,
      );
    },

    'POST /:key': (request) => {
      const client = readerOf(request);
      if (!client) return invalidLink(request);
      const { tables, world } = request;
      const { id, businessId, email } = client;
      // Otherwise the next mail would come through another record with the same address.
      const ids = [...new Set([id, ...tables.clientsWithEmail(businessId, email).map((one) => one.id)])];
      for (const one of ids) changeMarketingConsent(world, one, { email: false }, null);
      world.publish({ table: 'clients', businessId, ids });
      const words = pageWords(request, businessId);
      const { say } = words;
      return clientPage(say('Unsubscribed'), `<p>${say('We won’t email you any more news.')}</p>`, words);
    },
  },
  '/unsubscribe',
);
