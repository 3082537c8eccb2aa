import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'GET /inventory/suppliers': ({ tables, workspace, demand }) => {
    demand('PRODUCTS');
    return jsonApi(
      tables
        .productSuppliersOf(workspace.id)
        .map((supplier) => resource('inventory-product-suppliers', supplier)),
    );
  },
});
