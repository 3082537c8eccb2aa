/*
 * Finds what still depends on products or voucher templates. Each entry demands its own right and
 * passes the ids through visit.own, so the lookup starts from items of the visitor's business.
 */
import { dependentsOfVoucher } from '#sandbox/engines/rewards/campaignsToCome.ts';
import type { DependentsOf } from '#sandbox/http/dependents.ts';
import { dependentsOfItems } from '#sandbox/domains/catalog/editing/prepaidUse.ts';

export default {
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
} satisfies DependentsOf;
