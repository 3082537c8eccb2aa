import { businessToday } from '#src/core/entities/today.ts';
/** Six months, this one among them, on the business's calendar. */
export function getPaymentsChartRange() {
  const today = businessToday();
  return { dateFrom: today.subtract({ months: 5 }).toString(), dateTo: today.toString() };
}
