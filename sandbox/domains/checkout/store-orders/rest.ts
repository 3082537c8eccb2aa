/*
 * Looks up the store under the workspace's own id and answers with a list, so that a business
 * without one gets an empty list instead of an error.
 */
import { shopOnWire } from '#sandbox/engines/goods/storeOffers.ts';
import { jsonApi } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  // A business has one store, or none.
  'GET /pannock-backoffice-shops': ({ tables, workspace, demand }) => {
    demand('PANNOCK_ORDERS', 'PANNOCK_STORE');
    const shop = tables.shops.get(workspace.id);
    return jsonApi(shop ? [shopOnWire(shop)] : []);
  },
});
