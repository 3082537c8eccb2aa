/*
 * Resolves which locations an item is valid at and words the result; the flag and the number of
 * locations from the hook suit the formatter's first two arguments.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { html__ } from '#src/checkout/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

/** A missing or empty list means all locations. */
export function useValidLocations(ids?: readonly string[] | null) {
  const all = useSelector(locationSelectors.getExistingLocationList);
  const isAllLocations = !ids?.length;
  // Ids without an existing location drop out, and the order is that of the store, not of ids.
  return { isAllLocations, locations: isAllLocations ? all : all.filter(({ id }) => ids.includes(id)) };
}

export function formatValidAtLocations(
  isAllLocations: boolean,
  locationsCount: number,
  a: (text: ReactNode) => ReactNode,
) {
  // The flag wins over the count, so even a single existing location reads "all locations".
  if (isAllLocations) return html__('Valid at <a>all locations</a>', {}, { a });
  return locationsCount === 1
    ? html__('Valid at <a>1 location</a>', {}, { a })
    : html__('Valid at <a>%{count} locations</a>', { count: formatNumber(locationsCount) }, { a });
}
