import type { Tables } from '#sandbox/world/tables.ts';
import type { AnyRow } from './Attempt.ts';
import { type Member, reaches, type RowOf, type TableName } from './rightsNeeded.ts';

/** Whether somebody can open what a row belongs to: a place, several, or those where a colleague works. */
export function reachesRow(tables: Tables, member: Member, table: TableName, row: AnyRow | undefined) {
  if (!row) return true;
  // Whoever opens a new location works there from then on, and nobody works where somebody has closed one.
  if (table === 'locations')
    return [member, tables.employees.need(member.id)].some((one) => reaches({ ...member, ...one }, row.id));
  if (table === 'closedDates') {
    const { locationIds } = row as unknown as RowOf<'closedDates'>;
    const all = tables.locationsOf(member.businessId).filter(({ deletedAt }) => !deletedAt);
    return all.every(({ id }) => (locationIds.length && !locationIds.includes(id)) || reaches(member, id));
  }
  const places = tables.employees.get(table === 'payProfiles' ? row.id : row.employeeId)?.locationIds ?? [];
  if (table === 'timesOff') return !places.length || places.some((id) => reaches(member, id));
  if (table === 'commissionCampaigns' || table === 'payProfiles')
    return places.every((id) => tables.locations.need(id).deletedAt || reaches(member, id));
  return reaches(member, row.locationId);
}
