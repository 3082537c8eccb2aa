/*
 * Narrows the team to a search and a location, then sorts it by name or start date. The given list
 * stays unchanged, since filtering makes a new one.
 */
import type { Employee } from '#src/core/entities/Employee.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { foldText } from '#src/core/values/foldText.ts';

export const TEAM_MEMBERS_SORT_FIELDS = { name: 'firstName', createdAt: 'createdAt' } as const;

export const DEFAULT_TEAM_FILTERS = { query: '', locationId: '', sortBy: 'firstName', sortOrder: 'asc' };
export type TeamFilters = typeof DEFAULT_TEAM_FILTERS;

export function teamListFilterAndSort(
  team: readonly Employee[],
  { query, locationId, sortBy, sortOrder }: TeamFilters,
) {
  // An empty query splits into one empty word, which every text contains, so it excludes nobody.
  const words = foldText(String(query)).split(/\s+/);
  const matches = ({ name, title, email, mobileNumber, locations }: Employee) => {
    // The words may match in different fields. With the number's spaces removed, both '555123' and
    // '555 123' find it.
    const known = foldText([name, title, email, mobileNumber?.replaceAll(' ', '')].join(' '));
    return (
      (!locationId || locations.includes(String(locationId))) && words.every((word) => known.includes(word))
    );
  };
  // A missing start date sorts as empty text, so it comes first in ascending order.
  const keyOf = (member: Employee) =>
    sortBy === TEAM_MEMBERS_SORT_FIELDS.createdAt ? (member.employmentStartDate ?? '') : member.name;
  const { compare } = new Intl.Collator(getCurrentLanguage(), { numeric: true });
  const direction = sortOrder === 'desc' ? -1 : 1;
  return team.filter(matches).toSorted((a, b) => direction * compare(keyOf(a), keyOf(b)));
}
