import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitAnswer } from './e-invoicing/connection.ts';

/** Tax offices that were asked will still answer. */
export default function takeUp({ world, tables }: Visit) {
  for (const connection of tables.eInvoicingConnections.where(({ status }) => status === 'PENDING'))
    awaitAnswer(world, tables.businesses.need(connection.id), connection);
}
