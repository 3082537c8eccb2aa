import type { Visit } from '#sandbox/http/Visit.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { type Line, sales } from './sales.ts';
import type { Source } from './Source.ts';

/**
 * The people who bought something, and those of them who had done so on an earlier day or come from the client list of
 * an old program.
 */
export function returning(visit: Visit): Source<Line> {
  const { tables, workspace } = visit;
  const dayOf = dayOnClock(workspace);
  const firstDays = new Map<string | null, string>();
  for (const { clientId, createdAt, voidance } of tables.salesOf(workspace.id)) {
    const day = dayOf(createdAt);
    if (!voidance && day < (firstDays.get(clientId) ?? '9')) firstDays.set(clientId, day);
  }
  const cameBack = ({ sale: { clientId, createdAt } }: Line) =>
    Boolean(tables.clients.get(clientId)?.wasClientBefore) || firstDays.get(clientId)! < dayOf(createdAt);
  const source = sales(visit);
  return {
    ...source,
    rows: (period) => source.rows(period).filter(({ sale }) => sale.clientId && !sale.originalSaleId),
    measures: {
      clients: { title: 'Clients', type: 'INTEGER', count: ({ sale }) => sale.clientId },
      returning: {
        title: 'Returning clients',
        type: 'INTEGER',
        count: (line) => (cameBack(line) ? line.sale.clientId : null),
      },
      first: {
        title: 'New clients',
        type: 'INTEGER',
        count: (line) => (cameBack(line) ? null : line.sale.clientId),
      },
      retention: { title: 'Retention', type: 'PERCENTAGE', ratio: ['returning', 'clients'] },
    },
  };
}
