import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Whoever has been merged into another client has left the table, and is as gone as a deleted one. */
export function presentClient({ tables, own }: Visit, id: string) {
  if (tables.clients.get(id)?.deletedAt !== null)
    throw new Refusal(422, 'That client no longer exists.', { code: 'CUSTOMER_DELETED' });
  return own(tables.clients, id);
}
