import type { Filling } from '#sandbox/salons/Filling.ts';

/** Whoever takes cards is paid somewhere, once Checkout.com handles them. */
export default {
  tables: ['payoutAccounts'],
  fill({ tables, business }) {
    if (business.quorvelPayStatus === 'not_set') return;
    tables.payoutAccounts.add({
      id: business.id,
      businessId: business.id,
      accountHolderName: business.name,
      accountHolderAddress: '12 Garden Row',
      accountHolderCity: 'London',
      bankAccountNumber: '31926819',
      bankCode: 'LOYD',
    });
  },
} satisfies Filling;
