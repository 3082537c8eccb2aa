import type { Tables } from '#sandbox/world/tables.ts';

/** The location itself or, since it closed, the one that has taken over. */
export function presentPlaceOf(tables: Tables, locationId: string): string {
  const successorId = tables.locations.get(locationId)?.successorId;
  return successorId ? presentPlaceOf(tables, successorId) : locationId;
}
