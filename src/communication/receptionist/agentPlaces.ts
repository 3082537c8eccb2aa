/*
 * Tells which locations a receptionist covers and how to name them together. Without a locationId
 * it covers all of them, but a business with a single location sees that location's name instead
 * of "All locations".
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { ReceptionistAgent } from './agents.ts';

/** The places where a receptionist answers, and what they are called. */
export function useAgentPlaces() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  return ({ locationId }: Pick<ReceptionistAgent, 'locationId'>) => {
    const own = locations.filter(({ id }) => !locationId || id === locationId);
    return {
      locations: own,
      placeName: locationId || own.length === 1 ? (own[0]?.name ?? '') : __('All locations'),
    };
  };
}
