import { matcherOf } from '#src/core/values/foldText.ts';

export const BY_CATEGORY = 'category';
export const ANYONE = 'anyone';

export interface ReportEntry {
  id: string;
  name: string;
  description: string;
  category: string;
  isFavourite: boolean;
  updatedAt?: string | null;
  createdBy: string;
}

interface ListFilters {
  sortBy: string;
  sortOrder: string;
  createdBy: string;
  search: string;
}

const collator = new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' });

/** The reports that match, in the chosen order. By category, they keep the service's order. */
export function listReports<Report extends ReportEntry>(
  reports: readonly Report[],
  { sortBy, sortOrder, createdBy, search }: ListFilters,
): Report[] {
  const matches = matcherOf(search);
  const found = reports.filter(
    (report) =>
      matches(`${report.name} ${report.description}`) &&
      (createdBy === ANYONE || report.createdBy === createdBy),
  );
  const byName = (a: Report, b: Report) => collator.compare(a.name, b.name);
  if (sortBy === 'name') found.sort(byName);
  // Standard reports never change, so they come after those that people have created.
  if (sortBy === 'updatedAt')
    found.sort((a, b) => (a.updatedAt ?? '').localeCompare(b.updatedAt ?? '') || byName(b, a));
  return sortOrder === 'DESC' ? found.toReversed() : found;
}
