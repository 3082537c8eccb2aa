// Stands in for Meta's page, on which a business chooses whose visitors can book.
import type { Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { returnAddress } from '#sandbox/http/returnAddress.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/**
 * A grant lasts ten minutes, 600,000 milliseconds on the world's clock.
 */
const GRANT_MS = 10 * 60_000;

/**
 * The position in this list is what the buttons send, so both handlers must build it in the same
 * order: 0 is the business itself, 1 its first open location.
 */
const pagesOf = ({ workspace, tables }: Visit) => [
  workspace.name,
  ...tables
    .locationsOf(workspace.id)
    .filter(({ deletedAt }) => !deletedAt)
    .map(({ name }) => `${workspace.name} ${name}`),
];

export default restDomain(
  {
    'GET /authorize': (visit) => {
      // The form sends only its own fields, so what the answer needs again travels along as hidden
      // ones. Values are escaped because they land inside an HTML attribute.
      const carried = Object.entries({
        redirect_uri: returnAddress(visit).href,
        state: visit.query.get('state') ?? '',
        __pid: visit.workspace.id,
      }).map(([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`);
      const pages = pagesOf(visit).map(
        (name, place) => `<button name="page" value="${place}">${escapeHtml(name)}</button>`,
      );
      return clientPage(
        'Let people book from your page?',
        `<p>The sandbox stands in for Meta here. Choose a page.</p>
<form action="/meta/answer">${[...carried, ...pages].join('')}<button>Cancel</button></form>`,
      );
    },

    'GET /answer': (visit): Answer => {
      const address = returnAddress(visit);
      const { tables, world, workspace, query } = visit;
      // The Cancel button has no name, so `page` is missing then. A position outside the list also
      // gives undefined, and both end as a denial.
      const pageName = query.has('page') ? pagesOf(visit)[Number(query.get('page'))] : undefined;
      const grant =
        pageName &&
        tables.metaGrants.add({
          id: crypto.randomUUID(),
          businessId: workspace.id,
          pageName,
          redirectUri: address.href,
          expiresAt: world.clock.milliseconds + GRANT_MS,
        });
      const outcome = grant ? ['code', grant.id] : ['error', 'access_denied'];
      // Replaces the whole query of the return address. `state` goes back as it came, so the
      // client can match the answer to its request.
      address.search = String(new URLSearchParams([outcome, ['state', query.get('state') ?? '']]));
      // Status 303 makes the browser fetch the address with GET.
      return { status: 303, headers: { Location: address.href } };
    },
  },
  '/meta',
);
