import type { Filling } from '#sandbox/salons/Filling.ts';

/** With the count `duplicates`, so many clients have been written down a second time. */
export default {
  tables: ['smartMerges'],
  salons: ['main'],
  fill({ tables, business, counts, day }) {
    for (const client of tables.clientsOf(business.id).slice(0, counts.duplicates ?? 0))
      tables.clients.add({
        ...client,
        id: tables.clients.newId(business.id),
        mobileNumber: null,
        createdAt: `${day(0)}T08:00:00Z`,
      });
  },
} satisfies Filling;
