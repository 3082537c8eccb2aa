/*
 * Lists, shows, adds, changes and deletes the suppliers of a workspace's products. Sent fields go
 * through readSupplier, and a supplier in an answer goes through counted, which counts its
 * products at that moment instead of storing a number. Deleting keeps the record and gives it a
 * date, after its products have been detached.
 */
import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { demandValid, undeleted, readText } from '#sandbox/http/sentFields.ts';

import { addSupplier } from '#sandbox/engines/goods/products.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ProductSupplier } from '#sandbox/model/products.ts';
import { fold } from '#sandbox/world/List.ts';
import { isOpenStockOrder } from '#src/catalog/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { supplierResource } from './supplierOnWire.ts';

function supplierOf({ tables, own, demand, params }: RestRequest) {
  demand('PRODUCTS');
  return own(tables.productSuppliers, params.id);
}

/**
 * Lays the sent fields over the stored ones, so a change may send just what differs: a body with a
 * new phone number keeps the old name. The merged result is checked as a whole. The five fields
 * returned are picked by name, so an id or deletedAt in the body goes no further.
 */
function readSupplier({ body }: RestRequest, before?: ProductSupplier) {
  const sent = { ...before, ...attributesOf<ProductSupplier>(body) };
  const text = (field: keyof ProductSupplier, limit = 255) => readText(sent[field] ?? '', field, limit);
  const [name, email] = [text('name'), text('email')];
  // An empty email is accepted, but one that is filled in must look like an address.
  demandValid({ name, email: !email || isEmail(email) });
  return {
    name,
    email,
    description: text('description', 1024),
    firstName: text('firstName'),
    phoneNumber: text('phoneNumber', 32),
  };
}

const productsOf = ({ tables, workspace }: Visit, id: string) =>
  tables.productList(workspace.id, { where: ({ supplierId }) => supplierId === id });

const counted = (visit: Visit, supplier: ProductSupplier) =>
  supplierResource({ ...supplier, productsCount: productsOf(visit, supplier.id).total });

export default restDomain({
  // Without a page number, returns all of them for a picker.
  'GET /inventory/suppliers': (visit) => {
    const { tables, workspace, demand, query } = visit;
    demand('PRODUCTS');
    const { asked, cut, meta } = readPaging(query);
    // Without a search the text is empty, and since every string includes an empty one, nothing is
    // filtered out. Name, email and first name are searched as one folded text.
    const found = tables
      .productSuppliersOf(workspace.id)
      .filter(({ name, email, firstName }) =>
        fold(`${name} ${email} ${firstName}`).includes(fold(asked.search ?? '').trim()),
      )
      .toSorted((a, b) => a.name.localeCompare(b.name));
    // The meta below counts what was found before the cut, so the caller can work out how many
    // pages there are.
    const rows = query.has('page') ? cut(found) : found;
    return jsonApi(
      rows.map((supplier) => counted(visit, supplier)),
      { meta: meta(found.length) },
    );
  },

  'GET /inventory/suppliers/:id': (visit) => jsonApi(counted(visit, undeleted(supplierOf(visit)))),

  'POST /inventory/suppliers': (visit) => {
    visit.demand('PRODUCTS');
    const supplier = addSupplier(visit.tables, visit.workspace.id, readSupplier(visit));
    return jsonApi(counted(visit, supplier), {}, 201);
  },

  'PATCH /inventory/suppliers/:id': (visit) => {
    const before = undeleted(supplierOf(visit));
    const supplier = visit.tables.productSuppliers.change(before.id, readSupplier(visit, before));
    return jsonApi(counted(visit, supplier));
  },

  'DELETE /inventory/suppliers/:id': (visit) => {
    const { tables, workspace, world } = visit;
    const { id } = supplierOf(visit);
    const pending = tables.stockOrderList(workspace.id, {
      where: ({ supplierId, status }) => supplierId === id && isOpenStockOrder(status),
    });
    // Refused before the first write, so a supplier with open stock orders keeps its products.
    if (pending.total) throw refusedForm([{ code: 'invalid', detail: 'pending_orders' }]);
    // Products outlive their supplier: they are detached first, so that none of them points to a
    // deleted one.
    for (const product of productsOf(visit, id).rows)
      tables.products.change(product.id, { supplierId: null });
    tables.productSuppliers.change(id, { deletedAt: world.clock.now().toString() });
    return noContent();
  },
});
