/*
 * Defines the sort orders of the roster and applies them. An order is a key whose prefix picks the
 * field and whose "_desc" ending reverses the direction, so a new key has to follow that pattern.
 * Names sort ids or locations, while shifts and hours sort finished rows. Each sorter returns a
 * plain copy for keys that aren't its own, so callers can pass whichever order is chosen.
 */
import { __ } from '#src/calendar/texts.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';

/** The rows are the team of a location, or the locations of a team member. */
export type RosterVariant = 'location' | 'team-member';

/**
 * An entry without `only` is offered in both variants. Labels are functions, so they are
 * translated when the list is built and not when the module loads.
 */
const SORTS = {
  default: { label: () => __('Custom order') },
  shifts_desc: { label: () => __('Shifts (most first)'), reported: 'shifts_most_first' },
  shifts_asc: { label: () => __('Shifts (fewest first)'), reported: 'shifts_fewest_first' },
  hours_desc: { label: () => __('Hours (most first)'), reported: 'hours_most_first' },
  hours_asc: { label: () => __('Hours (fewest first)'), reported: 'hours_fewest_first' },
  name_asc: { label: () => __('Name (A-Z)'), reported: 'name_a_z', only: 'location' },
  name_desc: { label: () => __('Name (Z-A)'), reported: 'name_z_a', only: 'location' },
  surname_asc: { label: () => __('Surname (A-Z)'), reported: 'surname_a_z', only: 'location' },
  surname_desc: { label: () => __('Surname (Z-A)'), reported: 'surname_z_a', only: 'location' },
  location_asc: { label: () => __('Location (A-Z)'), only: 'team-member' },
  location_desc: { label: () => __('Location (Z-A)'), only: 'team-member' },
} as Record<string, { label: () => string; reported?: string; only?: RosterVariant }>;

export const METRIC_SORTS = ['hours_asc', 'hours_desc', 'shifts_asc', 'shifts_desc'];

/**
 * The default `only = variant` makes entries without a restriction match. The order of SORTS is
 * the order in the menu, and its first entry is also the fallback in useRoster.
 */
export const rosterSortLabels = (variant: RosterVariant) =>
  Object.entries(SORTS).flatMap(([key, { label, only = variant }]) =>
    only === variant ? [{ key, label: label() }] : [],
  );

export const rosterSortAnalyticsValue = (key: string) => SORTS[key]?.reported ?? 'custom_order';

const directionOf = (order: string) => (order.endsWith('_desc') ? -1 : 1);

/** Rows without a text come last in both directions. */
function sortByText<Item>(items: readonly Item[], textOf: (item: Item) => string | undefined, order: string) {
  const { compare } = new Intl.Collator(getCurrentLocale().locale);
  // Ranks a text 0, an empty text 1 and a missing one 2. The rank isn't multiplied by the
  // direction, which is why such rows stay last when the order is reversed.
  const rankOf = (text: string | undefined) => (text ? 0 : text === undefined ? 2 : 1);
  return items.toSorted((first, second) => {
    const [a, b] = [textOf(first), textOf(second)];
    return a && b ? compare(a, b) * directionOf(order) : rankOf(a) - rankOf(b);
  });
}

type Names = Readonly<Record<string, { firstName: string; lastName: string | null }>>;

export function sortTeamMemberIds(ids: readonly string[], records: Names, order: string) {
  const field = order.startsWith('name_')
    ? 'firstName'
    : order.startsWith('surname_')
      ? 'lastName'
      : undefined;
  // A missing record stays undefined while a missing last name becomes an empty text, so that
  // people without a record rank behind those without a surname.
  return field ? sortByText(ids, (id) => records[id] && (records[id][field] ?? ''), order) : [...ids];
}

export const sortLocations = <Location extends { name: string }>(
  locations: readonly Location[],
  order: string,
) => (order.startsWith('location_') ? sortByText(locations, ({ name }) => name, order) : [...locations]);

export function sortRowsByMetric<Row extends { shiftCount: number; totalMinutes: number }>(
  rows: readonly Row[],
  order: string,
) {
  // This check has to come first: the next line would treat any other order as a sort by shift
  // count.
  if (!METRIC_SORTS.includes(order)) return [...rows];
  const field = order.startsWith('hours_') ? 'totalMinutes' : 'shiftCount';
  // The sort is stable, so rows with equal totals keep the order in which they were given.
  return rows.toSorted((a, b) => (a[field] - b[field]) * directionOf(order));
}
