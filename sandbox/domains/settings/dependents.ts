/*
 * Finds what depends on the given locations or tax rates: the permission is demanded first, then
 * each row is looked up through `own`, and the answers are joined in one list.
 */
import type { DependentsOf } from '#sandbox/http/dependents.ts';
import { dependentsOfLocation } from './locations/closeLocation.ts';
import { dependentsOfTax } from './taxes/rest.ts';

export default {
  locations: (visit, ids) => {
    visit.demand('BUSINESS_SETTINGS');
    return ids.flatMap((id) => dependentsOfLocation(visit, visit.own(visit.tables.locations, id)));
  },
  'tax-rates': (visit, ids) => {
    visit.demand('POINT_OF_SALE_SETTINGS');
    return ids.flatMap((id) => dependentsOfTax(visit.tables, visit.own(visit.tables.taxRates, id).id));
  },
} satisfies DependentsOf;
