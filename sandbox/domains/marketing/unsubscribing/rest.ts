// Where the last line of a mail leads.
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { changeMarketingConsent, endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

/** In the link of a page that a text message led to: whoever leaves there wants no more of those either. */
export const BY_TEXT = 'text';

const linkOf = ({ tables, params }: RestRequest) => tables.unsubscribeLinks.get(params.key);

const readerOf = (request: RestRequest) => request.tables.clients.get(linkOf(request)?.clientId);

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
      const sentTo = linkOf(request)?.sentTo;
      // Whoever has the client's former address now only speaks for that one.
      const isTheirs = !sentTo || stillReaches(client, sentTo);
      if (isTheirs) changeMarketingConsent(world, id, { email: false }, null);
      // Otherwise the next message would come through another record with the same address.
      for (const address of isTheirs ? [email, query.has(BY_TEXT) && mobileNumber] : [sentTo])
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
