import type { Filling } from '#sandbox/salons/Filling.ts';

/** Businesses that take cards have a payout account, once Checkout.com handles their payments. */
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
