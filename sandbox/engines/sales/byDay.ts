import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Whether it is only a tip that came later: `byDay` has taken it out of its sale. */
export const isTipApart = (tables: Tables, { id, createdAt }: Sale) =>
  tables.sales.need(id).createdAt !== createdAt;

/**
 * A sale, as it counts by day and place: without the tips that came later, and each of these for itself, at its own
 * moment. Lists, reports and accounts that add up days go through it.
 */
export function byDay(sale: Sale): Sale[] {
  const late = sale.tips.filter(({ at }) => at > sale.createdAt);
  if (!late.length) return [sale];
  const rest = sale.tips.filter((tip) => !late.includes(tip));
  return [
    { ...sale, tips: rest },
    ...[...Map.groupBy(late, ({ at }) => at)].map(([createdAt, tips]) => ({
      ...sale,
      items: [],
      discounts: [],
      serviceCharges: [],
      tips,
      createdAt,
      locationId: tips[0]!.locationId ?? sale.locationId,
    })),
  ];
}
