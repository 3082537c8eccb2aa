import type { ReceptionistAgent } from './agents.ts';

/** Where clients may still have nobody to talk to. */
export const openLocationsFor = <Place extends { id: string }>(
  locations: readonly Place[],
  agents: readonly Pick<ReceptionistAgent, 'locationId'>[],
): Place[] =>
  agents.some(({ locationId }) => !locationId)
    ? []
    : locations.filter(({ id }) => !agents.some(({ locationId }) => locationId === id));
