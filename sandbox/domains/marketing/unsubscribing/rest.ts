// Where the last line of a mail leads.
import { changeMarketingConsent, endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

/** In the link of a page that a text message led to: whoever leaves there wants no more of those either. */
export const BY_TEXT = 'text';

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
        `<p>${request.query.has(BY_TEXT) ? say('Would you like to unsubscribe from our emails and text messages?') : say('Would you like to unsubscribe from our emails?')}</p><form method="post"><button>${say('Unsubscribe')}</button></form>`,
        words,
      );
    },

    'POST /:key': (request) => {
      const client = readerOf(request);
      if (!client) return invalidLink(request);
      const { world, query } = request;
      const { id, businessId, email, mobileNumber } = client;
      changeMarketingConsent(world, id, { email: false }, null);
      // Otherwise the next message would come through another record with the same address.
      for (const address of [email, query.has(BY_TEXT) && mobileNumber])
        if (address) endMarketingAt(world, businessId, address);
      const words = pageWords(request, businessId);
      const { say } = words;
      return clientPage(
        say('Unsubscribed'),
        `<p>${query.has(BY_TEXT) ? say('We won’t send you any more news.') : say('We won’t email you any more news.')}</p>`,
        words,
      );
    },
  },
  '/unsubscribe',
);
