import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitAgent } from './desk.ts';

/** Who was waiting for a specialist still does. */
export default function takeUp({ world, tables }: Visit) {
  for (const { id } of tables.supportConversations.where(({ status }) => status === 'waiting'))
    awaitAgent(world, id);
}
