/*
 * Works out what a period's sales earn by tiers, and finds that period's first day, by which a
 * caller can pool the sales that count towards the same tiers.
 */
import type { CommissionCampaign } from '#sandbox/model/commissions.ts';
import type { TieredCommission } from '#src/team/wire.ts';

/** What the sales of one period earn. */
export function earnedInTiers(
  { tierType, rateType, tieredCommissionRates }: TieredCommission,
  sales: number,
): number {
  const tiers = tieredCommissionRates.map(({ salesFrom, value }) => ({
    from: Number(salesFrom),
    value: Number(value),
  }));
  const reached = tiers.filter(({ from }) => sales > 0 && sales >= from);
  // Tiers have to come in ascending order, as the last one reached counts as the highest. Sales of
  // 0 or less reach none and earn 0.
  const counted = tierType === 'RETROACTIVE' ? reached.slice(-1) : reached;
  if (rateType === 'fixed') return counted.reduce((sum, { value }) => sum + value, 0);
  if (tierType === 'RETROACTIVE') return (sales * (counted[0]?.value ?? 0)) / 100;
  // With 10% from 0 and 20% from 1000, sales of 1500 earn 100 + 100 = 200. Retroactive tiers would
  // give 20% of it all, 300.
  return counted.reduce((sum, { from, value }, place) => {
    const end = Math.min(sales, counted[place + 1]?.from ?? sales);
    return sum + ((end - from) * value) / 100;
  }, 0);
}

/** The first day of the sales period that contains a day. */
export function salesPeriodOf(
  { salesPeriod, restartsOn }: Pick<CommissionCampaign, 'salesPeriod' | 'restartsOn'>,
  day: string,
): string {
  const date = Temporal.PlainDate.from(day);
  const first = restartsOn ?? 1;
  if (salesPeriod === 'WEEKLY') return date.subtract({ days: (date.dayOfWeek - first + 7) % 7 }).toString();
  if (salesPeriod !== 'MONTHLY') return day;
  // In a short month the 31st is its last day.
  const start = date.with({ day: first });
  const isAhead = Temporal.PlainDate.compare(start, date) > 0;
  return (isAhead ? date.subtract({ months: 1 }).with({ day: first }) : start).toString();
}
