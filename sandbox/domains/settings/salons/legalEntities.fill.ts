import { addCompany } from '#sandbox/engines/wallets/verification.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** Everyone who takes cards has been verified; the main salon's school is a separate company. */
export default {
  tables: ['legalEntities'],
  fill({ salon, tables, business, cases, day }) {
    if (business.quorvelPayStatus === 'not_set') return;
    const companies = [addCompany(tables, business)];
    if (salon !== 'main') return;
    const school = addCompany(tables, business, { legalName: `${business.name} Academy Ltd` });
    companies.push(tables.legalEntities.change(school.id, { dataReviewedAt: `${day(-380)}T09:00:00Z` }));
    cases['two verified companies'] = { legalEntityIds: companies.map(({ id }) => id) };
  },
} satisfies Filling;
