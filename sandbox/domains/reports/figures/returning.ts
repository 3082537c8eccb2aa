import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { type Line, sales } from './sales.ts';
import type { Source } from './Source.ts';

interface Purchase extends Line {
  isReturning: boolean;
}

/**
 * The people who bought something, and those of them who had done so before the period or come from the client list of
 * an old program. The others are new in it, however often they came.
 */
export function returning(visit: Visit): Source<Purchase> {
  const { tables, workspace } = visit;
  const dayOf = dayOnClock(workspace);
  const firstDays = new Map<string | null, string>();
  for (const { clientId, createdAt, voidance } of tables.salesOf(workspace.id)) {
    const day = dayOf(createdAt);
    if (!voidance && day < (firstDays.get(clientId) ?? '9')) firstDays.set(clientId, day);
  }
  const cameBefore = (clientId: string | null, day: string) =>
    Boolean(tables.clients.get(clientId)?.wasClientBefore) || firstDays.get(clientId)! < day;
  const source = sales(visit);
  return {
    ...source,
    rows: (period) =>
      source
        .rows(period)
        .filter(({ sale }) => sale.clientId && !sale.originalSaleId)
        .map((line) => ({
          ...line,
          isReturning: cameBefore(line.sale.clientId, period?.dateFrom ?? ''),
        })),
    measures: {
      clients: { title: 'Clients', type: 'INTEGER', count: ({ sale }) => sale.clientId },
      returning: {
        title: 'Returning clients',
        type: 'INTEGER',
        count: ({ isReturning, sale }) => (isReturning ? sale.clientId : null),
      },
      first: {
        title: 'New clients',
        type: 'INTEGER',
        count: ({ isReturning, sale }) => (isReturning ? null : sale.clientId),
      },
      retention: { title: 'Retention', type: 'PERCENTAGE', ratio: ['returning', 'clients'] },
    },
  };
}
