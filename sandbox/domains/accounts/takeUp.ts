/*
 * Schedules the stored deletion requests again; awaitDeletion skips those without a date.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { awaitDeletion } from './workspaces/ownership.ts';

export default function takeUp({ world, tables }: Visit) {
  for (const request of tables.deletionRequests.all()) awaitDeletion(world, request);
}
