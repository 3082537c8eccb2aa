import { dependentsOfItems } from '#sandbox/domains/catalog/editing/prepaidUse.ts';
import { dependentsOfClients } from '#sandbox/domains/clients/saving/endClients.ts';
import { segmentsWith } from '#sandbox/domains/clients/segments/segmentsWith.ts';
import { dependentsOfVoucher } from '#sandbox/domains/marketing/submitting/campaignsToCome.ts';
import { dependentsOfTax } from '#sandbox/domains/settings/taxes/rest.ts';
import { dependentsOfLocation } from '#sandbox/domains/settings/locations/closeLocation.ts';
import {
  dependentsOfLeaving,
  dependentsOfOwnAccount,
  dependentsOfOwnPlace,
} from '#sandbox/domains/team/departures/settleWallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Dependent, DependentKind } from '#src/shared-ui/wire.ts';

/** "5000003:5000007": at that location, that person takes over. */
const readReplacements = (query: URLSearchParams) =>
  Object.fromEntries(
    (query.get('replacements') ?? '')
      .split(',')
      .filter(Boolean)
      .map((pair) => pair.split(':')),
  );

/** Each with the right that the request itself takes. */
const KINDS: Record<DependentKind, (visit: Visit, ids: readonly string[]) => Dependent[]> = {
  locations: (visit, ids) => {
    visit.demand('BUSINESS_SETTINGS');
    return ids.flatMap((id) => dependentsOfLocation(visit, visit.own(visit.tables.locations, id)));
  },
  employees: (visit, ids) => {
    visit.demand('EMPLOYEES');
    const team = ids.map((id) => visit.own(visit.tables.employees, id));
    return dependentsOfLeaving(visit, team, readReplacements(visit.query));
  },
  'own-place': dependentsOfOwnPlace,
  'own-account': dependentsOfOwnAccount,
  clients: (visit, ids) => {
    visit.demand('CUSTOMERS');
    return dependentsOfClients(
      visit,
      ids.map((id) => visit.own(visit.tables.clients, id)),
    );
  },
  'client-tags': (visit, ids) => {
    visit.demand('CLIENT_SETTINGS');
    return ids.flatMap((id) => segmentsWith(visit.tables, 'TAG', visit.own(visit.tables.clientTags, id)));
  },
  'client-sources': (visit, ids) => {
    visit.demand('CLIENT_SETTINGS');
    return ids.flatMap((id) =>
      segmentsWith(visit.tables, 'SOURCE', visit.own(visit.tables.clientSources, id)),
    );
  },
  'tax-rates': (visit, ids) => {
    visit.demand('POINT_OF_SALE_SETTINGS');
    return ids.flatMap((id) => dependentsOfTax(visit.tables, visit.own(visit.tables.taxRates, id).id));
  },
  products: (visit, ids) => {
    visit.demand('PRODUCTS');
    return dependentsOfItems(visit, {
      type: 'PRODUCTS',
      ids: ids.map((id) => visit.own(visit.tables.products, id).id),
    });
  },
  'voucher-templates': (visit, ids) => {
    visit.demand('MANAGE_VOUCHERS');
    return ids.flatMap((id) => dependentsOfVoucher(visit, visit.own(visit.tables.voucherTemplates, id)));
  },
};

export default restDomain({
  /** What depends on these records. */
  'GET /dependents/:kind': (visit) => {
    const { params, query } = visit;
    // Whoever has left their last team can still delete their account.
    if (params.kind !== 'own-account') visit.admit();
    const kind = Object.keys(KINDS).find((one): one is DependentKind => one === params.kind);
    if (!kind) throw new Refusal(404, 'This type doesn’t exist.');
    const dependents = KINDS[kind](visit, (query.get('ids') ?? '').split(',').filter(Boolean));
    return jsonApi(dependents.map(({ type: id, ...one }) => resource('dependents', { id, ...one })));
  },
});
