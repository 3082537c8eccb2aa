/*
 * Seeds loan data for three salons: offers for main and busy, a running loan for Sydney.
 * Everything hangs on the salon's first legal entity, whose account holder links offers and loans
 * to it; without an entity nothing is added.
 */
import { accountHolderOf } from '#sandbox/engines/wallets/accountHolders.ts';
import { toFields } from '#sandbox/engines/wallets/verification.ts';
import { walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

const TERMS = { repaymentRate: '12', repaymentMaxDays: 180 };
const OFFERS: Record<string, [amount: string, fee: string][]> = {
  main: [['12000.00', '1080.00']],
  busy: [
    ['10000.00', '900.00'],
    ['25000.00', '2500.00'],
    ['60000.00', '6600.00'],
  ],
};
const LOAN_DAYS_AGO = 40;

/** The main salon is offered a loan, the busy one several, and in Sydney one is being paid back. */
export default {
  tables: ['loanOffers', 'loans'],
  salons: ['main', 'busy', 'Sydney'],
  fill({ salon, tables, business, day }) {
    const businessId = business.id;
    const [entity] = tables.legalEntitiesOf(businessId);
    if (!entity) return;
    const accountHolderId = accountHolderOf(entity)!;
    // Sydney has no entry in `OFFERS`, so nothing is offered there.
    for (const [amount, fee] of OFFERS[salon] ?? [])
      tables.loanOffers.add({
        id: tables.loanOffers.newId(businessId),
        businessId,
        accountHolderId,
        amount,
        fee,
        ...TERMS,
      });
    const [director] = entity.childEntities;
    // Two run the busy salon, and either may sign.
    if (salon === 'busy' && director) {
      // The partner copies the director's type and roles, so `signatoriesOf` treats the two alike;
      // only the id and the fields differ.
      const fields = toFields({ 'individual.name.firstName': 'Idris', 'individual.name.lastName': 'Cole' });
      tables.legalEntities.change(entity.id, {
        childEntities: [director, { ...director, id: `${entity.id}-partner`, fields }],
      });
    }
    if (salon !== 'Sydney') return;
    const [location] = tables.locationsOf(businessId);
    const began = day(-LOAN_DAYS_AGO);
    // 01:00 UTC is 11:00 or 12:00 in Sydney, so the instant falls on the day in `began` there too.
    const activatedAt = `${began}T01:00:00Z`;
    // With the fee, 21900.00 is owed, the sum the test counts on. No terms were signed for this
    // loan, so `documentId` is null.
    tables.loans.add({
      id: tables.loans.newId(businessId),
      businessId,
      accountHolderId,
      walletId: walletIdOf('location', location!.id),
      status: 'ACTIVE',
      amount: '20000.00',
      fee: '1900.00',
      ...TERMS,
      purposes: ['renovation'],
      createdAt: activatedAt,
      activatedAt,
      repaidAt: null,
      documentId: null,
      collectedUntil: began,
    });
  },
} satisfies Filling;
