/*
 * Puts one Visa card on file for each of these businesses, so that they start with a way to pay
 * the platform.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

/** These have paid the platform by card before. */
export default {
  tables: ['platformPaymentMethods'],
  salons: ['main', 'busy'],
  // The year is counted from the sandbox's today, so the card doesn't run out as time passes: in
  // 2026 it expires on 2029-09-01.
  fill({ tables, business: { id: businessId }, day }) {
    tables.platformPaymentMethods.add({
      id: tables.platformPaymentMethods.newId(businessId),
      businessId,
      type: 'BANK_CARD',
      brand: 'visa',
      last4: '4242',
      expiresOn: `${Number(day(0).slice(0, 4)) + 3}-09-01`,
    });
  },
} satisfies Filling;
