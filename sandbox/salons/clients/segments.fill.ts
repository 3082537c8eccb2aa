/*
 * Gives the main salon a single client segment, which covers the clients added within the last 30
 * days.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

export default {
  tables: ['clientSegments'],
  salons: ['main'],
  fill({ tables, business }) {
    tables.clientSegments.add({
      id: tables.clientSegments.newId(business.id),
      businessId: business.id,
      name: 'New clients',
      description: 'Added in the last 30 days',
      addedWithinDays: 30,
    });
  },
} satisfies Filling;
