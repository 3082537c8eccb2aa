// Where the last line of a mail leads.
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

const NOTHING_HERE = {
  ...clientPage('This link isn’t valid', '<p>Please contact the salon if you need help.</p>'),
  status: 404,
};

const readerOf = ({ tables, params }: RestRequest) =>
  tables.clients.get(tables.unsubscribeLinks.get(params.key)?.clientId);

export default restDomain(
  {
    /** Mail programs open links automatically, so the page asks for a click. */
    'GET /:key': (request) => {
      const client = readerOf(request);
      return client
        ? clientPage(
            request.tables.businesses.need(client.businessId).name,
            '<p>Would you like to unsubscribe from our emails?</p><form method="post"><button>Unsubscribe</button></form>',
          )
        : NOTHING_HERE;
    },

    'POST /:key': (request) => {
      const client = readerOf(request);
      if (!client) return NOTHING_HERE;
      const { tables, world } = request;
      const { id, businessId, email } = client;
      // Otherwise the next mail would come through another record with the same address.
      const ids = [...new Set([id, ...tables.clientsWithEmail(businessId, email).map((one) => one.id)])];
      for (const one of ids) changeMarketingConsent(world, one, { email: false }, null);
      world.publish({ table: 'clients', businessId, ids });
      return clientPage('Unsubscribed', '<p>We won’t email you any more news.</p>');
    },
  },
  '/unsubscribe',
);
