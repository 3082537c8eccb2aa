import type { Filling } from '#sandbox/salons/Filling.ts';

/** What the owner goes through when a month is over. */
export default {
  tables: ['reportFolders'],
  salons: ['main'],
  fill({ tables, business }) {
    tables.reportFolders.add({
      id: `folder-${tables.reportFolders.newId(business.id)}`,
      businessId: business.id,
      name: 'Month end',
      description: 'What the bookkeeper asks for',
      reportIds: ['finance_summary', 'payments_summary', 'stock_on_hand'],
    });
  },
} satisfies Filling;
