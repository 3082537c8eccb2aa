import type { Employee } from '#src/core/entities/Employee.ts';
import { teamMemberMatcher } from '#src/core/entities/teamMemberMatcher.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';

export const TEAM_MEMBERS_SORT_FIELDS = {
  name: 'firstName',
  createdAt: 'createdAt',
  rating: 'rating',
} as const;

export interface TeamListFilters {
  query: string;
  /** People who work at any of these locations; an empty list means all locations. */
  locationIds: readonly string[];
  status: string;
  /** A sort field, or nothing for the team's own order. */
  sortBy: string;
  sortOrder: string;
}

export const TEAM_STATUSES = { ACTIVE: 'active', ARCHIVED: 'archived', ALL: 'all' } as const;

const hasStatus = ({ deletedAt, isRemoved }: Employee, status: string) =>
  !isRemoved && (status === TEAM_STATUSES.ALL || (status === TEAM_STATUSES.ARCHIVED) === Boolean(deletedAt));

type Comparison = (a: Employee, b: Employee) => number;

/** Undefined for a field that it doesn't know, so that an old address shows the team's own order. */
function comparisonBy(sortBy: string): Comparison | undefined {
  const { compare } = new Intl.Collator(getCurrentLanguage(), { numeric: true });
  switch (sortBy) {
    case TEAM_MEMBERS_SORT_FIELDS.name:
      return (a, b) => compare(a.name, b.name);
    case TEAM_MEMBERS_SORT_FIELDS.createdAt:
      return (a, b) => compare(a.employmentStartDate ?? '', b.employmentStartDate ?? '');
    case TEAM_MEMBERS_SORT_FIELDS.rating:
      return (a, b) => (a.rating ?? 0) - (b.rating ?? 0);
    default:
      return undefined;
  }
}

/** Filters and sorts every list of the team in the same way. */
export function teamListFilterAndSort(
  team: readonly Employee[],
  { query, locationIds, status, sortBy, sortOrder }: TeamListFilters,
) {
  const matches = teamMemberMatcher(query);
  const works = ({ locations }: Employee) =>
    !locationIds.length || locationIds.some((id) => locations.includes(id));
  const compare = comparisonBy(sortBy);
  const direction = sortOrder === 'desc' ? -1 : 1;
  return team
    .filter((person) => hasStatus(person, status) && works(person) && matches(person))
    .toSorted((a, b) => (compare ? direction * compare(a, b) : a.sortingId - b.sortingId));
}
