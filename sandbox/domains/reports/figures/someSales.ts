import type { Visit } from '#sandbox/http/Visit.ts';
import { IN_THE_SALON } from './appointments.ts';
import { type Line, ONLINE_STORE, sales } from './sales.ts';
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
        count: ({ sale }) => (sale.originalSaleId ? null : sale.id),
      },
      average: { title: 'Average sale', type: 'MONEY', ratio: ['total', 'sales'] },
    },
  };
}

/** Only those whose visits were booked by the clients themselves. */
export function onlineSales(visit: Visit): Source<Line> {
  const source = sales(visit);
  const { keyOf } = source.groupings.channel!;
  const others = [...IN_THE_SALON, ONLINE_STORE];
  return {
    ...source,
    rows: (period) => source.rows(period).filter((line) => !others.includes(keyOf(line) ?? '')),
  };
}
