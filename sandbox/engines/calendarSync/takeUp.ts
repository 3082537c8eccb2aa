/*
 * Starts each sync that stands at "new" or "syncing" over again through runSync.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { runSync } from './runSync.ts';

export default function takeUp({ world, tables }: Visit) {
  for (const sync of tables.calendarSyncs.where(({ status }) => status === 'new' || status === 'syncing'))
    runSync(world, sync.id);
}
