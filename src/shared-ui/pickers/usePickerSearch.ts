import { type ReactNode, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import type { Employee } from '#src/core/entities/Employee.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { teamMemberMatcher } from '#src/core/entities/teamMemberMatcher.ts';

/** A person or a location to choose. The title, such as a job or an address, is shown below the name. */
export interface PickerEntry extends Partial<
  Pick<Employee, 'title' | 'email' | 'mobileNumber' | 'locations'>
> {
  id: string;
  name: string;
  /** Not shown, but the search finds it, too: the name that clients read. */
  publicName?: string;
  picture?: ReactNode;
}

/** Whoever has fewer entries sees them all at once. */
const SEARCHED_FROM = 8;

/** Finds entries by what is typed and, if they work at several locations, by one of these. */
export function usePickerSearch(entries: readonly PickerEntry[]) {
  const [text, setText] = useState('');
  const [locationId, setLocationId] = useState('');
  const existing = useSelector(locationSelectors.getExistingLocationList);
  const isSearched = entries.length >= SEARCHED_FROM;
  const locations = useMemo(() => {
    const used = new Set(isSearched ? entries.flatMap((entry) => entry.locations ?? []) : []);
    const places = existing.filter(({ id }) => used.has(id));
    return places.length > 1 ? places.map((place) => ({ id: place.id, name: teamNameOf(place) })) : [];
  }, [entries, existing, isSearched]);

  function find(typed: string) {
    const matches = teamMemberMatcher(typed);
    return entries.filter(
      ({ publicName, ...entry }) =>
        matches(publicName ? { ...entry, name: `${entry.name} ${publicName}` } : entry) &&
        (!locationId || Boolean(entry.locations?.includes(locationId))),
    );
  }
  return {
    isSearched,
    areNamesPeople: entries.some((entry) => entry.locations),
    text,
    setText,
    locations,
    locationId,
    setLocationId,
    find,
    found: find(text),
    isNarrowed: Boolean(text.trim() || locationId),
  };
}

export type PickerSearch = ReturnType<typeof usePickerSearch>;
