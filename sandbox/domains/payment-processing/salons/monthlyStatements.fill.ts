/*
 * Creates fourteen months of statements for each merchant agreement of the business, counting back
 * from last month. Each month gets an invoice, and one month a credit note as well. The local add
 * fills in the usual fields, and what is passed to it overrides them.
 */
import type { MonthlyStatement } from '#sandbox/model/monthlyStatements.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

const MONTHS = 14;
const CREDITED_MONTHS_AGO = 4;

/** The months before this one, the latest first. In the last one the merchant took no payments. */
export default {
  tables: ['monthlyStatements'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, random, today }) {
    // A random amount between the two limits, as text with two decimal places.
    const amount = (least: number, most: number) => (least + random.next() * (most - least)).toFixed(2);
    for (const { merchantProviderId: providerId } of tables.merchantAgreementsOf(business.id)) {
      for (let months = 1; months <= MONTHS; months++) {
        // From 2026-03-19 this runs from February 2026 back to January 2025. Temporal shortens the
        // day where a month lacks it, so no month is skipped on the 31st.
        const { year, month } = Temporal.PlainDate.from(today).subtract({ months });
        const add = (statement: Partial<MonthlyStatement>) =>
          tables.monthlyStatements.add({
            id: tables.monthlyStatements.newId(business.id),
            providerId,
            year,
            month,
            currencyCode: business.currencyCode,
            billingDocumentType: 'invoice',
            invoiceExists: true,
            paymentFees: '0.00',
            newClientFees: '0.00',
            ...statement,
          });
        // This month gets two statements: the credit note here and the usual invoice below.
        if (months === CREDITED_MONTHS_AGO)
          add({ billingDocumentType: 'credit-note', newClientFees: '-6.40' });
        add(
          months === 1
            ? { invoiceExists: false }
            : { paymentFees: amount(35, 70), newClientFees: amount(7, 30) },
        );
      }
    }
  },
} satisfies Filling;
