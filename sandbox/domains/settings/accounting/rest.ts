// Stands in for both accounting services: the page that asks for leave, and the books themselves.
import { type Answer, Refusal } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { returnAddress } from '#sandbox/http/returnAddress.ts';
import { type RestRequest, restDomain } from '#sandbox/http/routes.ts';
import { addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { ACCOUNTING_SERVICES, type AccountingServiceKey } from '#src/settings/accounting/wire.ts';
import type { LedgerOrganisation } from './model.ts';
import { listedAccounts, organisationsOf, taxRateName } from './organisations.ts';

/**
 * Ten minutes, in milliseconds like the world clock that it is added to.
 */
const GRANT_MS = 10 * 60_000;
const NAMES: Record<AccountingServiceKey, string> = { quickbooks: 'QuickBooks', xero: 'Xero' };

/**
 * Looks the path's service up in the known list, which also narrows its type to a key that NAMES
 * can be read with. Other values end in a 404.
 */
function serviceOf({ params }: RestRequest) {
  const service = ACCOUNTING_SERVICES.find((one) => one === params.service);
  if (!service) throw new Refusal(404, 'This accounting service isn’t supported.');
  return service;
}

/**
 * Only the value is escaped. The name goes in as it is, so it has to be a fixed key like those in
 * the authorize handler.
 */
const hidden = ([name, value]: [string, string]) =>
  `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`;

const STYLE = `<style>
  body { max-width: 48rem }
  table { border-collapse: collapse; width: 100%; margin-bottom: 2rem }
  th, td { text-align: start; padding: .375rem .5rem; border-bottom: 1px solid light-dark(#d3d3d3, #404040) }
  th:last-child, td:last-child { text-align: end; font-variant-numeric: tabular-nums }
  tfoot td { font-weight: 600 }
</style>`;

/**
 * The footer appears only when a sum is passed. It starts with the label and ends with the sum,
 * with empty cells between: three headings give `Total`, one empty cell and the sum. Fewer than
 * two headings would leave the footer wider than the table.
 */
const table = (name: string, head: string[], rows: string[][], sum?: string) => {
  const cells = (tag: string, texts: string[]) =>
    `<tr>${texts.map((text) => `<${tag}>${escapeHtml(text)}</${tag}>`).join('')}</tr>`;
  return `<table aria-label="${escapeHtml(name)}"><thead>${cells('th', head)}</thead>
<tbody>${rows.map((row) => cells('td', row)).join('')}</tbody>
${sum === undefined ? '' : `<tfoot>${cells('td', ['Total', ...head.slice(2).map(() => ''), sum])}</tfoot>`}</table>`;
};

/** With as many decimals as the amounts have. */
const sum = (amounts: string[]) =>
  roundAmount(addAmounts(0, ...amounts), amounts[0] ? (amounts[0].split('.')[1]?.length ?? 0) : 2);

function booksOf({ tables }: RestRequest, { id, name }: LedgerOrganisation) {
  // Archived accounts get no balance row, but a post to one still shows its name below, as that
  // name is looked up among all ledger accounts.
  const accounts = listedAccounts(tables, id);
  const posts = tables.ledgerPostsOf(id);
  // Newest day first. The days are compared as text.
  const days = [...Map.groupBy(posts, ({ day }) => day)].toSorted(([a], [b]) => b.localeCompare(a));
  // Adds up the posts of one account over all days. Tax lines have no account and so count towards
  // no balance; an account without posts gets a sum of nothing, with two decimals.
  const balanceOf = (accountId: string) =>
    sum(posts.flatMap((post) => (post.accountId === accountId ? post.amount : [])));
  return [
    `<h2>${escapeHtml(name)}</h2>`,
    table(
      `${name}’s accounts`,
      ['Code', 'Account', 'Balance'],
      accounts
        .toSorted((a, b) => a.code.localeCompare(b.code))
        .map((account) => [account.code, account.name, balanceOf(account.id)]),
    ),
    ...days.flatMap(([day, ofDay]) =>
      // Sales and what was given back are one sum, as in the list of sales.
      [
        ['Sales', ofDay.filter(({ kind }) => kind === 'Sales' || kind === 'Refunds')] as const,
        ['Everything else', ofDay.filter(({ kind }) => kind !== 'Sales' && kind !== 'Refunds')] as const,
      ].flatMap(([title, lines]) =>
        lines.length
          ? [
              `<h3>${title} on ${day}</h3>`,
              table(
                `${title} on ${day}`,
                ['Type', 'Account', 'Amount'],
                lines.map(({ kind, accountId, taxRateId, amount }) => [
                  kind,
                  tables.ledgerAccounts.get(accountId)?.name ?? taxRateName(taxRateId ?? ''),
                  amount,
                ]),
                title === 'Sales' ? sum(lines.map(({ amount }) => amount)) : undefined,
              ),
            ]
          : [],
      ),
    ),
  ].join('\n');
}

const showBooks = (service: AccountingServiceKey) => (request: RestRequest) => {
  const { tables, workspace, demand } = request;
  // Comes before organisationsOf, which isn't a plain read: it adds the companies and their
  // accounts to the tables when the business has none at this service.
  demand('BUSINESS_SETTINGS');
  const books = organisationsOf(tables, workspace, service).map((one) => booksOf(request, one));
  return clientPage(`Chart of accounts in ${NAMES[service]}`, STYLE + books.join('\n'));
};

export default restDomain(
  {
    'GET /:service/authorize': (request) => {
      const service = serviceOf(request);
      // The form has no method, so the browser sends it as a GET and builds the query from its
      // fields. What the answer handler needs again must therefore travel as hidden fields.
      const carried = Object.entries({
        redirect_uri: returnAddress(request).href,
        state: request.query.get('state') ?? '',
        __pid: request.workspace.id,
      }).map(hidden);
      // A browser sends the name and value of the clicked button only. Cancel has no name, so the
      // answer then arrives without an organisation.
      const choices = organisationsOf(request.tables, request.workspace, service).map(
        ({ id, name }) => `<button name="organisation" value="${id}">${escapeHtml(name)}</button>`,
      );
      return clientPage(
        'Allow Quorvel to update your accounts?',
        `<p>The sandbox stands in for ${NAMES[service]} here. Choose a company.</p>
<form action="/accounting/${service}/answer">${[...carried, ...choices].join('')}<button>Cancel</button></form>`,
      );
    },

    'GET /:service/answer': (request): Answer => {
      const { tables, world, query, workspace } = request;
      const address = returnAddress(request);
      // Searched only among this business's companies at this service, so an id from elsewhere
      // counts as a refusal, just like Cancel.
      const organisation = organisationsOf(tables, workspace, serviceOf(request)).find(
        ({ id }) => id === query.get('organisation'),
      );
      // Stays undefined without an organisation. The return address is stored as text here, before
      // its query is replaced below, so the grant keeps the address without code and state.
      const grant =
        organisation &&
        tables.ledgerGrants.add({
          id: crypto.randomUUID(),
          organisationId: organisation.id,
          redirectUri: address.href,
          expiresAt: world.clock.milliseconds + GRANT_MS,
        });
      const outcome = grant ? ['code', grant.id] : ['error', 'access_denied'];
      // Replaces the whole query of the return address. The state goes back with a refusal too,
      // and is empty if none came.
      address.search = String(new URLSearchParams([outcome, ['state', query.get('state') ?? '']]));
      return { status: 303, headers: { Location: address.href } };
    },

    'GET /quickbooks/app/chartofaccounts': showBooks('quickbooks'),
    'GET /xero/GeneralLedger/ChartOfAccounts.aspx': showBooks('xero'),
  },
  '/accounting',
);
