/** The preferred location if it is in the list, otherwise the one with the highest `sortingId`. */
export function getDefaultLocationId<Place extends { id: string; sortingId?: number | null }>(
  locations: readonly Place[],
  preferredLocationId?: string | null,
): Place {
  if (!locations.length)
    throw new Error('[getDefaultLocationId] locations param should have at least one element');
  return (
    locations.find(({ id }) => id === preferredLocationId) ??
    locations.reduce((best, one) => ((one.sortingId ?? 0) > (best.sortingId ?? 0) ? one : best))
  );
}
