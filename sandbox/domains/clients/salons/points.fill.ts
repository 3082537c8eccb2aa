import type { PointsReason } from '#sandbox/model/loyalty.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** What some regulars have earned with their visits. One of them has more than any goal asks for. */
const EARNED = [40, 120, 300, 90, 180, 60, 260, 30];
const MOST = 1100;
const REWARD = -100;

export default {
  tables: ['pointsEntries'],
  salons: ['main'],
  fill({ tables, business: { id: businessId }, day }) {
    const regulars = tables.clientsOf(businessId).slice(160, 200);
    for (const [index, { id: clientId }] of regulars.entries()) {
      const add = (points: number, reason: PointsReason, daysAgo: number) =>
        tables.pointsEntries.add({
          id: tables.pointsEntries.newId(businessId),
          businessId,
          clientId,
          points,
          reason,
          sourceId: null,
          at: `${day(-daysAgo)}T16:20:00Z`,
        });
      add(index ? EARNED[index % EARNED.length]! : MOST, 'sale', 50 - index);
      add(EARNED[(index + 3) % EARNED.length]!, 'sale', 1 + (index % 20));
      if (index % 4 === 2) add(REWARD, 'reward', index % 9);
    }
  },
} satisfies Filling;
