import type { Filling } from '#sandbox/salons/Filling.ts';

/** A barbershop that has signed up and takes cards. */
const BARBERSHOP = '9';

export default {
  tables: ['businessReferrals'],
  salons: ['main'],
  fill({ tables, business, day }) {
    const createdAt = `${day(-40)}T10:20:00Z`;
    tables.businessReferrals.add({ id: BARBERSHOP, businessId: business.id, createdAt });
  },
} satisfies Filling;
