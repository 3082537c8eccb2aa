import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitAgent } from './desk.ts';

/** People who were waiting for a specialist still are. */
export default function takeUp({ world, tables }: Visit) {
  for (const { id } of tables.supportConversations.where(({ status }) => status === 'waiting'))
    awaitAgent(world, id);
}
