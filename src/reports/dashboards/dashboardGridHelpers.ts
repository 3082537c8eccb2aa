import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { reportPagePath } from '#src/reports/paths.ts';
import { getTeamMemberDrawerUrl } from '#src/team/paths.ts';

/** Rows of places, each the number of a widget: `['0,0,0', '1,2,3']`. A widget may cover several, as a rectangle. */
export type GridTemplate = readonly string[];

const FIRST_AREA = 65;

/** "A" for the first widget. */
export const gridAreaName = (index: number, base = FIRST_AREA) => String.fromCharCode(base + index);

export function parseGridTemplate(template: GridTemplate) {
  const rows = template.map((row) => row.split(',').map(Number));
  return {
    itemsCount: new Set(rows.flat()).size,
    columnCount: rows[0]?.length ?? 0,
    gridTemplateAreas: rows.map((row) => `"${row.map((index) => gridAreaName(index)).join(' ')}"`).join(' '),
  };
}

export interface DashboardLink {
  /** "CLIENT", "EMPLOYEE", or a report. */
  type: string;
  id: string;
  text: string;
}

export interface DashboardLinkOptions {
  employeeId?: string;
  locationId?: string;
  shortcut?: string;
}

/** Where the head of an embedded dashboard leads. */
export function dashboardLinkTo(
  { type, id }: DashboardLink,
  { employeeId, locationId, shortcut }: DashboardLinkOptions = {},
) {
  if (type === 'CLIENT') return drawerUrl('/clients/:customerId', { customerId: id });
  if (type === 'EMPLOYEE') return getTeamMemberDrawerUrl(id);
  return buildAppUrl(reportPagePath(id, { shortcut }), {
    queryParams: { 'report-employee-id': employeeId, 'report-location-id': locationId },
  });
}
