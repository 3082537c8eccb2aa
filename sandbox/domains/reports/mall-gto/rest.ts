// Stands in for the malls: what they tell their tenants, and the files that have arrived.
import { makeKeyPair } from '#sandbox/domains/reports/data-connector/keyPairs.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { GTO_COUNTRY } from '#src/reports/mall-gto/wire.ts';
import { hostOf, MALLS, tenantOf } from './mallServer.ts';

/**
 * Locations that have closed are left out, so they get neither details nor a new key.
 */
function tenantsOf({ demand, workspace, tables }: Visit) {
  demand('BUSINESS_SETTINGS');
  if (workspace.countryCode !== GTO_COUNTRY) throw new Refusal(404, 'This business isn’t in a mall.');
  return tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
}

/**
 * Escapes names and values itself, so callers pass plain text.
 */
const list = (entries: [string, string][]) =>
  `<dl>${entries.map(([name, value]) => `<dt>${escapeHtml(name)}</dt><dd>${escapeHtml(value)}</dd>`).join('')}</dl>`;

/**
 * The sign-in is the same at each mall, as it comes from the location alone; only the host
 * differs. The button sends the location's id to POST /keys.
 */
const tenant = (location: Location) => {
  const { tenantId, username, password } = tenantOf(location);
  return `<h2>${escapeHtml(location.name)}</h2>
${list([
  ['Tenant ID', tenantId],
  ...MALLS.map(({ id, name }): [string, string] => [`Host at ${name}`, hostOf(id)]),
  ['Port', '22'],
  ['Directory', '/gto'],
  ['Username', username],
  ['Password', password],
])}
<form method="post" action="/mall/keys?__pid=${location.businessId}">
<button name="location" value="${location.id}">Get a private key</button></form>`;
};

export default restDomain(
  {
    'GET /tenants': (visit) => {
      // Goes location by location, so the files are grouped in the order of the tenants above
      // them, and those of a closed location aren't listed.
      const files = tenantsOf(visit).flatMap(({ id }) =>
        visit.tables
          .gtoExportsOf(visit.workspace.id)
          .filter(({ locationId }) => locationId === id)
          .map(({ fileName, text }): [string, string] => [fileName, text]),
      );
      return clientPage(
        'Your mall’s server',
        `${tenantsOf(visit).map(tenant).join('')}<h2>Files</h2>${list(files)}`,
      );
    },

    /** The mall keeps only its public half. */
    'POST /keys': (request) => {
      // Object() turns a missing body into an empty object, which ends in the 404 below instead of
      // a TypeError.
      const { location } = Object(request.body) as { location?: string };
      // Searching among the business's own open locations keeps another business's id from getting
      // a key.
      const owner = tenantsOf(request).find(({ id }) => id === location);
      if (!owner) throw new Refusal(404, 'This tenant doesn’t exist.');
      const { publicKey, privateKey } = makeKeyPair();
      // The id is the location's, so a new key takes the place of the old one, and letsIn then
      // refuses a connection that still has the old public key.
      request.tables.mallKeys.add({ id: owner.id, publicKey });
      return clientPage(
        'Your private key',
        `<p>Copy it now. You won’t be able to see it again.</p><pre>${privateKey}</pre>`,
      );
    },

    'GET /files/:id/:name': ({ demand, own, tables, params }) => {
      // The file is found by its id; the name in the path isn't read.
      demand('BUSINESS_SETTINGS');
      const { text } = own(tables.gtoExports, params.id);
      return { status: 200, headers: { 'Content-Type': 'text/csv; charset=utf-8' }, body: text };
    },
  },
  '/mall',
);
