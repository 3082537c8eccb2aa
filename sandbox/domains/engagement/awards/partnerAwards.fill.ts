import type { Filling } from '#sandbox/salons/Filling.ts';

const TYPE = 'Best in class';

/** This year's waits for the owner; two older ones are on the wall. */
export default {
  tables: ['partnerAwards'],
  salons: ['main'],
  fill({ tables, business, today, day }) {
    const year = Number(today.slice(0, 4));
    for (const past of [2, 1, 0])
      tables.partnerAwards.add({
        id: tables.partnerAwards.newId(business.id),
        businessId: business.id,
        year: year - past,
        type: TYPE,
        confirmationDeadline: `${past ? `${year - past}-06-30` : day(21)}T22:00:00Z`,
        ...(past && { delivery: { option: 'each-location', locationId: null } }),
      });
  },
} satisfies Filling;
