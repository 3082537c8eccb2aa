// Where the last line of a mail leads.
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { changeMarketingConsent, endMarketingAt } from '#sandbox/engines/messages/marketingConsent.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';

const linkOf = ({ tables, params }: RestRequest) => tables.unsubscribeLinks.get(params.key);

/** A text message has led there: whoever leaves wants no more of those either. */
function isByText(request: RestRequest): boolean {
  const { sentTo } = linkOf(request) ?? {};
  return Boolean(sentTo && !sentTo.includes('@'));
}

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
        `<p>${isByText(request) ? say('Would you like to unsubscribe from our emails and text messages?') : say('Would you like to unsubscribe from our emails?')}</p><form method="post"><button>${say('Unsubscribe')}</button></form>`,
        words,
      );
    },

    'POST /:key': (request) => {
      const client = readerOf(request);
      if (!client) return invalidLink(request);
      const { world } = request;
      const { id, businessId, email, mobileNumber } = client;
      const sentTo = linkOf(request)?.sentTo;
      // Whoever has the client's former address now only speaks for that one.
      const isTheirs = !sentTo || stillReaches(client, sentTo);
      if (isTheirs) changeMarketingConsent(world, id, { email: false }, null);
      // Otherwise the next message would come through another record with the same address.
      for (const address of isTheirs ? [email, isByText(request) && mobileNumber] : [sentTo])
        if (address) endMarketingAt(world, businessId, address);
      const words = pageWords(request, businessId);
      const { say } = words;
      return clientPage(
        say('Unsubscribed'),
        `<p>${isByText(request) ? say('We won’t send you any more news.') : say('We won’t email you any more news.')}</p>`,
        words,
      );
    },
  },
  '/unsubscribe',
);
