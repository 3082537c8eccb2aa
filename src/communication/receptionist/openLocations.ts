import type { ReceptionistAgent } from './agents.ts';

/** Locations that may still need a receptionist. */
export const openLocationsFor = <Place extends { id: string }>(
  locations: readonly Place[],
  agents: readonly Pick<ReceptionistAgent, 'locationId'>[],
): Place[] =>
  agents.some(({ locationId }) => !locationId)
    ? []
    : locations.filter(({ id }) => !agents.some(({ locationId }) => locationId === id));
