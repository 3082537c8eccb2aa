/*
 * Builds two variants of the sales source, one with more measures and one with fewer rows, and
 * leaves the rest of it as it is.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { NOT_BOOKED_ONLINE } from '#src/reports/wire.ts';
import { type Line, sales } from './sales.ts';
import type { Source } from './Source.ts';

/** Sales, with their average value. */
export function countedSales(visit: Visit): Source<Line> {
  const source = sales(visit);
  return {
    ...source,
    measures: {
      ...source.measures,
      sales: {
        title: 'Sales',
        type: 'INTEGER',
        // Refunds lower the total but aren't sales of their own: 100.00 and 50.00 with a refund of
        // 30.00 average 120.00 / 2 = 60.00.
        count: ({ sale }) => (sale.originalSaleId ? null : sale.id),
      },
      average: { title: 'Average sale', type: 'MONEY', ratio: ['total', 'sales'] },
    },
  };
}

/** Only those whose visits were booked by the clients themselves. */
export function onlineSales(visit: Visit): Source<Line> {
  const source = sales(visit);
  // The channel grouping's own key is used, so this agrees with the channels that the sales
  // reports show.
  const { keyOf } = source.groupings.channel!;
  return {
    ...source,
    rows: (period) => source.rows(period).filter((line) => !NOT_BOOKED_ONLINE.includes(keyOf(line) ?? '')),
  };
}
