// Behind the pictures and links in a campaign's mail: they tell who has opened it, and what was clicked.
import { react } from '#sandbox/domains/marketing/campaigns/reactions.ts';
import { linksOf } from '#sandbox/domains/marketing/emails/rendering.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { drawing } from '#sandbox/storage/pictures.ts';

export default restDomain(
  {
    'GET /:recipientId/opened': ({ world, params }) => {
      // The result isn't looked at: an unknown recipient gets the same empty picture of one by one
      // as a known one.
      react(world, params.recipientId, 'opened');
      return drawing([0, 0, 1, 1], '');
    },

    'GET /:recipientId/links/:index': (request) => {
      const { tables, world, params } = request;
      const reached = react(world, params.recipientId, 'clicked');
      const template = tables.emailTemplates.get(reached?.campaign.id);
      // The index is a place in the list of links made for this client, so that list must keep its
      // order between sending and clicking. An index that is no number or past the end finds
      // nothing.
      const address = reached && template && linksOf(world, template, reached.client)[Number(params.index)];
      // No recipient, no template and no such link all end on the same page.
      return address ? { status: 302, headers: { Location: address } } : invalidLink(request);
    },
  },
  '/e',
);
