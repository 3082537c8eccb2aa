import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** A client who was merged into another one is no longer in the table, and counts as deleted. */
export function presentClient({ tables, own }: Visit, id: string) {
  if (tables.clients.get(id)?.deletedAt !== null)
    throw new Refusal(422, 'This client no longer exists.', { code: 'CUSTOMER_DELETED' });
  return own(tables.clients, id);
}
