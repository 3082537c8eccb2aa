// Behind the pictures and links in a campaign's mail: they tell who has opened it, and what was clicked.
import { react } from '#sandbox/domains/marketing/campaigns/reactions.ts';
import { linksOf } from '#sandbox/domains/marketing/emails/rendering.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { drawing } from '#sandbox/storage/pictures.ts';

const NOTHING_HERE = {
  ...clientPage('This link isn’t valid', '<p>Please contact the salon if you need help.</p>'),
  status: 404,
};

export default restDomain(
  {
    'GET /:recipientId/opened': ({ world, params }) => {
      react(world, params.recipientId, 'opened');
      return drawing([0, 0, 1, 1], '');
    },

    'GET /:recipientId/links/:index': ({ tables, world, params }) => {
      const reached = react(world, params.recipientId, 'clicked');
      const template = tables.emailTemplates.get(reached?.campaign.id);
      const address = reached && template && linksOf(world, template, reached.client)[Number(params.index)];
      return address ? { status: 302, headers: { Location: address } } : NOTHING_HERE;
    },
  },
  '/e',
);
